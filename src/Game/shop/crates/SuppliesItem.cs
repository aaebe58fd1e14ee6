namespace kwb.UI;

/// <summary>Supplies that are opened once (price line 0) or ten times (line 1), straight into the rewards popup.</summary>
public sealed class SuppliesItem : ShopItem
{
    private const int CampaignCrateKind = 3;

    public Button x1Btn = null!,
        x10Btn = null!;
    public ShopPriceValue x1Price = null!,
        x10Price = null!;
    public Label infoTxt = null!;

    /// <summary>Bare amounts, for a layout that has them in place of the price widgets.</summary>
    public Label? x1PriceText,
        x10PriceText;

    public override PriceData? GetPrice(List<PriceData> prices) => prices.FirstOrDefault();

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        if (x1PriceText is not null && x10PriceText is not null)
        {
            (x1PriceText.Text, x10PriceText.Text) = ($"{Line(0)?.priceValue}", $"{Line(1)?.priceValue}");
            return;
        }

        // Of four lines the last two are shown, though the first two are paid; the server sends only two.
        var firstShown = data.price.Count > 3 ? 2 : 0;
        x1Price.SetData(Line(firstShown));
        x10Price.SetData(Line(firstShown + 1));
        LOCHelper.SetTextAndLOCFont(
            infoTxt,
            LOCHelper.Format(
                data.upOpen == 1 ? "MENU_SHOP_GET_EXCELLENT_REMAIN_ONE" : "MENU_SHOP_GET_EXCELLENT_REMAIN",
                data.upOpen,
                data.downOpen
            )
        );
    }

    public void OnBuy(PriceData? line)
    {
        priceData = line;
        OnBuyPack();
    }

    public override void OnBuyPack()
    {
        if (priceData is null)
            return;
        TrackClick(priceData);
        base.OnBuyPack();
        if (!isNotEnoughResource)
            Buy(OnUpdateBuy);
    }

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        if (answer.data.userData is null)
            return;
        var paid = priceData;

        // The other sections show the same keys and gems, so all are drawn again from the data at hand.
        if (answer.data.itemData is { } pack && groupData.packItems.IndexOf(data) is >= 0 and var index)
            groupData.packItems[index] = pack;
        Lobby.shopPanel.OnLoadShopData(Lobby.shopPanel.shopDataResponse!);

        Lobby.showRewardItemsPanel.SetData(answer.data.rewards, "Shop Open Chest By Gem");
        CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.OPEN_CRATE_CRATE] = CampaignCrateKind;
        TrackAcquired(paid);
        TrackGemsSpent(paid);
    }

    public Image? GetKeyButtonForTutorial() => x1Btn.Image;

    protected override void OnFirstFrame()
    {
        x1Btn.AddListener(() => OnBuy(Line(0)));
        x10Btn.AddListener(() => OnBuy(Line(1)));
    }

    public static Node Build() =>
        Ui.Piece<SuppliesItem>(item =>
            Card(
                ShopOpenPackPanel.SHOP_BUILDING_EXCELLENT_CHEST_ANIM,
                Ui.Heading("MENU_SHOP_BUILDING_SUPPLIES"),
                Ui.Small(out item.infoTxt),
                Ui.Row(
                    Offer(
                        "MENU_SHOP_OPEN_ONE",
                        ShopPriceValue.OnButton(out item.x1Btn, out item.x1Price, nameof(x1Btn))
                    ),
                    Offer(
                        "MENU_SHOP_OPEN_TEN",
                        ShopPriceValue.OnButton(out item.x10Btn, out item.x10Price, nameof(x10Btn))
                    )
                )
            )
        );

    /// <summary>A wide card with a chest beside a column.</summary>
    public static Node Card(string chest, params ReadOnlySpan<Node?> column) =>
        Ui.Card(Ui.Row(Ui.Icon(ResourcesFolderPath.FOLDER_EQUIPMENT_CHEST + chest, 260), Ui.Column(column).Gap(8)));

    private static Node Offer(string key, Node button) =>
        Ui.Column(Ui.Heading(key).TextScale(0.7f), button).Gap(4).Width(280);
}
