/*
 * Runs the bingo board, where a flip and a reset are one and the same request, told apart by how
 * the answer is played. Send locks the board and asks the server; Play runs the matching
 * animation, then unlocks the board, stores the new totals in the hub, loads the record and shows
 * the rewards. SetUp redraws buttons, hint, progress and cards from the hub's state. Cards are
 * matched to the server's entries by their x and y, not by their order in a list.
 */
namespace kwb.UI.LiveOpsLottery.Lottery;

/// <summary>The bingo board: a ticket flips the card that the server chooses, and a full line wins its prize.</summary>
public sealed class LiveOpsGeneralLottery : Component
{
    private const int ProgressGoal = 120,
        TicketItemId = 30000051;

    /// <summary>Real seconds.</summary>
    private const float Stagger = 0.1f,
        LineGlow = 0.65f,
        LineSeconds = 1,
        ResetSeconds = 1.3f;
    private const float CardSize = 132;

    public Button buyBtn = null!,
        resetBtn = null!,
        buyTicket = null!;

    /// <summary>The rows of tiles and prizes, which a reset turns one after another.</summary>
    public List<CardGroup> cardGroup = [];
    public Image fillImg = null!;
    public FillObjectItem fillObjectItem = null!;
    public Label countOpenChest = null!,
        hint = null!;
    public Toggle skipAnimation = null!;

    /// <summary>Holds the toggle.</summary>
    public Node skip = null!;

    /// <summary>From a press until its cards are at rest. The hub can be neither left nor closed meanwhile.</summary>
    public bool isPlayAnim;

    private LiveOpsGeneralPanel masterPanel = null!;

    public IEnumerable<LiveOpsGeneralLotteryCard> Cards => cardGroup.SelectMany(group => group.cards);
    private bool IsWon => masterPanel.totalReward >= BingoLine.PerBoard;

    /// <summary>
    /// Which buttons can be seen depends on the hub's totals as well as on the record, so
    /// totalReward, totalItemOpen and totalTicket must be up to date before this is called.
    /// </summary>
    public void SetUp(LiveOpsGeneralPanel master, LiveOpsLotteryData? lotteryData)
    {
        masterPanel = master;
        var isRunning = master.currentData.IsInPlay;
        // The server takes any request on a won board as the reset.
        resetBtn.Node.SetActive(isRunning && IsWon);
        buyBtn.Node.SetActive(isRunning && !IsWon);
        buyBtn.ShowAffordable(master.totalTicket > 0);
        // Offered only when the tickets have run out on a board that can still be played.
        buyTicket.Node.SetActive(isRunning && !IsWon && master.totalTicket < 1);
        skip.SetActive(isRunning);
        hint.Text = isRunning
            ? LOCHelper.Format(IsWon ? "SEASON_BINGO_WON" : "SEASON_BINGO_HINT", master.totalReward, BingoLine.PerBoard)
            : LOCHelper.GetLOCText("SEASON_BOARD_SHUT");
        ShowProgress(master.totalItemOpen);
        foreach (var card in Cards)
            ReloadItem(card, lotteryData);
    }

    /// <summary>
    /// Plays a flip's answer; the board must already have been locked by Send.
    /// </summary>
    public void Flip(LotteryFlipCardDataResponse res) => Play(ShowFlip(res.data), res.data);

    protected override void OnCreate()
    {
        buyBtn.AddListener(Buy);
        resetBtn.AddListener(() => Send(res => Play(ShowReset(res.data), res.data)));
        buyTicket.AddListener(BuyTicket);
    }

    /// <summary>
    /// An answer that arrives while the board is inactive is not played, so nothing in Play
    /// releases the lock. Releasing it here lets a board that is shown again take presses.
    /// </summary>
    protected override void OnEnable() => isPlayAnim = false;

    private void Buy()
    {
        if (masterPanel.totalTicket > 0)
            Send(Flip);
        else
            BuyTicket();
    }

    private void BuyTicket()
    {
        if (!isPlayAnim && masterPanel.totalTicket < 1)
            masterPanel.buyManyItemPopup.Show();
    }

