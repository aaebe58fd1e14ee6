/*
 * Lays out the daily challenge screen and keeps the pieces that change later in fields. The
 * template's Build makes the panel and calls Lay, which gives the title, the body and the overlays
 * to Compose. The fields are filled while that tree is being built, so none of them may be read
 * before Lay has returned. Lay itself wires no clicks and loads no state.
 */
namespace kwb.UI.DailyChallenge;

public sealed partial class DailyChallengePanel
{
    public Button startDailyChallenge = null!,
        sweepBtn = null!,
        addTicketBtn = null!,
        tutorialBtn = null!;
    public Node _noti = null!;
    public Label ticketText = null!,
        sweepHint = null!;

    /// <summary>The title and the stage.</summary>
    public Node tile1 = null!,
        tile2 = null!;
    public Label stageName = null!;
    /// <summary>
    /// Built without a sprite, so it needs one before the stage is shown.
    /// </summary>
    public Image stagePicture = null!;
    public RewardTiles listItem = null!;

    /// <summary>
    /// Spans the whole plate with the hint, the bar and the chest, so that they can be changed as
    /// one.
    /// </summary>
    public Group chestGroup = null!;
    public Node chestHint = null!;
    public DailyChallengeChestButton chest = null!;
    public Image chestFill = null!;
    public Label chestProgress = null!;
    public DailyChallengeBlockInfo _blockRewards = null!;

    /// <summary>Hidden: the ladder has no buffs.</summary>
    public List<DailyChallengeBuffBtn> _buffs = [];
    public DailyChallengeBuffPopup _buffInfo = null!;

    public Node toastInforChallenge = null!;
    /// <summary>
    /// Both come from Sheet, so they start hidden, and their crosses, closeTutorialBtn and
    /// closeTicketBtn, do nothing until they are wired.
    /// </summary>
    public Node tutChallenge = null!,
        ticketPopup = null!;
    public Label rulesText = null!,
        noTicketText = null!,
        adsTicketText = null!;
    public Button closeTutorialBtn = null!,
        closeTicketBtn = null!,
        adsTicketBtn = null!;
    public PriceButton gemPlay = null!;

    [Template("Popups/DailyChallengePanel")]
    private static Node Build() => Ui.Panel<DailyChallengePanel>(screen => screen.Lay());

    /// <summary>
    /// The help button is 128 units in size and sits 36 above the edge, like the back button from
    /// Compose, so both end at 164, within the 190 that Compose keeps free below the body. Keep to
    /// that when resizing either. The overlays go in after the body and the corner buttons.
    /// </summary>
    private Node Lay() =>
        Compose(
            "Challenge",
            tile1 = Ui.Ribbon("MODE_CHALLENGE"),
            Ui.Column(
                Ui.Spacer(),
                tile2 = StageView(),
                Ui.Spacer(),
                Ui.Plate(
                        Ui.Row(
                            Ui.Column(
                                chestHint = Ui.Small("CHALLENGE_CHEST_HINT").Light(),
                                Ui.Bar(out chestFill, out chestProgress, Tone.Gold)
                            ),
                            DailyChallengeChestButton.Build().As(out chest)
                        )
                    )
                    .Pad(36, 12)
                    .Grouped(out chestGroup),
                Ui.Card(Ui.Small("CHALLENGE_REWARDS"), RewardTiles.Build(out listItem)),
                Ui.Row(
                        Ui.Pill(out ticketText, "Modes/Ticket"),
                        Ui.IconButton(out addTicketBtn, "Icons/Plus", Tone.Confirm, 88)
                    )
                    .Gap(12),
                Ui.Row(
                    Ui.Button(out sweepBtn, "CHALLENGE_SWEEP", "Icons/Fast").Height(150),
                    Ui.Button(out startDailyChallenge, "MODE_START", "Modes/Ticket", Tone.Accent)
                        .Size(480, 150)
                        .With(Ui.Badge(out _noti, News.Choice))
                ),
                Ui.Small(out sweepHint).Light()
            ),
            Ui.WindowLayer(Ui.IconButton(out tutorialBtn, "Icons/Help", size: 128).At(Spot.BottomRight, -40, 36)),
            DailyChallengeBlockInfo.Build(out _blockRewards),
            DailyChallengeBuffPopup.Build(out _buffInfo),
            toastInforChallenge = Ui.Card(Tone.Danger, Ui.Body(out noTicketText).Light())
                .Width(860)
                // On the picture, clear of the stage's name.
                .At(Spot.Centre, 0, 330)
                .Hidden(),
            Sheet(out tutChallenge, out closeTutorialBtn, "MODE_RULES", Ui.Body(out rulesText).Left()),
            Sheet(
                out ticketPopup,
                out closeTicketBtn,
                "CHALLENGE_MORE_TICKETS",
                Ui.Stack(300, 260, Ui.Rays(340), Ui.Icon("Modes/Ticket", 220)),
                Ui.Body("CHALLENGE_VIDEO_TICKET"),
                Ui.Chip(out adsTicketText, Tone.Dark),
                Ui.Button(out adsTicketBtn, "GLOBAL_FREE", "Icons/Video"),
                Ui.Body("CHALLENGE_GEM_PLAY"),
                PriceButton.Build(out gemPlay)
            )
        );

    /// <summary>
    /// Also fills _buffs, stagePicture and stageName, so it has to run as part of Lay.
    /// </summary>
    private Node StageView()
    {
        var buffs = Ui.Column(
            DailyChallengeBuffBtn.Build(BuffType.Player),
            DailyChallengeBuffBtn.Build(BuffType.Monster)
        );
        // Build returns a node and not its component, so the two buttons are looked up in the
        // finished column. This comes before the column is hidden, and the list therefore does not
        // depend on how hidden nodes are searched.
        _buffs = buffs.GetAllInChildren<DailyChallengeBuffBtn>();
        return Ui.Column(
                Ui.Stack(560, 480, Ui.Glow(700), Ui.Icon(out stagePicture, size: 560).Bobbing(8)),
                Ui.Title(out stageName),
                buffs.Gap(64).At(Spot.Right).Hidden()
            )
            .Gap(8);
    }
}
