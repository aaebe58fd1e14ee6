/*
 * Holds the popup that shows and sells the single starter pack. Fetch stores the server's answer
 * in GameDataManager.Instance.starterPackData, and Offer reads that shared field afresh on every
 * call, so an offer lapses by the clock without a new request. Show needs an earlier Fetch: it
 * opens on the first pack of a running offer and lets SetData fill the view. A purchase starts in
 * onBuy and ends in OnBought, which clears the shared field, hides the popup and refreshes the
 * doors.
 */
namespace kwb.UI;

/// <summary>The single starter pack, offered after a long defeat. It shows what its first reward merges into.</summary>
public sealed class StarterPackPanel : OfferPopup
{
    /// <summary>
    /// SetData compares the shown pack with this id to choose the title and the form of the merge
    /// hint, but only for a player who has bought before.
    /// </summary>
    internal const int UndoubtedlyPackId = 300000657;
    private const int MessageId = 3;
    private const double ReportedPrice = 0.99;

    /// <summary>
    /// Build assigns the view fields while it puts the tree together, so null! holds only until
    /// then.
    /// </summary>
    public Label name1 = null!,
        textInfo = null!;
    public RewardTiles _items = null!,
        _firstPurchaseRewardItem = null!;

    /// <summary>As many of the first reward as a merge takes, and what they merge into.</summary>
    public List<BasicItem> _itemDemo = [];
    public Node demoMerge = null!,
        demoPlus = null!,
        firstPurchase = null!;
    public PriceButton price = null!;
    public Countdown countdown = null!;

    /// <summary>
    /// Set by SetData on each opening, and read by onBuy for the purchase report.
    /// </summary>
    private int packId;

    /// <summary>The offer that the server last answered with, while it runs.</summary>
    public static StarterPackData? Offer =>
        GameDataManager.Instance.starterPackData is [{ Pack: [{ Items: [_, ..] }, ..] } offer, ..]
        && Clock.UnixSeconds < offer.Expiry
            ? offer
            : null;

    public Button buyBtn => price.button;

    /// <param name="check">False begins the offer, if it is due.</param>
    public static void Fetch(bool check, Action? then = null) =>
        Protocol_Set.Protocol_GetStarterPack_Request(
            check,
            answer =>
            {
                // Stored before the callback runs, because CloseIfGone reads Offer. Null data is
                // stored too, and makes Offer null.
                GameDataManager.Instance.starterPackData = answer.data;
                then?.Invoke();
            }
        );

    /// <summary>Without an offer nothing opens, and the close callback runs.</summary>
    public override void Show()
    {
        // Offer matches only if its first pack has at least one item, which is what lets SetData
        // read Items[0].
        if (Offer is not { Pack: [var pack, ..] } offer)
        {
            StayClosed();
            return;
        }
        OfferTracking.Opened(pack.PackId, pack.Price?.priceValue, MessageId);
        base.Show();
        SetData(pack);
        countdown.Until(offer.Expiry);
    }

    public void SetOnActiveFirstPurchaseGif(List<BaseRewardData> rewards)
    {
        // An empty list hides the whole block, heading included.
        firstPurchase.SetActive(rewards.Count > 0);
        _firstPurchaseRewardItem.Set(rewards);
    }