    private void Send(Action<LotteryFlipCardDataResponse> done)
    {
        // A press during an animation or another request is dropped, not queued.
        if (isPlayAnim || masterPanel.IsSending)
            return;
        // Locked before the request goes out, so a quick second press cannot spend another ticket.
        // Failure unlocks it below; success does so once the animation in Play is over.
        isPlayAnim = true;
        masterPanel.SendChange(
            (ok, fail) => Protocol_Set.Protocol_FlipCardLottery_Request(masterPanel.EventId, ok, fail),
            done,
            () =>
            {
                isPlayAnim = false;
                masterPanel.Reload();
            }
        );
    }

    /// <summary>The answer is handed to the hub only when the cards have told it.</summary>
    private void Play(IEnumerator<Wait> show, LotteryFlipCardData result)
    {
        if (Node.IsActive)
            Run(ShowThenSettle());

        IEnumerator<Wait> ShowThenSettle()
        {
            // Waits for the whole animation, also when it ends early, so an answer that has
            // nothing to animate is still settled.
            yield return Wait.For(show);
            isPlayAnim = false;
            (masterPanel.totalReward, masterPanel.totalItemOpen) = (result.TotalRewardItem, result.TotalOpenItem);
            // The totals above are stored first, because SetUp reads them from the hub to choose
            // between the flip and the reset button.
            masterPanel.LoadData(result.LiveOpsEventGeneral, reloadMission: true);
            LiveOpsGeneralPanel.ShowRewards(result.RewardItem, "Lottery Liveops");
        }
    }

    /// <summary>
    /// Turns the opened card, then lights up the lines it completed. It stops at once if the answer
    /// opens no card of this board, and after the flip if no line was won. The skip toggle leaves
    /// out the lines' glow only; the flip itself is always shown.
    /// </summary>
    private IEnumerator<Wait> ShowFlip(LotteryFlipCardData result)
    {
        if (result.OpenItem is not { } opened || CardAt((opened.x, opened.y)) is not { } card)
            yield break;
        Report(result, opened);
        AudioManager.Instance.PlaySound(SoundName.Event_Lottery_Play_Arrow);
        var flip = card.FlipItem();
        yield return Wait.Until(() => !flip.IsRunning);
        if (result.RewardLine is not [_, ..] || skipAnimation.IsOn)
            yield break;

        AudioManager.Instance.PlaySound(SoundName.Event_Lottery_Play_Reward);
        // The server names a won line by the place of its prize, which is looked up among the
        // known lines. One flip may complete several, and all of them glow at the same time.
        foreach (
            var line in BingoLine.All.Where(line => result.RewardLine.Exists(prize => (prize.x, prize.y) == line.Prize))
        )
        {
            // The light runs along the tiles and reaches the prize last, each card 0.1 s after the
            // one before.
            foreach (var (step, place) in line.Tiles.Append(line.Prize).Index())
                CardAt(place)!.AnimClaimLine(step * Stagger, LineGlow);
        }
        ShowProgress(result.TotalOpenItem);
        // Long enough for the glow, which ends 0.95 s after it starts on each card of the line.
        yield return Wait.RealSeconds(LineSeconds);
    }

    private IEnumerator<Wait> ShowReset(LotteryFlipCardData result)
    {
        resetBtn.Hide();
        // Each row starts 0.1 s after the one before, and a card takes its new content while it is
        // edge-on. The row at index 3 starts at 0.3 s, changes at 0.6 s and is done at 0.9 s,
        // within the 1.3 s waited for below.
        foreach (var (step, group) in cardGroup.Index())
            group.cards.ForEach(card =>
                card.ResetCard(step * Stagger, () => ReloadItem(card, result.LiveOpsEventGeneral?.LiveOpsLotteryData))
            );
        yield return Wait.RealSeconds(ResetSeconds);
    }

    /// <summary>
    /// Looks for the card's place among the tiles first and then among the prizes. A card found in
    /// neither, or a missing board, is left as it is.
    /// </summary>
    private static void ReloadItem(LiveOpsGeneralLotteryCard card, LiveOpsLotteryData? board)
    {
        if (board?.CardItem?.Find(IsOfCard) is { } tile)
            card.TileSetup(tile);
        else if (board?.RewardItem?.Find(IsOfCard) is { } prize)
            card.RewardSetup(prize);

        bool IsOfCard(LiveOpsLotteryItemData entry) => (entry.x, entry.y) == (card.x, card.y);
    }

