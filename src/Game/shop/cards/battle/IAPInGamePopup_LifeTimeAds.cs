/*
 * Adapts the shared offer popup to the ad-free card. Fill adds a discount badge and a crossed-out
 * price to what the base fills in, and OnBought reports the gem income before the base deals with
 * the purchase. FullPriceOf works the crossed-out price out from the store's current one.
 */
namespace kwb;

/// <summary>The ad-free card's offer, with its discount.</summary>
public sealed class IAPInGamePopup_LifeTimeAds : IAPInGamePopup
{
    public Label defaultpriceTxt = null!,
        discountText = null!;
    public Node saleOffer = null!;

    protected override int Place => MonthlyCards.AdFree;

    /// <summary>The price before the discount, written as the store writes the price.</summary>
    public static string FullPriceOf(IAPMonthlyCardData card)
    {
        // The store's price is taken as already discounted, so it is divided by the share that is
        // left: 75 at 25 percent off gives 75 * 100 / 75 = 100. Below 100 the divisor stays above
        // zero. Without such a discount, or without a local price, the default SKU's price is
        // used.
        var store = IAPManager.Instance;
        return card.discount is > 0 and < 100 && store.localPrices.TryGetValue(card.iapID, out var price)
            ? StorePurchases.WrittenLike(MonthlyCards.PriceOf(card), price * 100 / (100 - card.discount))
            : store.FindIapPack_Price(card.default_sku ?? "");
    }

    protected override void Report(Step step) => HalvoTracking.Instance.Track_Client_Popup(Card?.packName, $"{step}");

    protected override void Fill(IAPMonthlyCardData card)
    {
        base.Fill(card);
        saleOffer.SetActive(card.discount > 0);
        discountText.Text = LOCHelper.Format("CARD_DISCOUNT", card.discount);
        defaultpriceTxt.Text = FullPriceOf(card);
    }

    protected override void OnBought()
    {
        HalvoTracking.Instance.TrackCurrencyIncome("Gem", $"{Card?.itemList?.FirstOrDefault()?.value}", "Meta");
        base.OnBought();
    }

    [Template("Popups/" + nameof(IAPInGamePopup_LifeTimeAds))]
    private static Node Build() =>
        Compose<IAPInGamePopup_LifeTimeAds>(
            "AdFree",
            "Banner/Dusk",
            popup =>
                popup.saleOffer = Ui.Column(Ui.Chip(out popup.discountText), Ui.CrossedOut(out popup.defaultpriceTxt))
                    .Gap(4)
                    .Width(320)
        );
}
