/*
 * Currency is text, not an object, so JSON placed in it travels as an escaped string inside the
 * outer JSON.
 */
using Newtonsoft.Json;

namespace UlmoSDK.Analytics;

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
