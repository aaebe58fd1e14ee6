namespace kwb;

public sealed partial class MeteorFallPanel
{
    /// <summary>Canvas units from one chest to the next.</summary>
    private const float ChestGap = 250;

    public Node titleMeteorFall = null!;
    public Countdown _timeResetmode = null!;

    /// <summary>Holds the boss's model.</summary>
    public Node iconMonster = null!;
    public Label bossName = null!;
    public List<DailyChallengeBuffBtn> btnBuffs = [];
    public DailyChallengeBuffPopup _buffInfo = null!;

    public Node scoreBlock = null!;
    public Label tierText = null!,
        currentTierText = null!,
        timeBattleText = null!;
    public Image progressFillTier = null!;

    public List<DailyChallengeChestButton> _chestButtons = [];
    public DailyChallengeBlockInfo _blockRewards = null!;

    /// <summary>The lit stretch of the track before each chest; its parent is the dark one.</summary>
    public List<Node> DotOns = [];

    public Button startBtn = null!;
    public Label _chanceText = null!;
    public Node notiMeteorFall = null!;

    public Node tutorialMeteorFallPopup = null!,
        purchaseChancePopup = null!;
    public Button tutMeteorFallBtn = null!,
        closeTutMeteorFallBtn = null!,
        closePurchaseBtn = null!,
        AdsPlayBtn = null!;
    public PriceButton GemPlayBtn = null!;
    public Label adsPlayText = null!;
    public Node notiADS = null!;

    // Hidden: there is no ranking to show.
    public Button rewardMeteorFallBtn = null!,
        leaderBoardBtn = null!;
    public RewardMeteorFallPanel rewardMeteorFallPanel = null!;
    public LeaderboardMFPanel leaderboardMFPanel = null!;

    [Template("Popups/MeteorFallPanel")]
    private static Node Build() => Ui.Panel<MeteorFallPanel>(screen => screen.Lay());

    private Node Lay() =>
        Compose(
            "Meteor",
            titleMeteorFall = Ui.Ribbon("MODE_METEOR", Tone.Danger),
            Ui.Column(
                    Ui.Countdown(out _timeResetmode, "METEOR_FALL_RESET_WEEKLY_REWARDS"),
                    Ui.Spacer(),
                    BossView(),
                    Ui.Title(out bossName).TextScale(0.8f),
                    Ui.Spacer(),
                    scoreBlock = Ui.Plate(
                        Ui.Row(Ui.Small("METEOR_FALL_BEST").Light().Left(), Ui.Number(out tierText)),
                        Ui.Bar(out progressFillTier, out currentTierText, Tone.Accent, 56)
                    ),
                    Ui.Plate(Ui.Small(out timeBattleText).Light(), ChestTrack()).Gap(20),
                    Ui.Number(out _chanceText),
                    Ui.Button(out startBtn, "MODE_START", "Icons/Sword", Tone.Accent)
                        .Size(480, 150)
                        .With(Ui.Badge(out notiMeteorFall, News.Choice))
                )
                .Gap(16),
            Ui.WindowLayer(Ui.IconButton(out tutMeteorFallBtn, "Icons/Help", size: 128).At(Spot.BottomRight, -40, 36)),
            Ui.Row(
                    Ui.IconButton(out rewardMeteorFallBtn, "Icons/Gift"),
                    Ui.IconButton(out leaderBoardBtn, "Icons/Trophy")
                )
                .At(Spot.Bottom, 0, 48)
                .Hidden(),
            DailyChallengeBlockInfo.Build(out _blockRewards),
            DailyChallengeBuffPopup.Build(out _buffInfo),
            Sheet(
                out tutorialMeteorFallPopup,
                out closeTutMeteorFallBtn,
                "MODE_RULES",
                Ui.Body("METEOR_FALL_RULES").Left()
            ),
            Sheet(
                out purchaseChancePopup,
                out closePurchaseBtn,
                "METEOR_FALL_MORE",
                Ui.Stack(300, 260, Ui.Rays(340), Ui.Icon("Enemy/FallenStar", 240)),
                Ui.Body("METEOR_FALL_MORE_ABOUT"),
                Ui.Row(
                        Ui.Column(
                                Ui.Chip(out adsPlayText, Tone.Dark),
                                Ui.Button(out AdsPlayBtn, "GLOBAL_FREE", "Icons/Video")
                                    .With(Ui.Badge(out notiADS, News.Choice))
                            )
                            .Gap(8),
                        Ui.Column(PriceButton.Build(out GemPlayBtn))
                    )
                    .Align(Spot.Bottom)
            ),
            RewardMeteorFallPanel.Build().As(out rewardMeteorFallPanel),
            LeaderboardMFPanel.Build().As(out leaderboardMFPanel)
        );

    private Node BossView()
    {
        var view = Ui.Stack(
            940,
            450,
            Ui.Glow(640, Tone.Accent),
            iconMonster = Ui.Stack(450, 450),
            DailyChallengeBuffBtn.Build(BuffType.Player).At(Spot.Left, 30, -40),
            DailyChallengeBuffBtn.Build(BuffType.Monster).At(Spot.Right, -30, -40)
        );
        btnBuffs = view.GetAllInChildren<DailyChallengeBuffBtn>();
        return view;
    }

    private Node ChestTrack()
    {
        var track = Ui.Stack(900, 190);
        (float X, float Width)[] stretches =
        [
            (-360, 130),
            (-ChestGap / 2, ChestGap),
            (ChestGap / 2, ChestGap),
            (360, 130),
        ];
        foreach (var (x, width) in stretches)
        {
            DotOns.Add(Ui.Surface("Lit", "Ui/BarFill", Theme.ColorOf(Tone.Gold)).Fill(4));
            track.With(
                Ui.Surface("Stretch", "Ui/Pill", Theme.ColorOf(Tone.Neutral))
                    .Size(width, 28)
                    .With(DotOns[^1])
                    .At(Spot.Centre, x)
            );
        }
        for (var i = -1; i <= 1; i++)
            track.With(DailyChallengeChestButton.Build().At(Spot.Centre, i * ChestGap, 16));
        _chestButtons = track.GetAllInChildren<DailyChallengeChestButton>();
        return track;
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> BossModels() =>
        BossLooks.Meteors.Select<EnemyLook, (string, Func<Node>)>(look =>
            ($"MeteorFall/{look.Asset}", () => Ui.Icon($"Enemy/{look.Asset}", 450).Bobbing(10))
        );
}
