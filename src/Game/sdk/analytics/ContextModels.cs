using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

// What every event says about the player. The game owns and changes these; each event reads them anew.

/// <summary>Who plays, and in which run of the app.</summary>
public sealed class BaseModel
{
    [JsonProperty("user_id")]
    public string? UserId;

    [JsonProperty("session_id")]
    public string? SessionId;

    [JsonProperty("config_version")]
    public string? ConfigVersion;
}

/// <summary>The player's name and attribution provider.</summary>
public sealed class UserStateModel
{
    [JsonProperty("mmp_name")]
    public string? MMPName;

    [JsonProperty("mmp_id")]
    public string? MMPID;

    [JsonProperty("user_name")]
    public string? UserName;
}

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

/// <summary>The player's balances, as any value that can be written as JSON.</summary>
public sealed class CurrencyModel
{
    public object source = new Dictionary<string, object>();

    public string Currency => JsonConvert.SerializeObject(source);
}

/// <summary>The three models as they travel.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class UserPropertiesModel
{
    [JsonProperty("user_state")]
    public UserStateModel? UserState;

    [JsonProperty("game_state")]
    public GameStateModel? GameState;

    [JsonProperty("currency")]
    public string? Currency;
}
