/*
 * Lets the analytics module report logins, purchases and ad revenue to an attribution service
 * without knowing which one. UlmoAnalytics forwards calls to the installed provider, and
 * UlmoAnalyticsBehaviour writes its name and id into each event.
 */
namespace UlmoSDK.Analytics;

/// <summary>An install-attribution service.</summary>
public interface IMMPProvider
{
    bool IsInitialized { get; }

    void Initialize(string token);

    void Initialize(object customConfig);

    void TrackLogin(string token);

    void TrackPurchase(string token, double revenue, string? currency);

    void TrackAdRevenue(
        string token,
        string source,
        double revenue,
        string currency,
        string adRevenueNetwork,
        string adRevenueUnit,
        string adRevenuePlacement
    );

    string GetProviderName();

    string GetProviderID();
}
