/*
 * Sets no null handling of its own, so under Json.NET's defaults an unset field is written as
 * null.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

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
