namespace kwb.UI;

/// <summary>
/// The lobby's guide: dims all but one control, points at it, and holds what comes next. The screen that the control
/// opens calls <see cref="NextStep"/>.
/// </summary>
public sealed class UITutorial : Panel
{
    /// <summary>Real seconds for which a step may lead nowhere before the guide can be skipped.</summary>
    private const float Patience = 3;

    /// <summary>The dark overlay with its hole.</summary>
    public CutOut tutObject = null!;
    public HandTutorial handImg = null!;
    public Button closeBtn = null!;

    private Action? nextStepCallback;

    /// <summary>What the hand points at, which may be only a part of what the hole shows.</summary>
    private Box? pointedAt;
    private bool wasTargetTapped;
    private float stalledFor;

    public void FitToTarget(Widget button, Action? nextStepCB = null) => FitToTarget(button, button, nextStepCB);

    public void FitToTarget(Widget button, Widget handPos, Action? nextStepCB = null)
    {
        Lobby.CloseBrowsingPopups(button);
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

    /// <summary>Runs the pending step; without one, closes the guide.</summary>
    public void NextStep()
    {
        var step = nextStepCallback;
        nextStepCallback = null;
        (step ?? Hide)();
    }

    /// <summary>Forgets what was to come next.</summary>
    public void Drop() => nextStepCallback = null;

    /// <summary>Skips what is left of the guide.</summary>
    public void Close()
    {
        TutorialManager.Instance.isSkipTutorialStep = true;
        EventTracking.instance.Track_Tutorial_End("SKIP");
        NextStep();
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(Close, "close_tut");

    /// <summary>Nothing else can be tapped, so a target that is out of reach, or was tapped in vain, would be the game's end.</summary>
    protected override void OnFrame()
    {
        if (!tutObject.Node.IsActive || pointedAt is not { } target)
            return;
        var isInReach = target.IsAlive() && target.Get<Selectable>() is { IsReachable: true };
        wasTargetTapped |= isInReach && Input.Click.WasReleased && target.Contains(Input.Pointer);
        stalledFor = isInReach && !wasTargetTapped ? 0 : stalledFor + Clock.RealDelta;
        if (stalledFor > Patience)
            closeBtn.Show();
    }

    private void Point(Widget target, Action? next)
    {
        // One hand at a time: the last guide's may still wave the player home.
        Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home).ShowHandTut(false);
        (nextStepCallback, pointedAt, wasTargetTapped, stalledFor) = (next, target.Box, false, 0);
        gamepadDefaultSelectable = target.Node.GetInParents<Selectable>();
        Show();
        handImg.SetPosition(target.Box);
    }

    /// <summary>The overlay, hidden.</summary>
    public static Node Build() =>
        Ui.Panel<UITutorial>(guide =>
                Ui.Layer(
                    Ui.Spotlight(out guide.tutObject),
                    HandTutorial.Build().As(out guide.handImg),
                    Ui.Button(out guide.closeBtn, "LOBBY_SKIP", Tone.Neutral)
                        .Compact()
                        .At(Spot.TopRight, -32, -150)
                        .Set<Button>(skip => guide.closeButton = skip)
                )
            )
            .Gradual()
            .Hidden();

    // Nothing in the game calls what follows.

    /// <summary>Only points; everything stays within reach.</summary>
    public void ShowHandTut(Widget button, Action? nextStepCB = null)
    {
        closeBtn.Hide();
        tutObject.Hide();
        Point(button, nextStepCB);
    }
}
