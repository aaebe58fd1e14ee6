namespace kwb.UI;

/// <summary>
/// The lobby's guide: dims all but one control, points at it, and holds what comes next. The screen that the control
/// opens calls <see cref="NextStep"/>.
/// </summary>
public sealed class UITutorial : Panel
{
    /// <summary>The dark overlay with its hole.</summary>
    public CutOut tutObject = null!;
    public HandTutorial handImg = null!;
    public Button closeBtn = null!;

    private Action? nextStepCallback;

    public void FitToTarget(Widget button, Action? nextStepCB = null) => FitToTarget(button, button, nextStepCB);

    public void FitToTarget(Widget button, Widget handPos, Action? nextStepCB = null)
    {
        TitleScreenController.Instance.CloseBrowsingPopups();
        closeBtn.Hide();
        tutObject.Target = button.Box;
        tutObject.Show();
        Point(handPos, nextStepCB);
    }

    public void FitToTargetCanClose(Widget button, Action? nextStepCB = null)
    {
        FitToTarget(button, nextStepCB);
        closeBtn.Show();
    }

    /// <summary>Only points; everything stays within reach.</summary>
    public void ShowHandTut(Widget button, Action? nextStepCB = null)
    {
        closeBtn.Hide();
        tutObject.Hide();
        Point(button, nextStepCB);
    }

    /// <summary>Runs the pending step; without one, closes the guide.</summary>
    public void NextStep()
    {
        var step = nextStepCallback;
        nextStepCallback = null;
        (step ?? Hide)();
    }

    /// <summary>Skips what is left of the guide.</summary>
    public void Close()
    {
        TutorialManager.Instance.isSkipTutorialStep = true;
        EventTracking.instance.Track_Tutorial_End("SKIP");
        NextStep();
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(Close, "close_tut");

    private void Point(Widget target, Action? next)
    {
        nextStepCallback = next;
        Show();
        handImg.SetPosition(target.Box);
    }

    /// <summary>The overlay, hidden.</summary>
    public static Node Build() =>
        Ui.Panel<UITutorial>(guide =>
                Ui.Layer(
                    Ui.Spotlight(out guide.tutObject),
                    HandTutorial.Build().As(out guide.handImg),
                    Ui.Button(out guide.closeBtn, "LOBBY_SKIP", Tone.Neutral).Compact().At(Spot.TopRight, -32, -150)
                )
            )
            .Hidden();
}
