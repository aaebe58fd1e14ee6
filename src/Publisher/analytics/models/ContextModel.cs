/*
 * Json.NET writes these fields under the snake_case keys given on them; one left null is dropped
 * from the JSON, not written as null.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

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