    public void onBuy() =>
        this.BuyPack<BuyPackDataResponse>(
            new PurchaseReport(packId, nameof(StarterPackPanel), $"{packId}", Price: ReportedPrice),
            Protocol_Set.Protocol_ClaimStarterPack_Request,
            answer =>
            {
                // The rewards panel gets its data before OnBought hides this popup, so a close
                // callback finds the rewards already there.
                Lobby.showRewardItemsPanel.SetData(answer.data.rewards, "Starter Pack");
                OnBought();
            },
            () => Fetch(check: true, CloseIfGone),
            OnBought
        );

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buyBtn.AddListener(onBuy);
        countdown.Ended.Add(this.CloseEnded);
    }

    private void OnBought()
    {
        // Cleared before the doors are refreshed, because the home button's condition for being
        // shown reads Offer.
        GameDataManager.Instance.starterPackData = null;
        Hide();
        OfferDoors.Refresh();
    }

    private void CloseIfGone()
    {
        // The answer comes later, when the popup may be gone. Offer is null for an empty answer
        // and for one that has run out.
        if (this.IsAlive() && Offer is null)
            this.CloseEnded();
    }

    private void SetData(StarterIapPack pack)
    {
        packId = pack.PackId;
        var isFirstPurchase = GameDataManager.LoginData.purchaseCount < 1;
        // A first purchase wins over the pack id. With no purchases the title is OFFER_STARTER and
        // tiles are shown; with one or more and the matching id it is OFFER_UNDOUBTEDLY, also with
        // tiles; otherwise it is OFFER_STARTER with the text hint.
        var isUndoubted = !isFirstPurchase && packId == UndoubtedlyPackId;
        AudioManager.Instance.PlaySound(SoundName.Show_Reward);
        name1.Text = LOCHelper.GetLOCText(isUndoubted ? "OFFER_UNDOUBTEDLY" : "OFFER_STARTER");
        price.SetMoney(packId);
        _items.Set(pack.Items);
        ShowMerge(pack.Items[0], asTiles: isFirstPurchase || isUndoubted);
        // Hidden first, because an earlier opening may have left it visible and the answer below
        // arrives later, if at all.
        firstPurchase.Hide();
        if (isFirstPurchase)
            Protocol_Set.Protocol_GetFirstPurchaseReward_Request(answer =>
            {
                if (this.IsAlive() && answer.data is [{ packItems: [var gift, ..] }, ..])
                    SetOnActiveFirstPurchaseGif(gift.rewards);
            });
    }

    private void ShowMerge(BaseRewardData item, bool asTiles)
    {
        var (one, merged) = (item.Copy(), item.Copy());
        // Set on the copies, so that the demo shows single items while the pack's own line keeps
        // its amount.
        one.value = merged.value = 1;
        // One rarity up, capped: an item that is already Legend is shown merging into Legend.
        merged.currentRarity = item.currentRarity < Rarity.Legend ? item.currentRarity + 1 : Rarity.Legend;
        demoMerge.SetActive(asTiles);
        // Pairs by position: tiles 0 to 2 show the source item and tile 3 the result.
        foreach (var (tile, line) in _itemDemo.Zip([one, one, one, merged]))
            tile.SetData(line);
        // The count leaves out the first item: 2 shows three source tiles, 1 shows two. Without a
        // rule the comparison with null is false, which also gives two.
        var takesThree = MergeRules.RuleFor(item.currentRarity)?.requireItemCount > 1;
        demoPlus.SetActive(takesThree);
        _itemDemo[2].Node.SetActive(takesThree);
        textInfo.Node.SetActive(!asTiles);
        textInfo.Text = LOCHelper.Format(
            "OFFER_MERGE_HINT",
            GameUtilities.GetColorHexFromRarity(merged.currentRarity),
            BasicItem.NameOf(item)
        );
    }

    /// <summary>
    /// Adds the tile to _itemDemo as a side effect, so the order of the calls in Build fixes the
    /// indexes that ShowMerge relies on.
    /// </summary>
    private Node DemoTile()
    {
        var node = BasicItem.Build(124).As(out BasicItem tile);
        _itemDemo.Add(tile);
        return node;
    }

    [Template("Popups/StarterPackPanel")]
    private static Node Build() =>
        Ui.Popup<StarterPackPanel>(
            null,
            panel =>
                Ui.Column(
                    OfferPieces.Poster("Revolver"),
                    OfferPieces.Goods(out panel._items),
                    Ui.Body(out panel.textInfo),
                    panel.demoMerge = Ui.Row(
                            panel.DemoTile(),
                            Ui.Icon("Icons/Plus", 48),
                            panel.DemoTile(),
                            panel.demoPlus = Ui.Icon("Icons/Plus", 48),
                            panel.DemoTile(),
                            Ui.Icon("Icons/ArrowRight", 72),
                            panel.DemoTile()
                        )
                        .Gap(12),
                    panel.firstPurchase = Ui.Column(
                            Ui.Small("OFFER_FIRST_PURCHASE"),
                            RewardTiles.Build(out panel._firstPurchaseRewardItem, 110)
                        )
                        .Gap(8)
                        .Hidden(),
                    OfferPieces.Till(out panel.countdown, out panel.price)
                ),
            tone: Tone.Primary,
            heading: (panel, label) => panel.name1 = label
        );
}
