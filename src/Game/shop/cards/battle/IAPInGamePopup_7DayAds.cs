/*
 * Binds the shared offer popup to the seven-day monthly card, giving it its place, its analytics
 * wording and its template.
 */
namespace kwb;

/// <summary>The seven-day card's offer.</summary>
public sealed class IAPInGamePopup_7DayAds : IAPInGamePopup
{
    protected override int Place => MonthlyCards.SevenDays;

    /// <summary>
    /// Opening goes out as "show"; other steps go out under their own names in lower case.
    /// </summary>
    protected override void Report(Step step) =>
        HalvoTracking.Instance.Track_Client_Popup(
            "7days_ad_free",
            step == Step.Open ? "show" : $"{step}".ToLowerInvariant()
        );

    [Template("Popups/" + nameof(IAPInGamePopup_7DayAds))]
    private static Node Build() => Compose<IAPInGamePopup_7DayAds>("SevenDays", "Banner/Day");
}
