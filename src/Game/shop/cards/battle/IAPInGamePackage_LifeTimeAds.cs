/*
 * Offers the ad-free card while it is listed and not yet owned, and opens its popup.
 */
namespace kwb;

/// <summary>Sells the ad-free card.</summary>
public sealed class IAPInGamePackage_LifeTimeAds : IAPInGamePackage
{
    public override IAPTypeOffer iAPTypeOffer => IAPTypeOffer.LifeTimeAdsCard;

    public override bool IsReady() => MonthlyCards.IsOnOffer(MonthlyCards.AdFree);

    public override void ShowPopup(bool isBanner, bool isClick)
    {
        base.ShowPopup(isBanner, isClick);
        // Set before the next Refresh, which with this key stops queueing the popup and begins to
        // show the icons.
        Prefs.Player.SetInt(IAPInGameOffer.SeenKey, 1);
        UIUtils.SharedInstance.GetPopup<IAPInGamePopup_LifeTimeAds>(show: true).SetCloseCallBack(Offer.Refresh);
    }
}
