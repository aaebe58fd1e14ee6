namespace kwb.UI;

/// <summary>The very first lesson: it holds the battle and shows how to walk, until the player tries.</summary>
public sealed class MoveTutorialPanel : Panel, IPressListener, IDragListener
{
    /// <summary>Seconds of walking about before the next lesson.</summary>
    private const float PracticeTime = 1;

    public Button closeBtn = null!;

    /// <summary>On the keys.</summary>
    public List<Label> letters = [];

    /// <summary>Pictures of what walks.</summary>
    public Node keys = null!,
        stick = null!;

    /// <summary>Its name.</summary>
    public Label device = null!;

    /// <summary>What stands on the player's own keys, or else on those that are usual where his language is spoken.</summary>
    private static string Letters =>
        string.Concat(
            LOCHelper
                .GetLOCText("TUTORIAL_MOVE_LETTERS")
                .Zip([Key.W, Key.A, Key.S, Key.D], static (usual, key) => Input.Keycap(key) ?? usual)
        );

    public static Node Build() =>
        Ui.Overlay<MoveTutorialPanel>(panel =>
                Ui.Layer(
                    Ui.Ribbon("TUTORIAL_MOVE_TITLE").At(Spot.Top, 0, -380),
                    Ui.Column(
                            Ui.Stack(460, 360, panel.keys = panel.WalkKeys(), panel.stick = Stick()),
                            // The signs of the town would shine through between the words.
                            Ui.Plate(Ui.Title(out panel.device), Ui.Number("TUTORIAL_MOVE_DRAG")).Pad(28, 8),
                            Ui.Spacer(16),
                            Ui.Button(out panel.closeBtn, "TUTORIAL_MOVE_GO", Tone.Confirm).Means(Role.Onward)
                        )
                        .At(Spot.Bottom, 0, 150)
                )
            )
            .Hidden();

    public override void Show()
    {
        base.Show();
        foreach (var (label, letter) in letters.Zip(Letters))
            label.Text = $"{letter}";
        ShowDevice(Input.UsingGamepad);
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

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        closeBtn.AddListener(Hide);
        Input.DeviceUsed.Add(ShowDevice, this);
    }

    protected override void OnFrame()
    {
        if (Input.Move != Vector2.Zero)
            Hide();
    }

    private void ShowDevice(bool isGamepad)
    {
        keys.SetActive(!isGamepad);
        stick.SetActive(isGamepad);
        device.Text = isGamepad
            ? LOCHelper.GetLOCText("TUTORIAL_MOVE_STICK")
            : LOCHelper.Format("TUTORIAL_MOVE_BY_KEYS", Letters);
    }

    private Node WalkKeys()
    {
        return Ui.Column(Key(), Ui.Row(Key(), Key(), Key()).Gap(10)).Gap(10).At(Spot.Centre);

        Node Key()
        {
            var key = Ui.Stack(
                144,
                144,
                Ui.Picture("Tutorial/Key").At(Spot.Centre),
                Ui.Heading(out var letter).TextScale(1.8f).At(Spot.Centre, 0, 8)
            );
            letters.Add(letter);
            return key;
        }
    }

    private static Node Stick() =>
        Ui.Stack(
                360,
                360,
                Ui.Picture("Tutorial/Stick").At(Spot.Centre),
                Ui.Picture("Tutorial/Knob").At(Spot.Centre).With(new Sway { reach = new Vector2(80, 0) })
            )
            .At(Spot.Centre);

    // Nothing in the game calls what follows.

    /// <summary>Does nothing: the stick moves by its own clip.</summary>
    public void UpdateTUT() { }
}
