/*
 * Keeps two counts for each kind of ad, in AdsShown and AdsSinceLogin. Each report raises both by
 * one, and AdStats puts them side by side in the answer.
 */
namespace Duskmere.Server;

/// <summary>Counts the ads that the client has shown.</summary>
internal static class AdEndpoints
{
    private sealed record AdReport(TypeAds? adType);

    public static DataAdsStats AdStats(this PlayerCall call)
    {
        var (ever, lately) = (call.Player.AdsShown, call.Player.AdsSinceLogin);
        return new()
        {
            banner = ever.Of(TypeAds.banner),
            interstitial = ever.Of(TypeAds.interstitial),
            rv = ever.Of(TypeAds.rv),
            banner_per_open = lately.Of(TypeAds.banner),
            interstitial_per_open = lately.Of(TypeAds.interstitial),
            rv_per_open = lately.Of(TypeAds.rv),
        };
    }

    [Post("ad/show")]
    private static AdsCountRespond Count(PlayerCall call, AdReport report)
    {
        // A missing kind is null, and a number outside the enum still parses, so both are refused
        // before anything is counted.
        if (report.adType is not { } kind || !Enum.IsDefined(kind))
            throw Refusal.Unknown("kind of ad");
        call.Player.AdsShown.Earn(kind, 1);
        call.Player.AdsSinceLogin.Earn(kind, 1);
        // Only this kind is also a deed, which Record passes on to whatever listens for deeds.
        if (kind == TypeAds.rv)
            call.Record(Deed.VideoWatched);
        // Read after the counting, so the figures include this ad.
        return new() { data = new() { adStats = call.AdStats() } };
    }
}

public sealed partial class Player
{
    public Counts<TypeAds> AdsShown = [];
    public Counts<TypeAds> AdsSinceLogin = [];
}
