/*
 * Shows one gem or gold pack as a card and carries out its purchase. Build fixes typePack, which
 * SetData uses for the text and price and OnBuyPack for the way to pay. A purchase ends in
 * OnUpdateBuy, which shows the rewards, redraws the card from the answer and reloads the shop. The
 * inherited priceData is what links these steps, and redrawing the card can change it.
 */
namespace kwb.UI;

/// <summary>A pack of gems for money, or of gold for gems, a video or nothing.</summary>
public sealed class ResourcesItem : ShopItem
{
    public PackageType typePack;
    public PriceButton price = null!;
    public Label packName = null!,
        bonusValue = null!;
    public Image iconPack = null!,
        iconBonus = null!;

    /// <summary>What holds the bonus.</summary>
    public Node bonusBadge = null!;

    public Button _button => price.button;

    public override PriceData? GetPrice(List<PriceData> prices) => prices.FirstOrDefault();

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        // A pack without rewards is drawn from an empty reward instead of failing.
        var reward = data.rewards?.FirstOrDefault() ?? new();
        var isGold = typePack == PackageType.GoldPack;

        var quantity = UtilityGame.ConvertKMT(reward.value);
        packName.Text = LOCHelper.Format(isGold ? "MENU_SHOP_GOLD_PACK" : "GLOBAL_GEMS", quantity);
        // The bonus equals the pack's own quantity, since the badge is for packs whose value is
        // doubled.
        bonusValue.Text = $"<color=green>+{quantity}</color>";
        // Gem packs are priced in money by their pack id, and so is a gold pack that has no price
        // line.
        if (isGold && priceData is { } line)
            price.Set(line);
        else
            price.SetMoney(data.packId);
        // Added to the text once the price is set. A limit of 3 appends " (3)", while a limit of 1
        // appends nothing.
        if (priceData is { priceType: CostType.Ads, countLimitPerDay: > 1 and var left })
            price.text.Text += $" ({left})";

        // The picture number is the last digit of the pack id less one, so a gem pack whose id
        // ends in 4 uses pack_gem_3.
        iconPack.Sprite = LoadResourcesController.Instance.LoadIconResources(
            $"pack_{reward.type.ToString().ToLowerInvariant()}_{data.packId % 10 - 1}"
        );
        LoadResourceHelper.SetResourceTypeIcon(iconBonus, reward.type);
        bonusBadge.SetActive(data.isX2Value);
        // The badge needs the room below.
        iconPack.Node.Scaled(data.isX2Value ? 0.75f : 1).Box().Offset = new(0, data.isX2Value ? 34 : 0);
    }

    /// <summary>
    /// Without a price line nothing happens. A gem pack goes straight to Buy, a video pack calls
    /// Buy only from the ad's callback, and any other pack is bought unless CheckPrice returns
    /// true.
    /// </summary>
    public override void OnBuyPack()
    {
        if (priceData is not { } line)
            return;
        TrackClick(line);
        if (typePack == PackageType.GemPack)
        {
            // Stored before the purchase starts, so the price's id is already on record while the
            // purchase is under way.
            Prefs.Player.SetString(Protocol_Set.PendingPriceKey, line.dataId);
            Buy(OnUpdateBuy);
        }
        else if (line.priceType == CostType.Ads)
            AdsManager.instance.ShowRewardAds(() => Buy(OnUpdateBuy), "BuyGoldPack");
        else if (!CheckPrice())
            Buy(OnUpdateBuy);
    }

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        // The price is kept here because SetData below may replace priceData, and the tracking has
        // to report what was paid.
        var (paid, granted) = (priceData, answer.data);
        Lobby.showRewardItemsPanel.SetData(granted.rewards, "ResourceShop", isSendTracking: false);
        if (granted.itemData is { price: not null } pack)
        {
            // The card is redrawn without the bonus badge, whatever the answer says about it.
            pack.isX2Value = false;
            SetData(pack, groupData);
        }

        TrackGemsSpent(paid);
        if (typePack == PackageType.GemPack)
            granted.rewards.ForEach(line =>
                HalvoTracking.Instance.TrackCurrencyIncome($"{line.type}", $"{line.value}", "Meta")
            );
        // An answer without user data still shows its rewards, but neither reloads the shop nor
        // reaches TrackAcquired.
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
            return Ui.Card(
                Ui.Heading(out item.packName),
                Ui.Stack(
                    260,
                    204,
                    Ui.Icon(out item.iconPack, size: 184),
                    item.bonusBadge = Ui.Card(
                            Tone.Dark,
                            Ui.Row(
                                    Ui.Number("MENU_SHOP_FIRST_TIME").TextScale(0.54f).Yielding(),
                                    Ui.Icon(out item.iconBonus, size: 32),
                                    Ui.Heading(out item.bonusValue).TextScale(0.6f)
                                )
                                .Gap(4)
                        )
                        .Pad(10, 2)
                        .Width(256)
                        .At(Spot.Bottom)
                ),
                PriceButton.OnCard(out item.price, 270, "_button").Height(100)
            );
        });
}