    private static void Report(LotteryFlipCardData result, LiveOpsLotteryItemData opened)
    {
        // A flip without a line is "Normal". One that wins a line is "Bingo", or "Done" if the
        // prizes won now reach the number for a whole board.
        var kind =
            result.RewardLine is not [_, ..] ? "Normal"
            : result.TotalRewardItem >= BingoLine.PerBoard ? "Done"
            : "Bingo";
        HalvoTracking.Instance.Track_Client_Live_Ops_Bingo(SeasonLook.Bingo.EventName, $"{opened.x}_{opened.y}");
        HalvoTracking.Instance.Track_Client_Play_Lottery("ticket", TicketItemId, "Event lottery ticket", kind);
    }

    /// <summary>
    /// Null for a place that is not on the board.
    /// </summary>
    private LiveOpsGeneralLotteryCard? CardAt((int, int) place) =>
        Cards.FirstOrDefault(card => (card.x, card.y) == place);

    private void ShowProgress(int opened)
    {
        // The bar stops at full but the text does not: 30 opened gives "30/120" and a fill of
        // 0.25, while 150 would give "150/120" and a full bar.
        countOpenChest.Text = $"{opened}/{ProgressGoal}";
        fillImg.Fill = Math.Min(1, (float)opened / ProgressGoal);
        fillObjectItem.SetPositionFollowFillY(fillImg.Fill);
    }

    public static Node Build(out LiveOpsGeneralLottery page) =>
        Ui.Piece(
            out page,
            made =>
                LiveOpsGeneralPanel.Filling(
                    Ui.Row(made.BuildBoard(), made.BuildProgress()).Gap(10),
                    Ui.Small(out made.hint),
                    Ui.Row(
                            made.skip = Ui.Column(Ui.Toggle(out made.skipAnimation), Ui.Small("SEASON_SKIP"))
                                .Gap(0)
                                .Width(180),
                            Ui.Button(
                                    out made.buyBtn,
                                    "SEASON_FLIP",
                                    $"LiveOps/TicketLiveOps_{(int)EventLiveOpsType.Lottery}",
                                    Tone.Confirm
                                )
                                .Takes(Theme.IconOf(ResourceType.EventTicket)),
                            Ui.Button(out made.resetBtn, "SEASON_NEW_BOARD", "Icons/Refresh", Tone.Accent).Width(460),
                            Ui.Button(out made.buyTicket, "SEASON_BUY_TICKETS").Compact().Size(300, 110)
                        )
                        .Gap(16)
                )
        );

    private Node BuildBoard()
    {
        var board = Ui.Column().Gap(6).Pad(14).Hug().With(new Image { Sprite = Art.Get("LiveOps/BingoBoard") });
        // One place more than the tiles need in each direction, which makes room for the prizes at
        // the ends of the lines.
        var places = Enumerable.Range(0, BingoLine.Size + 1).ToList();
        foreach (var y in places)
        {
            board.With(
                CardGroup
                    .Build(
                        out var row,
                        places.Select(x =>
                            LiveOpsGeneralLotteryCard.Build($"LiveOps/BingoCard_{x % BingoLine.Size}", CardSize, x, y)
                        )
                    )
                    .Gap(6)
            );
            cardGroup.Add(row);
        }
        return board;
    }

    private Node BuildProgress()
    {
        // Used for both the bar and the marker's end point, so the marker's path and the fill
        // cover the same distance.
        const float Length = 700;
        var marker = new FillObjectItem();
        var rail = Ui.Stack(
                0,
                0,
                marker.startPos = new Node("Start"),
                marker.endPos = new Node("End") { LocalPosition = new(0, Length) },
                marker.fillObj = new Node("Marker").With(
                    Ui.Icon(SeasonLook.Bingo.Emblem, 76).With(marker.claimed = Ui.Icon("Icons/Tick", 56).Hidden())
                )
            )
            .At(Spot.Bottom)
            .With(fillObjectItem = marker);
        var fill = Ui.Surface("Fill", "Ui/Plate", Theme.ColorOf(Tone.Pink)).As(out fillImg).Fill(6);
        // Must match the marker, whose start lies at the bottom and whose end lies above it.
        fillImg.FillFrom = FillFrom.Bottom;
        var bar = Ui.Surface("Bar", "Ui/Pill", Theme.Dusk).Size(40, Length).With(fill, rail);
        var count = Ui.Column(Ui.Heading(out countOpenChest).TextScale(0.56f), Ui.Small("SEASON_BINGO_CARDS")).Gap(-4);
        return Ui.Column(bar, count).Gap(36).Width(96);
    }
}
