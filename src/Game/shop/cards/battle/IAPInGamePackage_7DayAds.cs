namespace kwb;

/// <summary>Sells the seven-day card to those who have neither it nor the ad-free card.</summary>
public sealed class IAPInGamePackage_7DayAds : IAPInGamePackage
{
    public override IAPTypeOffer iAPTypeOffer => IAPTypeOffer.SevenDayAds;

    public override bool IsReady() =>
        MonthlyCards.IsOnOffer(MonthlyCards.SevenDays) && MonthlyCards.IsOnOffer(MonthlyCards.AdFree);

    public override void ShowPopup(bool isBanner, bool isClick)
    {
        base.ShowPopup(isBanner, isClick);
        UIUtils.SharedInstance.GetPopup<IAPInGamePopup_7DayAds>(show: true).SetCloseCallBack(Offer.Refresh);
    }
}
