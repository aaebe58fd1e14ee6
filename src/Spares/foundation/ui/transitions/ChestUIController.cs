/*
 * Runs the chest screen from the shaking lid to the offer. SetToPowerup fills the widget, and Show
 * resets the screen, starts the clip and runs Open, which reveals the panels one after another in
 * real time. The two buttons are passed on as TakeClickEvent and LeaveClickEvent, and closing is
 * left to whoever listens, through Hide.
 */
namespace kwb.UI;

/// <summary>Opens a chest, shows the power-up in it, and asks whether to take it.</summary>
public sealed class ChestUIController : Component
{
    private const string OpeningClip = "A_ChestAnimation";

    /// <summary>
    /// Listen to these rather than to the buttons, since Hide removes every listener from the
    /// buttons themselves.
    /// </summary>
    public readonly Signal TakeClickEvent = new(),
        LeaveClickEvent = new();
    public Particles coinParticles = null!;
    public Image chestRenderer = null!;
    public Animator chestAnimator = null!;
    public PowerupWidget powerupWidget = null!;
    public Panel powerupIconPanel = null!,
        powerupDescriptionPanel = null!,
        takeButtonPanel = null!,
        leaveButtonPanel = null!;
    public Button takeButton = null!,
        leaveButton = null!;
    public ScreenFlash? screenFlash;

    /// <summary>Real seconds until the lid flies open.</summary>
    public float chestOpenTiming = 0.9f;

    public void SetToPowerup(Powerup powerup) => powerupWidget.SetProperties(new PowerupProperties(powerup));

    public void Show()
    {
        // Stops an opening still under way and drops the earlier button listeners; without this, a
        // second Show would raise each event twice for one click.
        Hide();
        (chestRenderer.Sprite, chestRenderer.Enabled) = (Art.Get("Icons/Chest"), true);
        chestAnimator.Restart(OpeningClip);
        Run(Open());
        takeButton.AddListener(TakeClickEvent.Invoke);
        leaveButton.AddListener(LeaveClickEvent.Invoke);
    }

    public void Hide()
    {
        // Open must end before the panels are hidden, or it would go on to show them again.
        StopAllRoutines();
        chestRenderer.Enabled = false;
        foreach (var panel in (Panel[])[powerupIconPanel, powerupDescriptionPanel, takeButtonPanel, leaveButtonPanel])
            panel.Hide();
        takeButton.Clicked.RemoveAll();
        leaveButton.Clicked.RemoveAll();
    }

    /// <summary>
    /// With the default timing the lid opens at 0.9 seconds, the description appears at 1.0 and the
    /// buttons at 2.0, so there is nothing to press before the power-up has been seen.
    /// </summary>
    private IEnumerator<Wait> Open()
    {
        yield return Wait.RealSeconds(chestOpenTiming);
        chestRenderer.Sprite = Art.Get("Icons/ChestOpen");
        coinParticles.Play();
        powerupIconPanel.Show();
        // The last showing left the icon raised by 50, so it goes back to zero before it rises
        // again.
        powerupIconPanel.Node.LocalPosition = Vector2.Zero;
        powerupIconPanel.Node.MoveLocalYTo(50, 0.5f).Eased(Ease.OutBack).InRealTime();
        screenFlash?.Flash(3);
        yield return Wait.RealSeconds(0.1f);
        powerupDescriptionPanel.Show();
        yield return Wait.RealSeconds(1);
        takeButtonPanel.Show();
        leaveButtonPanel.Show();
    }

    [Template("Ui/ChestScreen")]
    private static Node Build() =>
        Ui.Piece<ChestUIController>(screen =>
        {
            // One widget takes its icon from one panel and its labels from another, so a single
            // SetProperties call fills both.
            var widget = screen.powerupWidget = new PowerupWidget();
            // The coins must wait for Open to play them, and run in real time like the rest of the
            // screen.
            var coins = Fx.Debris(Color.White, 8, 18, Theme.IconOf(ResourceType.Gold)).As(out screen.coinParticles);
            (screen.coinParticles.PlayOnEnable, screen.coinParticles.RealTime) = (false, true);
            // The clip lasts as long as Open waits, so the open picture replaces the closed one as
            // the shaking ends. The length is read here once; a later change of chestOpenTiming
            // moves only the wait.
            var rattle = new Clip(OpeningClip, screen.chestOpenTiming)
                .Key("", Channel.Rotation, 0, 4, -5, 7, -8, 10, -10, 0)
                .Scale("", 1, 1, 0.92f, 1.15f, 1);
            return Ui.Layer(
                    Ui.Icon(out screen.chestRenderer, "Icons/Chest", 380)
                        .With(new Animator { RealTime = true, Clips = new(rattle) }, out screen.chestAnimator),
                    Ui.Showcase(coins),
                    Part(
                        out screen.powerupIconPanel,
                        Ui.Stack(240, 240, Ui.Rays(), Ui.IconFrame(out widget.icon, Tone.Epic, 240))
                            .At(Spot.Centre, 0, 300)
                    ),
                    Part(
                        out screen.powerupDescriptionPanel,
                        Ui.Card(Ui.Heading(out widget.nameText), Ui.Body(out widget.descriptionText))
                            .Width(860)
                            .At(Spot.Centre, 0, -340)
                    ),
                    Part(
                        out screen.leaveButtonPanel,
                        Ui.Button(out screen.leaveButton, "UI_CHEST_LEAVE", Tone.Neutral).At(Spot.Bottom, -210, 260)
                    ),
                    Part(
                        out screen.takeButtonPanel,
                        Ui.Button(out screen.takeButton, "UI_CHEST_TAKE", Tone.Confirm).At(Spot.Bottom, 210, 260)
                    )
                )
                .With(widget);
        });

    /// <summary>
    /// Gives each piece a panel of its own, so that Open can reveal them separately.
    /// </summary>
    private static Node Part(out Panel panel, Node content) => Ui.Panel<Panel>(_ => content).As(out panel);
}
