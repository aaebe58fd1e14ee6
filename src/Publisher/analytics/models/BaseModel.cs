using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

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
