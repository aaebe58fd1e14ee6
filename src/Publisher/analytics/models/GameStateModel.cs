using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

/// <summary>The player's progress. The start time is in Unix milliseconds; the growth stat is a JSON text.</summary>
public sealed class GameStateModel
{
    [JsonProperty("level")]
    public int Level;

    [JsonProperty("exp")]
    public long Exp;

    [JsonProperty("session_start_ts")]
    public long SessionStartTimestamp;

    [JsonProperty("growth_stat")]
    public string GrowthStat = "{}";
}
