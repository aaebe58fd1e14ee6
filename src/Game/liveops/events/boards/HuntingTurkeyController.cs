/*
 * Shows the turkey hunt, from the press of the spin button to the reward. A press sends the spin
 * through the hub, CastAnimBorder keeps the answer, and CastAnimRun plays it as a coroutine.
 * EndSpin then hands the answer's tokens and board to the hub and shows the rewards; a spin
 * without animation goes straight there. The kept answer doubles as the flag for a spin in
 * progress. SetupReward draws the board from a record, and layers and frames share one index,
 * counted from the bottom.
 */
namespace kwb.UI.LiveOps.Turkey;

/// <summary>
/// The turkey hunt. A light runs along a layer to the card that the server chose: an arrow leads to the layer above,
/// and the turkey wins the whole board.
/// </summary>
public sealed class HuntingTurkeyController : Component
{
    private const int Laps = 2;

    /// <summary>Real seconds.</summary>
    private const float LandingSeconds = 0.75f,
        WinSeconds = 3;

    public Button playBtn = null!,
        purchaseBtn = null!;
    public Toggle skipAnimation = null!;
    public Label hint = null!;

    /// <summary>From the bottom, each with the frame that is lit while a spin runs along it.</summary>
    public List<CardGroup> layers = [];
    public List<Node> frames = [];

    /// <summary>Seconds on a card, and how much longer on each further one as the light slows down.</summary>
    public float delaySpeed = 0.06f,
        delaySpeedBonus = 0.06f;
    public HuntungTurkeyMileStone huntungTurkeyMileStone = null!;
    public TurkeyWinPanelController winPanel = null!;

    private LiveOpsGeneralPanel masterPanel = null!;

    /// <summary>The spin that is being shown. Until it has been, the board takes no other spin and no record.</summary>
    private LiveOpsDataSpinTurkey? liveOpsDataSpinTurkey;

    public bool IsSpinning => liveOpsDataSpinTurkey is not null;

    /// <summary>
    /// Draws the buttons, the hint, the milestones and the cards from the record. Outside the play
    /// time the buttons are shut, but the board can still be seen. With no tickets left the play
    /// button still takes a press, which then opens the purchase popup.
    /// </summary>
    public void SetupReward(LiveOpsGeneralPanel master, EventTurkey hunt)
    {
        masterPanel = master;
        var isOpen = master.currentData.IsInPlay;
        purchaseBtn.Node.SetActive(isOpen);
        playBtn.Interactable = isOpen;
        playBtn.ShowAffordable(master.totalTicket > 0);
        hint.Text = LOCHelper.GetLOCText(isOpen ? "SEASON_HUNT_HINT" : "SEASON_BOARD_SHUT");
        huntungTurkeyMileStone.InitData(master, hunt);
        foreach (var (index, layer) in layers.Index())
        {
            // The layers up to the player's own are shown, and at least the lowest two: boardLayer
            // 0 and 1 both show layers 0 and 1, while 2 adds the third. A layer that the record
            // lacks is hidden.
            var entries = index <= Math.Max(hunt.boardLayer, 1) ? hunt.board?.ElementAtOrDefault(index) : null;
            layer.Node.SetActive(entries is not null);
            // Zip stops at the shorter list, so a card without an entry keeps what it had.
            foreach (var (card, entry) in layer.cards.Zip(entries ?? []))
                card.TitleTurkeySetup(entry);
        }
    }

    protected override void OnCreate()
    {
        // Found here as well as in SetupReward, because OnDisable reads it and may run before any
        // record has come.
        masterPanel = Node.GetInParents<LiveOpsGeneralPanel>()!;
        playBtn.AddListener(OnClickPlayBtn);
        purchaseBtn.AddListener(OnClickPurchase);
    }

    protected override void OnDisable()
    {
        // Not as the scene is unloaded: the server has paid, and nobody is left to be shown it.
        if (!masterPanel.Node.ActiveSelf || !masterPanel.panelTab[0].ActiveSelf)
            EndSpin();
    }

    private void OnClickPurchase() => masterPanel.buyManyItemPopup.Show();

    private void OnClickPlayBtn()
    {
        // Blocks a second spin both while a request is under way and while its answer is still
        // being shown.
        if (IsSpinning || masterPanel.IsSending)
            return;
        if (masterPanel.totalTicket < 1)
            OnClickPurchase();
        else
            masterPanel.SendChange<LiveOpsDataSpinTurkeyRespone>(
                (ok, fail) => Protocol_Set.Protocol_SpinTurkey(masterPanel.EventId, ok, fail),
                answer => CastAnimBorder(answer.data),
                masterPanel.Reload
            );
    }

    private void CastAnimBorder(LiveOpsDataSpinTurkey result)
    {
        liveOpsDataSpinTurkey = result;
        // The tokens would give the turkey away, so they wait for the end.
        masterPanel.SetHoldings(masterPanel.totalToken, result.eventTicket);
        var spin = result.spin;
        HalvoTracking.Instance.Track_Client_Live_Ops_Bingo(SeasonLook.Turkey.EventName, $"{spin?.layer}_{spin?.index}");
        // The server's layer and index are looked up without throwing. A spin that names no card
        // on this board skips the animation, yet still reaches EndSpin, so its rewards are shown.
        var isOnBoard =
            spin is not null && layers.ElementAtOrDefault(spin.layer)?.cards.ElementAtOrDefault(spin.index) is not null;
        if (isOnBoard && Node.IsActive && !skipAnimation.IsOn)
            Run(CastAnimRun(spin!));
        else
            EndSpin();
    }

