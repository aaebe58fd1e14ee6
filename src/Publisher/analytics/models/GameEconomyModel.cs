/*
 * Keeps the category, the reason and both sides of the economy as text, and whichever stays null
 * leaves no key in the JSON.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>Currency gained or spent.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class GameEconomyModel
{
    [JsonProperty("category")]
    public string? Category;

    [JsonProperty("reason")]
    public string? Reason;

    [JsonProperty("gain_currency")]
    public string? GainCurrency;

    [JsonProperty("spend_currency")]
    public string? SpendCurrency;
}
