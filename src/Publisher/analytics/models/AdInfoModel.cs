/*
 * Forms the ad part of a video ad event's properties. Texts left null are omitted from the JSON,
 * and TrackVideoAd fills in the mediation name.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>The ad that was shown.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class AdInfoModel
{
    [JsonProperty("ad_type")]
    public string? AdType;

    [JsonProperty("ad_mediation_name")]
    public string? AdMediationName;

    [JsonProperty("ad_mediation_id")]
    public string? AdMediationId;

    [JsonProperty("ad_network")]
    public string? AdNetwork;

    [JsonProperty("ad_placement")]
    public string? AdPlacement;

    /// <summary>
    /// A float cannot be null, so this is written even when it is 0.
    /// </summary>
    [JsonProperty("ad_revenue")]
    public float AdRevenue;
}
