/*
 * Draws one discount pack and starts its purchase. The panel calls Init for each card on every
 * redraw, so a card may be given another pack, and all its parts are set anew each time. BuyPack
 * sends the request at the pack's price and hands the answer to the panel, which updates the
 * shared data and redraws the cards. The card itself never marks its pack as bought.
 */
namespace kwb.UI;

/// <summary>One pack of the discount shop, for a video or for money.</summary>
public sealed class PackDiscountUIController : Component
{
    public Image art = null!;
    public RewardTiles rewardUI = null!;
    public PriceButton price = null!;
    public Node discountTag = null!;
    public Label discountText = null!;

    private DailyDiscountPanel panel = null!;

    public PackDiscount packData { get; private set; } = null!;
    public Button buyBtn => price.button;
    public bool IsForVideo => packData.packPrice.priceType == CostType.Ads;

    /// <param name="size">Its place in the tab: the later, the larger the heap in its picture.</param>
    public void Init(PackDiscount pack, int size, DailyDiscountPanel owner)
    {
        (packData, panel) = (pack, owner);
        // The panel sets the limit to 0 after a purchase, so the next Init shows the pack as sold.
        var isBought = pack.packPrice.buyLimit < 1;
        // The third card has size 2; in the second tab, whose number is 1, it gets pack_gem_3. The
        // cap keeps later cards at pack_gem_5.
        art.Sprite = Art.Get(IsForVideo ? "Icons/Gift" : $"Shop/pack_gem_{Math.Min(size + (int)pack.packType, 5)}");
        art.Grey = isBought;
        rewardUI.Set(pack.itemList, isBought ? TaskStatus.Claimed : TaskStatus.None);
        // The tag is for packs sold for money that can still be bought.
        discountTag.SetActive(!isBought && !IsForVideo);
        discountText.Text = LOCHelper.Format("IAP_DAILY_DISCOUNT_VALUE", pack.value);
        if (isBought)
            price.SetSold("UI_BOUGHT");
        else
            price.Set(IsForVideo ? CostType.Ads : CostType.IAP, packId: pack.packID);
    }

    public void BuyPack()
    {
        // Copied first, because a redraw during the request may give this card another pack. The
        // callbacks then still send the id that was tapped.
        var (id, cost) = (packData.packID, packData.packPrice);
        HalvoTracking.Instance.Track_Client_Click_Item(
            "DailyDiscount",
            $"{id}",
            "0",
            0,
            $"{cost.priceType}",
            cost.value
        );
        // The price type decides how the pack is paid for, by video or by money; the request to
        // the server is the same for both.
        panel.SendAtPrice<DailyDiscountReturn>(
            cost.priceType,
            new PurchaseReport(id, nameof(DailyDiscountPanel)),
            "BuyDailyPackRewardVideo",
            (success, fail) => Protocol_Set.Protocol_BuyDailyDiscount_Request(id, success, fail),
            panel.OnBuyDailyDiscount,
            panel.ReloadData
        );
    }

    protected override void OnFirstFrame() => buyBtn.AddListener(BuyPack);

    public static Node Build() =>
        Ui.Piece<PackDiscountUIController>(card =>
            Ui.Card(
                    Ui.Row(
                            Ui.Stack(
                                150,
                                140,
                                Ui.Icon(out card.art, size: 124),
                                card.discountTag = Ui.Surface("Value", "Offer/Ribbon", Color.White)
                                    .With(
                                        Ui.Number(out card.discountText)
                                            .TextScale(0.55f)
                                            .Fill(new Padding(16, 0, 16, 6))
                                    )
                                    .Size(176, 48)
                                    .On(Spot.Bottom, 0, 14)
                                    .Turned(5)
                            ),
                            RewardTiles.Build(out card.rewardUI, 100).Align(Spot.Left),
                            PriceButton.OnCard(out card.price, 236)
                        )
                        .Gap(14)
                )
                .Pad(new Padding(20, 12, 16, 20))
        );
}
