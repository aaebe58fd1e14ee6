/*
 * Pairs the payment's texts, which are left out while null, with two prices that are always
 * written.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>What was paid.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class TransactionModel
{
    [JsonProperty("transaction_type")]
    public string? TransactionType;

    [JsonProperty("transaction_id")]
    public string? TransactionId;

    /// <summary>
    /// A float cannot be null, so an unset price is sent as 0.
    /// </summary>
    [JsonProperty("usd_price")]
    public float UsdPrice;

    [JsonProperty("local_price")]
    public float LocalPrice;

    [JsonProperty("local_currency_code")]
    public string? LocalCurrencyCode;
}
