/*
 * Holds one token under the JSON names it is stored with, and can copy itself into a derived type.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Core.Models;

/// <summary>An OAuth token as it is stored.</summary>
public class UlmoAuthInfo
{
    [JsonProperty("tokenType")]
    public string? TokenType { get; set; }

    [JsonProperty("accessToken")]
    public string? AccessToken { get; set; }

    /// <summary>Unix seconds.</summary>
    [JsonProperty("expiresAtSec")]
    public long ExpiresAtSec { get; set; }

    [JsonProperty("refreshToken")]
    public string? RefreshToken { get; set; }

    /// <summary>
    /// Whatever T adds keeps its defaults. A property added to this class must be added here too,
    /// or the copy loses it.
    /// </summary>
    internal T CopyAs<T>()
        where T : UlmoAuthInfo, new() =>
        new()
        {
            TokenType = TokenType,
            AccessToken = AccessToken,
            ExpiresAtSec = ExpiresAtSec,
            RefreshToken = RefreshToken,
        };
}
