/*
 * Keeps the current chain of packs and sells its first step. Fetch stores the chain, or null when
 * there is no usable one, and Show draws it or stays closed. Buy takes the next chain from the
 * server's answer, and ClaimAnimation turns the items round to match it. While isAdvancing is set,
 * a fetched chain is stored but not drawn, further purchases are refused and the close buttons are
 * off. Items and packs are matched by place, so a chain needs a pack for each item.
 */
namespace kwb.UI.EndlessGoodies;

/// <summary>A weekly chain of packs, of which three are in view. Taking the first moves the others up.</summary>
public sealed class EndlessGoodiesControl : OfferPopup
{
    private const float MoveSeconds = 0.3f;
    /// <summary>
    /// From the top of one step to the top of the next: 200 + 56 = 256, which leaves a gap of 56
    /// for the link between them.
    /// </summary>
    private const float StepPitch = EndlessGoodiesItem.Height + 56;

    public Countdown countdown = null!;

    /// <summary>In the order of the chain.</summary>
    public List<EndlessGoodiesItem> items = [];

    /// <summary>The steps have been drawn.</summary>
    [Transient]
    public bool fisrtInit;

    private bool isAdvancing;

    /// <summary>Null while there is no offer.</summary>
    public EndlessGoodiesData? currentData { get; private set; }

    /// <summary>Unix seconds.</summary>
    public long expiry => currentData?.Expiry ?? 0;

    /// <summary>The first step costs no money.</summary>
    public bool HasFreeStep => currentData?.packs[0].price.priceType is CostType.Free or CostType.Ads;

    private News CurrentNews =>
        currentData is { } chain ? chain.packs[0].price.priceType.News.If(HasFreeStep) : News.None;

    /// <summary>Reports the first time that the offer is due. It opens nothing, so <paramref name="nextAction"/> runs at once.</summary>
    public void SetUp(bool isShow, Action? nextAction)
    {
        if (!fisrtInit && PlayerDataPrefabs.TrackFirstOpenEndless == 0)
        {
            // Set along with the report, so that later calls find 1 and skip it.
            PlayerDataPrefabs.TrackFirstOpenEndless = 1;
            var stageId = GameDataManager.LoginData.dataStage.idStageCurrent;
            HalvoTracking.Instance.Track_Client_Unlock_Meta("EndlessGoodies", stageId, StageIds.ChapterOf(stageId));
        }
        nextAction?.Invoke();
    }

    public void Fetch() =>
        Protocol_Set.Protocol_GetEndlessGoodies_Request(answer =>
        {
            // The answer may arrive after the popup has been destroyed, and a dead one must not be
            // drawn.
            if (!this.IsAlive())
                return;
            // A chain shorter than PacksAhead counts as no offer, because Draw reads a pack for
            // each item and would run past the end of the list.
            currentData = answer.data is { packs.Count: >= EndlessGoodiesData.PacksAhead } chain ? chain : null;
            // Drawing during ClaimAnimation would snap the moving steps into place, so the new
            // chain then waits in currentData for the next Draw.
            if (active && !isAdvancing)
                Draw();
        });

    public override void Show()
    {
        if (currentData is null)
        {
            StayClosed();
            return;
        }
        base.Show();
        Draw();
    }

    public override void Hide()
    {
        base.Hide();
        Lobby.OnCheckNotification();
    }

    /// <summary>Takes a step, if it is the first.</summary>
    public void Buy(EndlessGoodiesItem step)
    {
        // The place comes from currentIndex, which SetUp renews, because an item does not keep its
        // place in the chain.
        if (step.currentIndex != 0 || isAdvancing || this.IsSending)
            return;
        // Copied now, since ClaimAnimation gives this item another pack before ShowRewards reports
        // the one that was bought.
        var packId = step.packId;
        // Steps with a price of another type send nothing.
        if (step.costType == CostType.IAP || step.isFree)
            this.SendAtPrice<BuyEndlessDataResponse>(
                step.costType,
                new PurchaseReport(packId, "EndlessGoodies", "endless_goodies"),
                $"endless_goodies_{packId}",
                Request,
                OnGranted,
                Fetch
            );

        void Request(Action<BuyEndlessDataResponse> success, Action fail) =>
            Protocol_Set.Protocol_BuyEndlessPack_Request(packId, success, fail);

        void OnGranted(BuyEndlessDataResponse answer)
        {
            var grant = answer.data;
            // Stored before the animation starts, so that opening the popup again draws the chain
            // as it stands after the purchase.
            currentData = new() { Expiry = grant.Expiry, packs = grant.packs };
            // A closed popup has no steps to move, but the rewards still have to be shown.
            if (active)
                Run(ClaimAnimation(grant.packs, ShowRewards));
            else
                ShowRewards();

            void ShowRewards() => Lobby.showRewardItemsPanel.SetData(grant.rewardData, $"EndlessGoodies_pack_{packId}");
        }
    }

