using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>The store listing that a review prompt would open.</summary>
public sealed class ReviewSettings
{
    [JsonProperty("_appStoreId")]
    public string? AppleStoreId { get; set; }
}

/// <summary>Where a review prompt would send the player.</summary>
public sealed class ReviewUISettings
{
    /// <summary>The rating, 0 to 5, from which the store is opened.</summary>
    [JsonProperty("_directRating")]
    public int MinimumRatingDirectLink { get; set; }

    /// <summary>The support address.</summary>
    [JsonProperty("_csMail")]
    public string? CsMail { get; set; }
}
