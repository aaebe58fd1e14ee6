/*
 * Fills the role of an attribution provider without a network: either Initialize turns the ready
 * flag on, whatever it is given, and the tracking calls drop their arguments. HalvoTracking hands
 * it to UlmoAnalytics before it starts attribution with the app token.
 */
namespace kwb.Tracking;

/// <summary>Stands in for an install-attribution service: it reports ready and sends nothing anywhere.</summary>
public sealed class StandInAttribution : IMMPProvider
{
    public bool IsInitialized { get; private set; }

    public void Initialize(string token) => IsInitialized = true;

    public void Initialize(object customConfig) => IsInitialized = true;

    public void TrackLogin(string token) { }

    public void TrackPurchase(string token, double revenue, string? currency) { }

    public void TrackAdRevenue(
        string token,
        string source,
        double revenue,
        string currency,
        string adRevenueNetwork,
        string adRevenueUnit,
        string adRevenuePlacement
    ) { }

    public string GetProviderName() => "standin";

    public string GetProviderID() => "";
}
