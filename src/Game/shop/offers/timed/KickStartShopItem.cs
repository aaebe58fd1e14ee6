namespace kwb.UI;

/// <summary>A timed offer without a button: it is the last page of the shop's chapter packs.</summary>
public sealed class KickStartShopItem : Component
{
    /// <summary>The crossed-out price is so many times the pack's.</summary>
    private const int FullPriceFactor = 6;

    public Label nameTxt = null!,
        discountValueTxt = null!,
        originPrice = null!;
    public PriceButton price = null!;
    public RewardTiles _rewardItems = null!;

    /// <summary>The offer has come or gone.</summary>
    public readonly Signal Changed = new();

    private KickStartShopData? currentData;

    public bool haveEvent => currentData is not null;
    public Button buyBtn => price.button;

    public void GetData() => Protocol_Set.Protocol_GetKSShop_Request(answer => Draw(answer.data?.FirstOrDefault()));

    public void OnBuyPack()
    {
        if (currentData is not { PackId: var packId } || this.IsSending)
            return;
        OfferTracking.Bought(packId, "KickStartShop");
        this.SendPurchase<KickStartShopClaimDataResponse>(Protocol_Set.Protocol_BuyKSShop_Request, OnBought, GetData);

        void OnBought(KickStartShopClaimDataResponse answer)
        {
            var lobby = TitleScreenController.Instance;
            var product = IAPManager.Instance.GetProducIdFromItemId(packId);
            Draw(null);
            lobby.showRewardItemsPanel.SetData(answer.data.Items, product, true, true);
            lobby.shopPanel.OnLoadShop(answer.data.Items);
            OfferDoors.Refresh();
        }
    }

    protected override void OnFirstFrame() => buyBtn.AddListener(OnBuyPack);

    private void Draw(KickStartShopData? pack)
    {
        if (!this.IsAlive())
            return;
        var wasOnOffer = haveEvent;
        currentData = pack;
        Node.SetActive(haveEvent);
        if (pack is not null)
        {
            nameTxt.Text = LOCHelper.GetLOCText(pack.PackName ?? "");
            discountValueTxt.Text = LOCHelper.Format("UI_VALUE_PERCENT", pack.DiscountValue);
            originPrice.Text = $"{IAPManager.Instance.FindIapPack_PriceValue(pack.PackId) * FullPriceFactor:#,0.##}";
            price.SetMoney(pack.PackId);
            _rewardItems.Set(pack.ItemList.Where(line => line.value > 0));
        }
        if (haveEvent != wasOnOffer)
            Changed.Invoke();
    }

    /// <summary>It fills a page of 1000×560, and starts hidden.</summary>
    public static Node Build(out KickStartShopItem item) =>
        Ui.Piece(
            out item,
            made =>
                Ui.Surface("Page", "Offers/Wagon/Scene", Color.White)
                    .Size(1000, 560)
                    .With(
                        Ui.Stack(380, 380, Ui.Rays(380), Ui.Icon("Offers/Wagon/Prize", 350).Bobbing(6))
                            .At(Spot.Left, 14, 10),
                        Ui.Chip(out made.discountValueTxt).On(Spot.Left, 204, -200).Turned(4),
                        Ui.Column(
                                Ui.Title(out made.nameTxt).TextScale(0.9f),
                                Ui.Plate(RewardTiles.Build(out made._rewardItems, 120)).Pad(12, 24),
                                Ui.Row(
                                    Ui.Number(out made.originPrice)
                                        .With(
                                            Ui.Surface("Strike", "Ui/Plate", Theme.Bad)
                                                .Height(7)
                                                .Wide()
                                                .At(Spot.Centre)
                                                .Turned(10)
                                        ),
                                    PriceButton.Build(out made.price, "buyBtn")
                                )
                            )
                            .Width(570)
                            .At(Spot.Right, -32)
                    )
                    .Hidden()
        );
}
