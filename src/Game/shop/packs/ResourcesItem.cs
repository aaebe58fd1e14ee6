namespace kwb.UI;

/// <summary>A pack of gems for money, or of gold for gems, a video or nothing.</summary>
public sealed class ResourcesItem : ShopItem
{
    public PackageType typePack;
    public Button _button = null!;
    public Label quantity = null!,
        packName = null!,
        price = null!,
        bonusValue = null!,
        freeCount = null!;
    public Image iconPack = null!,
        iconBonus = null!;

    /// <summary>The mark of a video, the badge, the gem beside a gem price, and what holds the bonus.</summary>
    public Node adsPriceGO = null!,
        notiImg = null!,
        costType = null!,
        bonusBadge = null!;

    public override PriceData? GetPrice(List<PriceData> prices) => prices.FirstOrDefault();

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        var reward = data.rewards?.FirstOrDefault() ?? new();
        var isGold = typePack == PackageType.GoldPack;
        var cost = isGold ? priceData?.priceType : CostType.IAP;

        LOCHelper.SetLOCTextByKey(packName, isGold ? "MENU_SHOP_GOLD_PACK" : "GLOBAL_GEMS");
        (quantity.Text, bonusValue.Text) = ($"{reward.value}", $"<color=green>+{reward.value}</color>");
        notiImg.SetActive(cost is CostType.Free or CostType.Ads);
        adsPriceGO.SetActive(cost == CostType.Ads);
        price.Node.SetActive(cost != CostType.Ads);
        costType.SetActive(cost is not (CostType.Free or CostType.Ads or CostType.IAP));
        freeCount.Text = $"({priceData?.countLimitPerDay})";
        price.Text = cost switch
        {
            CostType.IAP => IAPManager.Instance.FindIapPack_Price(data.packId),
            CostType.Free => LOCHelper.GetLOCText("GLOBAL_FREE"),
            _ => $"{priceData?.priceValue}",
        };
        var isTooDear = costType.ActiveSelf && priceData?.priceValue > GameDataManager.LoginData.gem;
        price.Color = isTooDear ? Theme.Bad : Color.White;
        _button.ShowAffordable(!isTooDear);

        iconPack.Sprite = LoadResourcesController.Instance.LoadIconResources(
            $"pack_{reward.type.ToString().ToLowerInvariant()}_{data.packId % 10 - 1}"
        );
        LoadResourceHelper.SetResourceTypeIcon(iconBonus, reward.type);
        bonusBadge.SetActive(data.isX2Value);
        // The badge needs the room below.
        iconPack.Node.Scaled(data.isX2Value ? 0.8f : 1).Box().Offset = new(0, data.isX2Value ? 20 : 0);
    }

    public override void OnBuyPack()
    {
        if (priceData is not { } line)
            return;
        TrackClick(line);
        if (typePack == PackageType.GemPack)
        {
            Prefs.SetString(Protocol_Set.PendingPriceKey, line.dataId);
            Buy(OnUpdateBuy);
        }
        else if (line.priceType == CostType.Ads)
            AdsManager.instance.ShowRewardAds(() => Buy(OnUpdateBuy), "BuyGoldPack");
        else if (!CheckPrice())
            Buy(OnUpdateBuy);
    }

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        var (paid, granted) = (priceData, answer.data);
        Lobby.showRewardItemsPanel.SetData(granted.rewards, "ResourceShop", isSendTracking: false);
        if (granted.itemData is { price: not null } pack)
        {
            pack.isX2Value = false;
            SetData(pack, groupData);
        }

        TrackGemsSpent(paid);
        if (typePack == PackageType.GemPack)
            granted.rewards.ForEach(line =>
                HalvoTracking.Instance.TrackCurrencyIncome($"{line.type}", $"{line.value}", "Meta")
            );
        if (granted.userData is null)
            return;
        Lobby.shopPanel.OnLoadShop();
        TrackAcquired(paid);
    }

    protected override void OnFirstFrame() => _button.AddListener(OnBuyPack);

    public static Node Build(PackageType type) =>
        Ui.Piece<ResourcesItem>(item =>
        {
            item.typePack = type;
            var face = Ui.Row(
                Ui.Icon(Theme.IconOf(ResourceType.Gem), 56).As(out item.costType),
                Ui.Number(out item.price),
                item.adsPriceGO = Ui.Row(Ui.Icon("Icons/Video", 56), Ui.Number(out item.freeCount)).Gap(8).Hug()
            );
            return Ui.Card(
                Ui.Row(Ui.Heading(out item.quantity), Ui.Heading(out item.packName).TextScale(0.7f)).Gap(8),
                Ui.Stack(
                    260,
                    184,
                    Ui.Icon(out item.iconPack, size: 184),
                    item.bonusBadge = Ui.Card(
                            Tone.Dark,
                            Ui.Row(
                                    Ui.Icon(out item.iconBonus, size: 40),
                                    Ui.Heading(out item.bonusValue).TextScale(0.7f)
                                )
                                .Gap(4)
                        )
                        .Pad(12, 8)
                        .Width(230)
                        .At(Spot.Bottom, 0, -4)
                ),
                Ui.Button(out item._button, Tone.Confirm, face.Gap(8)).Size(270, 100).With(Ui.Badge(out item.notiImg))
            );
        });
}
