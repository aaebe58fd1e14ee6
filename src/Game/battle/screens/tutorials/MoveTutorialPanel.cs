namespace kwb.UI;

/// <summary>The very first lesson: it holds the battle and shows how to walk, until the player tries.</summary>
public sealed class MoveTutorialPanel : Panel, IPressListener, IDragListener
{
    /// <summary>Seconds of walking about before the next lesson.</summary>
    private const float PracticeTime = 1;

    public Button closeBtn = null!;

    public static Node Build() =>
        Ui.Overlay<MoveTutorialPanel>(panel =>
                Ui.Layer(
                    Ui.Ribbon("TUTORIAL_MOVE_TITLE").At(Spot.Top, 0, -380),
                    Ui.Column(
                            Ui.Stack(
                                360,
                                360,
                                Ui.Picture("Tutorial/Stick").At(Spot.Centre),
                                Ui.Stack(
                                        130,
                                        130,
                                        Ui.Picture("Tutorial/Knob").At(Spot.Centre),
                                        Ui.Icon("Icons/Hand", 170).On(Spot.Centre, 30, -70)
                                    )
                                    .At(Spot.Centre)
                                    .With(new Sway { reach = new Vector2(80, 0) })
                            ),
                            // The signs of the town would shine through between the words.
                            Ui.Plate(Ui.Title("TUTORIAL_MOVE_DRAG"), Ui.Number("TUTORIAL_MOVE_KEYS")).Pad(28, 8),
                            Ui.Spacer(16),
                            Ui.Button(out panel.closeBtn, "TUTORIAL_MOVE_GO", Tone.Confirm)
                        )
                        .At(Spot.Bottom, 0, 150)
                )
            )
            .Hidden();

    public override void Show()
    {
        base.Show();
        PauseController.SharedInstance.Hold(this);
    }

    public override void Hide()
    {
        if (!interactable)
            return;
        base.Hide();
        PauseController.SharedInstance.Release(this);
        var game = GameController.instance;
        game.StartDelayMethod(PracticeTime, game.battleTutorial.TutorialOnMoved);
    }

    public void OnClick(PointerEvent eventData) => Hide();

    public void OnDrag(PointerEvent eventData)
    {
        Hide();
        // The same drag goes on to the joystick, as the panel has promised.
        Pointer.PressAgain();
    }

    /// <summary>Does nothing: the hand moves by its own clip.</summary>
    public void UpdateTUT() { }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        closeBtn.AddListener(Hide);
    }

    protected override void OnFrame()
    {
        if (Input.Move != Vector2.Zero)
            Hide();
    }
}
