namespace kwb.UI;

/// <summary>The popup of one pack that the server offers until a moment of its choosing. It keeps its home button in step.</summary>
public abstract class PopupInterationBase : OfferPopup
{
    /// <summary>For which an offer for an occasion runs.</summary>
    internal const int Hours = 2;

    /// <summary>With more than this left, it has only just begun.</summary>
    private const int FreshSeconds = Hours * 3600 - 15;

    public Label packName = null!;
    public Label? discountValue;
    public RewardTiles items = null!;
    public PriceButton price = null!;
    public Countdown countdown = null!;

    /// <summary>What the server has on offer.</summary>
    /// <param name="Expiry">Unix seconds; null for what cannot be sold yet.</param>
    /// <param name="Discount">In percent.</param>
    protected sealed record Pack(OfferPack Data, long? Expiry, int Discount = 0);

    private Action? currentFallback;

    /// <summary>Null while there is no offer.</summary>
    public OfferPack? currentData { get; private set; }

    public bool haveEvent => currentData is not null && countdown.SecondsLeft > 0;
    public Button buyBtn => price.button;

    protected abstract PurpleGauntletMainGameUI LobbyButton { get; }
    protected bool HasJustBegun => countdown.SecondsLeft > FreshSeconds;
    protected string ProductId => IAPManager.Instance.GetProducIdFromItemId(currentData?.PackId ?? 0);

    /// <summary>Shows the offer that is held, or asks the server for one.</summary>
    /// <param name="isBtn">The player has asked for it.</param>
    /// <param name="fallBack">Runs if the popup was to show and does not. Without one, the close callback does.</param>
    public void SetUp(bool isShow, bool isBtn, Action? fallBack = null)
    {
        if (isShow)
            currentFallback = fallBack;
        if (!haveEvent)
            GetData(isShow, isBtn);
        else if (isShow)
            Show();
    }

    public override void Show()
    {
        if (!haveEvent)
        {
            FallBack();
            return;
        }
        currentFallback = null;
        base.Show();
        OnShown();
    }

    public abstract void GetData(bool isShow, bool isBtn);

    public abstract void Buy();

    /// <summary>The offer is over: it has run out, was bought, or is not known to the server.</summary>
    public virtual void OutDateEvent()
    {
        currentData = null;
        countdown.Stop();
        LobbyButton.Withdraw();
        if (active)
            Hide();
    }

    protected virtual void OnShown() { }

    protected void ReportOpened() => OfferTracking.Opened(currentData!.PackId, currentData.Price?.priceValue);

    /// <summary>Asks the server for the offer. No answer counts as no offer, but one that is held stays: its buy may be tried again.</summary>
    /// <param name="packOf">Null for an answer without an offer.</param>
    /// <param name="isWanted">Asked once the offer is drawn: whether to go through with showing it.</param>
    protected void Ask<T>(
        Action<bool, Action<T>, Action> request,
        Func<T, Pack?> packOf,
        bool isShow,
        Func<bool>? isWanted = null
    )
    {
        request(
            false,
            answer => Load(packOf(answer)),
            () =>
            {
                if (!haveEvent)
                    Load(null);
            }
        );

        void Load(Pack? pack)
        {
            if (!this.IsAlive())
                return;
            if (pack?.Expiry > Clock.UnixSeconds)
                Draw(pack);
            else
                EndInView();
            if (!isShow)
                return;
            if (MayOpenNow && isWanted?.Invoke() != false)
                Show();
            else
                FallBack();
        }
    }

    /// <param name="screen">The popup's name, for analytics.</param>
    /// <param name="source">The rewards' origin, for analytics.</param>
    protected void Purchase<T>(
        Changes.Request<T> request,
        Func<T, List<BaseRewardData>> granted,
        string screen,
        string source,
        bool isMarked = false
    )
        where T : class
    {
        if (currentData is not null)
            this.BuyPack(new PurchaseReport(currentData.PackId, screen), request, ClaimReward, Reload, End);

        void ClaimReward(T answer)
        {
            // The rewards first, so that whoever waits for this popup to close finds the screen taken.
            Lobby.showRewardItemsPanel.SetData(granted(answer), source, true, isMarked);
            End();
        }
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buyBtn.AddListener(Buy);
        countdown.Ended.Add(RunOut);
    }

    /// <param name="poster">See <see cref="OfferPieces.Poster"/>.</param>
    protected static Node Build<T>(string poster, Tone tone, bool hasDiscount = false)
        where T : PopupInterationBase, new() =>
        Ui.Popup<T>(
            null,
            popup =>
                Ui.Column(
                    OfferPieces.Poster(poster).With(hasDiscount ? OfferPieces.Burst(out popup.discountValue) : null),
                    OfferPieces.Counter(out popup.items, out popup.countdown, out popup.price)
                ),
            tone: tone,
            heading: (popup, label) => popup.packName = label
        );

    private void Draw(Pack offer)
    {
        var (pack, expiry) = (offer.Data, offer.Expiry!.Value);
        currentData = pack;
        countdown.Until(expiry);
        LobbyButton.Offer(expiry);
        packName.Text = pack.PackName is { } name
            ? LOCHelper.GetLOCText(name.Replace(' ', '_').ToUpperInvariant())
            : "";
        discountValue?.Text = LOCHelper.Format("OFFER_PERCENT", offer.Discount);
        price.SetMoney(pack.PackId);
        items.Set(pack.ItemList);
    }

    private void RunOut()
    {
        // A buy that is under way may yet come in time.
        if (this.IsSending)
            return;
        EndInView();
        OfferDoors.Refresh();
    }

    private void EndInView()
    {
        this.CloseEnded();
        OutDateEvent();
    }

    private void End()
    {
        OutDateEvent();
        OfferDoors.Refresh();
    }

    private void Reload() => GetData(false, false);

    private void FallBack()
    {
        if (currentFallback is not null)
            (closeCallback, currentFallback) = (currentFallback, null);
        StayClosed();
    }

    // Nothing in the game calls what follows.

    /// <summary>Unix seconds.</summary>
    public long Expiry => countdown.EndsAt;
}
