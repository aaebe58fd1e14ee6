namespace kwb.UI;

public abstract partial class ResultPopup
{
    private const string Emblem = nameof(Emblem);
    private const int Columns = 5,
        RewardCells = 15;
    private const float CellSize = 144,
        StepTime = 0.25f,
        ReportX = 48,
        ReportSlide = 300;

    /// <summary>Canvas units over the screen's middle. A campaign's banner pushes the panel down.</summary>
    private const float PanelY = 190;

    /// <summary>The layout of every mode but the trials, and theirs.</summary>
    public Node mainPanel = null!,
        trialPanel = null!;

    /// <summary>Holds the lines of the trials' layout.</summary>
    public Node trialWindow = null!;
    public Animator animator = null!;
    public Label mainTitle = null!,
        chapterTxt = null!,
        numberEnemyKilledTxt = null!,
        chapterTrialText = null!,
        numberEnemyKilledText = null!;
    public Image iconIndex = null!,
        iconTrial = null!;

    public Node contentReward = null!;
    public GridLayout grid = null!;
    public List<ChesDropRewardItemUI> _items = [];
    public RewardRow _itemsDrop = null!;

    public Button confirmBtn = null!;

    /// <summary>Opens the damage report.</summary>
    public Button archivementBtn = null!;

    /// <summary>Leaves for the lobby.</summary>
    public Button leaveBtn = null!;

    // The offer to multiply the rewards for a video, and the monthly card's teaser.
    public Button x2RewardBtn = null!,
        noThanksBtn = null!,
        smcBtn = null!;
    public Node randomReward = null!,
        smcPopup = null!;

    /// <summary>The running campaign's offer.</summary>
    public CRMBanner crmBanner = null!;
    public PiggyBankEndMainStage piggyBank = null!;

    /// <summary>Leaves for the lobby and the piggy bank.</summary>
    public Button btn_piggy => piggyBank.button;

    /// <summary>The row that holds the confirm button and its fellows.</summary>
    private Node Buttons => confirmBtn.Node.Parent!;

    /// <summary>What else leads away from here. It comes with the confirm button, or a key would go there instead.</summary>
    private Node[] OtherWays => [leaveBtn.Node, archivementBtn.Node, smcPopup, crmBanner.Node];

    /// <summary>Springs the layout up piece by piece, then its buttons.</summary>
    public void PlayAnim()
    {
        Collapse();
        var layout = Mode == PlayMode.Trials ? trialPanel : mainPanel;
        var steps = Tween.Sequence(this).Then(Spring(layout));
        foreach (var piece in layout.Children.Concat(Buttons.Children))
            steps.Then(piece.ActiveSelf ? Spring(piece) : piece.ScaleTo(1, 0));
        foreach (var way in OtherWays)
            steps.With(Spring(way));
        Play(steps.With(archivementBtn.Box.OffsetTo(archivementBtn.Box.Offset.WithX(ReportX), StepTime)));

        static Tween Spring(Node piece) => piece.ScaleTo(1, StepTime).Eased(Ease.OutBack);
    }

    /// <param name="emblem">The picture at the top.</param>
    /// <param name="motion">Moves it, by <see cref="EmblemPath"/>.</param>
    /// <param name="title">The ribbon's text key.</param>
    /// <param name="tone">The ribbon's tone.</param>
    /// <param name="record">More lines of the main layout.</param>
    /// <param name="trialRecord">More lines of the trial's.</param>
    /// <param name="buttons">Holds <see cref="confirmBtn"/>.</param>
    protected Node Compose(
        Node emblem,
        Clip motion,
        string title,
        Tone tone,
        Node? record,
        Node? trialRecord,
        Node buttons
    )
    {
        var cells = Ui.Grid(Columns, CellSize, CellSize).As(out grid);
        grid.Ragged = true;
        for (var i = 0; i < RewardCells; i++)
            _items.Add(cells.AddChild(ChesDropRewardItemUI.Build().Hidden()).Require<ChesDropRewardItemUI>());

        mainPanel = Ui.Column(
                Ui.Column(emblem.Named(Emblem), Ui.Ribbon(out mainTitle, tone).Says(title)).Gap(-36).Named("Head"),
                Ui.Window(
                    Summary(out chapterTxt, out numberEnemyKilledTxt, out iconIndex),
                    record,
                    contentReward = Ui.Well(Ui.Small("INGAME_END_REWARDS"), cells).Hidden(),
                    RewardRow.Build(out _itemsDrop, "INGAME_WAVE_DROPS")
                )
            )
            .Named("Main");
        trialPanel = Ui.Column(
                Ui.Icon(out iconTrial, size: 320),
                Ui.Ribbon(title, tone),
                trialWindow = Ui.Window(Summary(out chapterTrialText, out numberEnemyKilledText, out _), trialRecord)
            )
            .Hidden();

        return Ui.Layer(
                mainPanel.Gap(8).Width(960).At(Spot.Centre, 0, PanelY),
                trialPanel.Width(960).At(Spot.Centre, 0, PanelY),
                buttons
                    .With(
                        Ui.Button(out x2RewardBtn, "INGAME_END_MULTIPLY", "Icons/Video"),
                        Ui.Button(out noThanksBtn, "INGAME_END_NO_THANKS", Tone.Neutral)
                    )
                    .At(Spot.Bottom, 0, 230),
                randomReward = Ui.Stack(
                        640,
                        110,
                        Ui.Icon("Icons/ArrowDown", 64),
                        Ui.Bar(out _, Tone.Gold).At(Spot.Bottom)
                    )
                    .At(Spot.Bottom, 0, 410),
                Tool(
                        Ui.IconButton(out archivementBtn, "Battle/Report", size: 130).Means(Role.Detail),
                        "INGAME_DAMAGE_BUTTON"
                    )
                    .At(Spot.BottomLeft, ReportX, 90),
                Tool(Ui.IconButton(out leaveBtn, "Icons/Home", size: 130).Means(Role.WayBack), "INGAME_END_LEAVE")
                    .At(Spot.BottomRight, -48, 90),
                PiggyBankEndMainStage.Build(out piggyBank).At(Spot.TopRight, -20, -150),
                CRMBanner.Build().As(out crmBanner).At(Spot.Top, 0, -10),
                smcPopup = Ui.Button(out smcBtn, "INGAME_END_MONTHLY_CARD", Tone.Epic).At(Spot.Bottom, 0, 90)
            )
            .With(new Animator { RealTime = true, Clips = new(motion) }, out animator);

        static Node Summary(out Label chapter, out Label killed, out Image icon) =>
            Ui.Row(Ui.Heading(out chapter), Ui.Amount(out killed, out icon, "Icons/Skull")).Gap(48);

        static Node Tool(Node button, string key) =>
            button.With(Ui.Number(key).TextScale(0.8f).Fill(new Padding(-36, 130, -36, -48)));
    }

    protected static string EmblemPath => $"Main/Head/{Emblem}";

    /// <summary>The pose that <see cref="PlayAnim"/> starts from.</summary>
    private void Collapse()
    {
        foreach (var piece in mainPanel.Children.Concat(Buttons.Children).Concat(OtherWays).Append(mainPanel))
            piece.LocalScale = Vector2.Zero;
        archivementBtn.Box.Offset = archivementBtn.Box.Offset.WithX(ReportX - ReportSlide);
    }
}
