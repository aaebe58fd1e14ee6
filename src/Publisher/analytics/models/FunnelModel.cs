using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>A step on the player's way.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class FunnelModel
{
    [JsonProperty("step_name")]
    public string? StepName;

    [JsonProperty("custom")]
    public string? Custom;
}