    private IEnumerator<Wait> CastAnimRun(ItemListTurkey spin)
    {
        var cards = layers[spin.layer].cards;
        frames[spin.layer].Show();
        // Whole laps come first, so the last step falls on the chosen card. With 5 cards and index
        // 3 the steps run from 0 to 13, and 13 % 5 is 3.
        var lastLap = Laps * cards.Count;
        for (var step = 0; step <= lastLap + spin.index; step++)
        {
            foreach (var (index, card) in cards.Index())
                card.circleGreen.SetActive(index == step % cards.Count);
            AudioManager.Instance.PlaySound(SoundName.Event_Lottery_Play_Moving);
            // The wait stays at 0.06 s until the last lap begins, then grows by 0.06 s a card. In
            // the example above, step 9 waits 0.06 s, step 10 waits 0.12 s and step 13 waits 0.30
            // s.
            yield return Wait.RealSeconds(delaySpeed + delaySpeedBonus * Math.Max(0, step - lastLap + 1));
        }

        cards[spin.index].OpenObject();
        // An arrow or the turkey finishes the layer, so its other cards are turned up as well.
        if (spin.isArrow || spin.isTurkey)
        {
            AudioManager.Instance.PlaySound(
                spin.isTurkey ? SoundName.Event_Lottery_Play_Reward : SoundName.Event_Lottery_Play_Arrow
            );
            cards.ForEach(card => card.OpenObject());
        }
        yield return Wait.RealSeconds(LandingSeconds);
        if (spin.isTurkey)
        {
            // The turkey wins the whole board, so the locks come off on each layer and not just on
            // the one where it was found.
            layers.ForEach(layer => layer.cards.ForEach(card => card.ClaimReward()));
            winPanel.Show();
            yield return Wait.RealSeconds(WinSeconds);
        }
        EndSpin();
    }

    /// <summary>However a spin ends, the board is then as its answer says, and a win is shown once.</summary>
    private void EndSpin()
    {
        if (liveOpsDataSpinTurkey is not { } result)
            return;
        // Cleared before anything else, so a second call does nothing and IsSpinning is already
        // false when ShowHunt brings the new board.
        liveOpsDataSpinTurkey = null;
        frames.ForEach(frame => frame.Hide());
        winPanel.Hide();
        // Now the tokens held back at the start are given. The ticket count is read from the hub
        // again, so a change made to it during the animation is kept.
        masterPanel.SetHoldings(result.eventToken, masterPanel.totalTicket);
        masterPanel.ShowHunt(result.eventTurkey);
        LiveOpsGeneralPanel.ShowRewards(result.Items, "turkey_hunting");
    }

    public static Node Build(out HuntingTurkeyController page) =>
        Ui.Piece(
            out page,
            made =>
                LiveOpsGeneralPanel.Filling(
                    HuntungTurkeyMileStone.Build(out made.huntungTurkeyMileStone),
                    made.BuildField(),
                    Ui.Small(out made.hint),
                    Ui.Row(
                            made.huntungTurkeyMileStone.skipAnimation = Ui.Column(
                                    Ui.Toggle(out made.skipAnimation),
                                    Ui.Small("SEASON_SKIP")
                                )
                                .Gap(0)
                                .Width(180)
                                .Hidden(),
                            Ui.Button(
                                    out made.playBtn,
                                    "SEASON_SPIN",
                                    $"LiveOps/TicketLiveOps_{(int)EventLiveOpsType.Turkey}",
                                    Tone.Confirm
                                )
                                .Takes(Theme.IconOf(ResourceType.EventTicket)),
                            Ui.Button(out made.purchaseBtn, "SEASON_BUY_TICKETS").Compact().Size(300, 110)
                        )
                        .Gap(16)
                )
        );

    private Node BuildField()
    {
        const float CardSize = 136,
            Pitch = 180;
        var field = Ui.Surface("Field", "LiveOps/HuntField", Color.White).Size(948, 600);
        // Layers are placed upwards from the bottom, at heights 28, 208, 388 and so on. Each pass
        // adds one layer and one frame, which keeps their indexes equal; CastAnimRun uses the same
        // index for both.
        foreach (var (index, size) in HuntLayer.Sizes.Index())
        {
            var cards = Enumerable
                .Range(0, size)
                .Select(_ => LiveOpsGeneralLotteryCard.Build("LiveOps/Haystack", CardSize));
            var frame = Ui.Highlight().Hidden();
            field.With(
                CardGroup.Build(out var layer, cards).Gap(12).Pad(8).With(frame).At(Spot.Bottom, 0, 28 + index * Pitch)
            );
            layers.Add(layer);
            frames.Add(frame);
        }
        return field.With(TurkeyWinPanelController.Build(out winPanel));
    }
}
