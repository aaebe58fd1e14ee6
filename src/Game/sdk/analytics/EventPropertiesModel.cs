/*
 * Shapes the part of an analytics event that differs from one event to the next, as nested
 * sections that Json.NET writes under the names in the attributes. A sender fills the sections
 * that its event needs; those left null do not appear in the JSON. The attribute names are the
 * wire format, so a C# field can be renamed freely, but a changed attribute changes what is sent.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>What one event says of its own. Sections and texts that it does not have are left out.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class EventPropertiesModel
{
    /// <summary>
    /// Only null leaves a section out: an empty ContextModel would still be written, as
    /// "context":{}.
    /// </summary>
    [JsonProperty("context")]
    public ContextModel? Context;

    [JsonProperty("funnel")]
    public FunnelModel? Funnel;

    [JsonProperty("transaction")]
    public TransactionModel? Transaction;

    [JsonProperty("items")]
    public ItemsModel? Items;

    [JsonProperty("ad_infos")]
    public AdInfoModel? AdInfos;

    [JsonProperty("game_economy")]
    public GameEconomyModel? GameEconomy;
}

/// <summary>Where it happened.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class ContextModel
{
    [JsonProperty("context_id")]
    public string? ContextId;

    [JsonProperty("context_type")]
    public string? ContextType;

    [JsonProperty("context_name")]
    public string? ContextName;

    [JsonProperty("action_type")]
    public string? ActionType;
}

/// <summary>A step on the player's way.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class FunnelModel
{
    [JsonProperty("step_name")]
    public string? StepName;

    [JsonProperty("custom")]
    public string? Custom;
}

/// <summary>What was paid.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TransactionModel
{
    [JsonProperty("transaction_type")]
    public string? TransactionType;

    [JsonProperty("transaction_id")]
    public string? TransactionId;

    /// <summary>
    /// A float cannot be null, so both prices are written even when unset: a new TransactionModel
    /// with no texts still gives usd_price and local_price, each 0.0.
    /// </summary>
    [JsonProperty("usd_price")]
    public float UsdPrice;

    [JsonProperty("local_price")]
    public float LocalPrice;

    [JsonProperty("local_currency_code")]
    public string? LocalCurrencyCode;
}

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
    /// Written in every ad section, 0 included, because null handling does not touch a plain
    /// number. An ad that earned nothing therefore reports 0.0 and does not lose the key.
    /// </summary>
    [JsonProperty("ad_revenue")]
    public float AdRevenue;
}

/// <summary>Currency gained or spent.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class GameEconomyModel
{
    [JsonProperty("category")]
    public string? Category;

    [JsonProperty("reason")]
    public string? Reason;

    /// <summary>
    /// A text, not an object: JSON placed here travels as an escaped string inside the event.
    /// </summary>
    [JsonProperty("gain_currency")]
    public string? GainCurrency;

    [JsonProperty("spend_currency")]
    public string? SpendCurrency;
}
