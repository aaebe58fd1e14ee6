/*
 * Draws one timed pack as a page of the shop and sells it. GetData asks the server and passes the
 * first entry to Draw, the one place that sets currentData and with it the page's visibility.
 * OnBuyPack ends a completed purchase through Draw(null), which takes the page away again.
 */
namespace kwb.UI;

/// <summary>A timed offer without a button: it is the last page of the shop's chapter packs.</summary>
public sealed class KickStartShopItem : Component
{
    public Label nameTxt = null!,
        discountValueTxt = null!,
        originPrice = null!;
    public PriceButton price = null!;
    public RewardTiles _rewardItems = null!;

    /// <summary>
    /// Null while there is no offer. Change it through Draw, so that the page and the shop's
    /// arrangement follow.
    /// </summary>
    private KickStartShopData? currentData;

    public bool haveEvent => currentData is not null;
    public Button buyBtn => price.button;

    public void GetData()
    {
        // Kept to detect a change while the request is under way. If a purchase sets currentData
        // to null meanwhile, the two differ and the answer is dropped; if there was no offer
        // before and after, both are null and it is drawn.
        var known = currentData;
        Protocol_Set.Protocol_GetKSShop_Request(answer =>
        {
            // An answer that a purchase has overtaken would offer the same again.
            if (currentData == known)
                Draw(answer.data?.FirstOrDefault());
        });
    }

    public void OnBuyPack()
    {
        // Copies the id, because currentData may have changed by the time the answer arrives.
        if (currentData is not { PackId: var packId })
            return;
        this.BuyPack<KickStartShopClaimDataResponse>(
            new PurchaseReport(packId, "KickStartShop"),
            Protocol_Set.Protocol_BuyKSShop_Request,
            OnAnswer,
            EndIfGone,
            OnBought
        );

        void OnAnswer(KickStartShopClaimDataResponse answer)
        {
            var product = IAPManager.Instance.GetProducIdFromItemId(packId);
            Lobby.showRewardItemsPanel.SetData(answer.data.Items, product, true, true);
            Lobby.shopPanel.OnLoadShop(answer.data.Items);
            // The answer's path ends in the same step that BuyPack is given as its last callback,
            // so both clear the page alike.
            OnBought();
        }

        void OnBought()
        {
            // Clearing currentData also makes an answer to an earlier GetData stale.
            Draw(null);
            OfferDoors.Refresh();
        }
    }

    protected override void OnFirstFrame() => buyBtn.AddListener(OnBuyPack);

    /// <summary>A buy may have come too late. The page stays to say so until the shop is opened again.</summary>
    private void EndIfGone() =>
        Protocol_Set.Protocol_GetKSShop_Request(answer =>
        {
            // Only an empty list counts as ended; null data leaves the price as it is. currentData
            // is kept, so haveEvent stays true and the page in place.
            if (this.IsAlive() && answer.data is [])
                price.SetSold("UI_ENDED");
        });

    private void Draw(KickStartShopData? pack)
    {
        if (!this.IsAlive())
            return;
        // Read before currentData changes, since haveEvent is derived from it.
        var wasOnOffer = haveEvent;
        currentData = pack;
        Node.SetActive(haveEvent);
        if (pack is not null)
        {
            nameTxt.Text = LOCHelper.GetLOCText(pack.PackName ?? "");
            discountValueTxt.Text = LOCHelper.Format("UI_VALUE_PERCENT", pack.DiscountValue);
            originPrice.Text = StorePurchases.FullPriceOf(pack.PackId);
            price.SetMoney(pack.PackId);
            // Lines with an amount of zero or less get no tile.
            _rewardItems.Set(pack.ItemList.Where(line => line.value > 0));
        }
        // The pages are arranged again only when the offer appears or goes. Replacing one pack
        // with another redraws the content alone.
        if (haveEvent != wasOnOffer)
            Lobby.shopPanel.ChapterPack.ArrangePages();
    }

    /// <summary>It starts hidden.</summary>
    public static Node Build(out KickStartShopItem item) =>
        Ui.Piece(
            out item,
            made =>
                Ui.Card(
                        Ui.Banner(
                            "Offers/Wagon/Scene",
                            Ui.Stack(290, 290, Ui.Rays(290), Ui.Icon("Offers/Wagon/Prize", 280).Bobbing(4))
                                .At(Spot.Left, 50),
                            Ui.Column(Ui.Title(out made.nameTxt).Wide(), Ui.Chip(out made.discountValueTxt))
                                .Gap(8)
                                .Width(460)
                                .At(Spot.Right, -56, 12)
                        ),
                        Ui.Row(
                                RewardTiles.Build(out made._rewardItems, 116).Align(Spot.Left),
                                Ui.CrossedOut(out made.originPrice),
                                PriceButton.OnCard(out made.price, 270, "buyBtn")
                            )
                            .Gap(12)
                            .Width(864)
                    )
                    .Size(ChapterPack.PageWidth, ChapterPack.PageHeight)
                    .Hidden()
        );
}