    public void SetUpPos()
    {
        // The scale is reset too, because ClaimAnimation holds the taken item at 0 until its last
        // part and may be cut short.
        foreach (var (place, item) in items.Index())
            item.Node.Scaled(1).Box().Offset = PositionOf(place);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        countdown.Ended.Add(this.CloseEnded);
        // Bound to the item and not to its place, as ClaimAnimation reorders the list while the
        // listeners stay where they are.
        items.ForEach(item => item.price.button.AddListener(() => Buy(item)));
    }

    /// <summary>
    /// Negative offsets lead down the screen: places 0, 1 and 2 lie at 0, -256 and -512.
    /// </summary>
    private static Vector2 PositionOf(int place) => new(0, -place * StepPitch);

    private void Draw()
    {
        // Reached when a fetch finds no usable chain while the popup is open.
        if (currentData is null)
        {
            this.CloseEnded();
            return;
        }
        fisrtInit = true;
        countdown.Until(expiry);
        foreach (var (place, item) in items.Index())
            item.SetUp(currentData.packs[place], place);
        SetUpPos();
    }

    /// <summary>The step that was taken shrinks away, the others move up, and it comes back as the last.</summary>
    private IEnumerator<Wait> ClaimAnimation(List<IapEndlessGoodies> chain, Action onComplete)
    {
        var taken = items[0];
        // The same objects are used again: [A, B, C] becomes [B, C, A], so B shows chain[0] and A,
        // which was taken, gets the last pack in view.
        items = [.. items.Skip(1), taken];
        SetAdvancing(true);
        try
        {
            taken.Node.ScaleTo(0, MoveSeconds).Eased(Ease.InBack).InRealTime();
            yield return Wait.RealSeconds(MoveSeconds);
            // Starts once the taken step has had its time to shrink, so that its change of pack
            // and its trip to the bottom go unseen.
            foreach (var (place, item) in items.Index())
            {
                var box = item.Node.Box();
                item.SetUp(chain[place], place);
                Tween
                    .To(item.Node, () => box.Offset, to => box.Offset = to, PositionOf(place), MoveSeconds)
                    .InRealTime();
            }
            yield return Wait.RealSeconds(MoveSeconds);
            taken.Node.ScaleTo(1, MoveSeconds).Eased(Ease.OutBack).InRealTime();
            yield return Wait.RealSeconds(MoveSeconds);
        }
        finally
        {
            // In a finally block, so that disposing of the enumerator halfway also gives the close
            // buttons back. onComplete stands outside it and runs only after a full animation.
            SetAdvancing(false);
        }
        onComplete();
    }

    private void SetAdvancing(bool isOn) =>
        closeButton!.Interactable = defaultCloseBtn!.Interactable = !(isAdvancing = isOn);

    [LobbySetUp]
    private static void JoinLobby(TitleScreenController lobby)
    {
        lobby.KeepFresh(() => lobby.endlessGoodiesPopup.Fetch(), EndlessGoodiesData.Gate);
        lobby.eventsPanel.JoinEndless(
            () => lobby.endlessGoodiesPopup.expiry,
            () => lobby.endlessGoodiesPopup.CurrentNews
        );
    }

    [Template("Popups/EndlessGoodiesControl")]
    private static Node Build() =>
        Ui.Popup<EndlessGoodiesControl>(
            "ENDLESS_TITLE",
            popup =>
            {
                // Tall enough for the last step's lower edge: with three steps, 2 × 256 + 200 =
                // 712.
                var chain = Ui.Stack(
                    EndlessGoodiesItem.Width,
                    (EndlessGoodiesData.PacksAhead - 1) * StepPitch + EndlessGoodiesItem.Height
                );
                for (var place = 0; place < EndlessGoodiesData.PacksAhead; place++)
                {
                    var top = PositionOf(place).Y;
                    // The first step has no link above it. For the others, 28 above the step's top
                    // is the middle of the gap of 56.
                    chain.With(
                        place > 0 ? Ui.Icon("Offers/Link", 84).On(Spot.Top, 0, top + 28) : null,
                        EndlessGoodiesItem.Build(out var item).At(Spot.Top, 0, top)
                    );
                    popup.items.Add(item);
                }
                return GearNote.Under(
                    Ui.Column(
                        OfferPieces.Poster("Endless"),
                        Ui.Countdown(out popup.countdown, "GLOBAL_IAP_TIME_LEFT"),
                        chain
                    ),
                    [.. popup.items.Select(item => item.items)]
                );
            },
            tone: Tone.Confirm
        );
}
