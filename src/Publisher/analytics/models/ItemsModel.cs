/*
 * Describes the item by five optional texts; Json.NET writes only those that are set, so an empty
 * model gives an empty object.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>What was bought.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class ItemsModel
{
    [JsonProperty("class")]
    public string? Class;

    [JsonProperty("label")]
    public string? Label;

    [JsonProperty("item_id")]
    public string? ItemId;

    [JsonProperty("item_name")]
    public string? ItemName;

    [JsonProperty("sku")]
    public string? Sku;
}
