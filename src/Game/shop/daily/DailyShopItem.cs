/*
 * Draws one offer of the daily shop and carries out its purchase. SetData fills the card from the
 * pack and its price, and the absence of a price is what marks the offer as bought. A click runs
 * OnBuyPack, which buys at once, after a video or after the confirm popup, depending on the type
 * of price. Each of these ends in OnUpdateBuy, which records the purchase, shows the rewards and
 * redraws the card from the answer.
 */
namespace kwb.UI;

/// <summary>One thing in the daily shop. A price in gold or gems is confirmed first.</summary>
public sealed class DailyShopItem : ShopItem
{
    /// <summary>Percentage points that share a colour of the tag.</summary>
    private const int DiscountBand = 30;

    private const string Source = "DailyShop";

    public Button button = null!;
    public Image discountImg = null!;
    public Label packName = null!,
        discountTxt = null!;
    public BasicItem rewardItem = null!;
    public ShopPriceValue priceValue = null!;

    /// <summary>One for each <see cref="State"/>.</summary>
    public List<Node> stateChecks = [];
    public List<Sprite> discountColors = [];
    public Node notiImg = null!,
        lockItem = null!;

    private DailyShopItemState _state;

    [Transient]
    public DailyShopItemState State
    {
        get => _state;
        // The value is used as an index into stateChecks, so that list has to keep the order of
        // the enum. One look is switched on and the others off.
        set
        {
            _state = value;
            foreach (var (index, look) in stateChecks.Index())
                look.SetActive(index == (int)value);
        }
    }

    /// <summary>It can be had now, for nothing or a video.</summary>
    public bool IsGift =>
        priceData?.priceType == CostType.Free
        || (
            priceData?.priceType == CostType.Ads
            && VideoCooldown.LeftUntil(Prefs.Player.GetInt(DailyShopRewardVideo.KEY)) == 0
        );

    /// <summary>
    /// Takes the first price that still has purchases left today. With none left the result is
    /// null, which stands for a sold item here.
    /// </summary>
    public override PriceData? GetPrice(List<PriceData> prices) => prices.Find(price => price.countLimitPerDay > 0);

    public override bool CheckPrice() => false;

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        // A pack with no rewards, or whose first one is null, leaves the card as it was drawn
        // before.
        if (data.rewards is not [{ } reward, ..])
            return;
        State = priceData is null ? DailyShopItemState.Bought : DailyShopItemState.None;
        packName.Text = BasicItem.NameOf(reward);
        discountTxt.Text = LOCHelper.Format("MENU_SHOP_DISCOUNT", data.discount);
        // Integer division puts a discount of 1 to 30 in band 0, 31 to 60 in band 1 and 61 to 90
        // in band 2; the clamp keeps higher ones in the last band. At 0 the sum is -1 / 30, which
        // is 0 too, but the tag is then hidden below.
        discountImg.Sprite = discountColors[
            Math.Clamp((data.discount - 1) / DiscountBand, 0, discountColors.Count - 1)
        ];
        discountImg.Node.SetActive(data.discount > 0);
        rewardItem.SetData(reward);
        rewardItem.ActiveShowInforReward(reward);
        // Only a free or video price can raise the badge; for gold or gems, and for a sold item,
        // it is cleared.
        notiImg.Tell(
            priceData is { priceType: (CostType.Free or CostType.Ads) and var price } ? price.News : News.None
        );
        priceValue.SetData(priceData);
        lockItem.SetActive(priceData is null);
    }

    public override void OnBuyPack()
    {
        // A sold item has no price, and a second tap while a request is under way must not send
        // another.
        if (priceData is not { } price || this.IsSending)
            return;
        TrackClick(price);
        // The order matters: the last branch is reached only by a video price, for which IsGift
        // means that the cooldown has run out. Until then a tap is tracked but buys nothing.
        if (price.priceType == CostType.Free)
            Buy(OnUpdateBuy);
        else if (price.priceType != CostType.Ads)
            Confirm(data, price);
        else if (IsGift)
            AdsManager.instance.ShowRewardAds(() => Buy(OnUpdateBuy), "BuyDailyPackRewardVideo");
    }

    /// <summary>At midnight another item may take this place while the popup is open. Only the one that it shows is bought.</summary>
    private void Confirm(GroupItemData shown, PriceData price) =>
        Lobby.shopDailyConfirmPopup.SetData(
            shown,
            price,
            () =>
            {
                // Reads data when the player agrees, not when the popup opened. If pack 7 was
                // shown and the card now holds pack 8, nothing is bought.
                if (data.packId == shown.packId)
                    Buy(OnUpdateBuy);
            }
        );

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        // Starts the cooldown that IsGift reads. This and the tracking come before SetData, as
        // they need the price that was just paid and not the one in the answer.
        if (priceData?.priceType == CostType.Ads)
            Prefs.Player.SetInt(DailyShopRewardVideo.KEY, VideoCooldown.NextEnd);
        TrackAcquired(priceData);
        TrackGemsSpent(priceData);
        Lobby.showRewardItemsPanel.SetData(answer.data.rewards, Source);
        // An answer without a pack, or with one that has no price list, leaves the card to the
        // reload of the shop below.
        if (answer.data.itemData is { price: not null } pack)
            SetData(pack, groupData);
        Lobby.shopPanel.OnLoadShop();
    }

    protected override void OnFirstFrame() => button.AddListener(OnBuyPack);

    public static Node Build() =>
        Ui.Piece<DailyShopItem>(item =>
        {
            item.discountColors = [.. Enumerable.Range(0, 3).Select(band => Art.Get($"Shop/Discount_{band}"))];
            // In the order of DailyShopItemState: the price button for None, the text for Bought.
            item.stateChecks =
            [
                ShopPriceValue.OnButton(out item.button, out item.priceValue, nameof(button)),
                Ui.Heading("UI_BOUGHT").TextScale(0.8f).Tinted(Theme.SoftInk).Hidden(),
            ];
            // The badge belongs to the price, so this has to follow OnButton, which sets
            // priceValue.
            item.notiImg = item.priceValue._imgNoti;
            return Ui.Card(
                Ui.Heading(out item.packName).TextScale(0.72f).Wide().Height(56),
                Ui.Stack(
                    280,
                    184,
                    Ui.Glow(260),
                    BasicItem.Build().As(out item.rewardItem).With(item.lockItem = Ui.Veil("Icons/Tick").Hidden()),
                    Ui.Icon(out item.discountImg, size: 112)
                        .With(Ui.Number(out item.discountTxt).TextScale(0.62f))
                        .On(Spot.TopRight, -38, -44)
                        .Turned(-12)
                ),
                Ui.Stack(280, 108, [.. item.stateChecks])
            );
        });

    // Nothing in the game calls what follows.

    /// <summary>Shows what the pack holds as received, for a buy whose answer brought nothing new.</summary>
    public void OnUpdateBuyNoSync() => Lobby.showRewardItemsPanel.SetData(data.rewards, Source);
}
