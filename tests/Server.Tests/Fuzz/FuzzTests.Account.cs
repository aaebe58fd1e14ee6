/*
 * Supplies well-formed requests for the login, data file, profile and other account routes. The
 * Fuzzes attribute names the routes that a method serves; Sound takes the body first and then the
 * values for the placeholders in the path, in their order.
 */
namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("game_version/{version}", "game_md5/{version}")]
    private static Sound Gate() => new("{}", "1.0.0");

    [Fuzzes("game_config/{name}/{version}")]
    private static Sound DataFile() => new("{}", "stage", "1.0.0");

    /// <summary>
    /// Covers both ways to a token: a new guest grant, or a refresh with the token from the grant
    /// already held.
    /// </summary>
    [Fuzzes("/oauth/token")]
    private Sound GuestToken() =>
        new(
            mutator.OneIn(2)
                ? """{"grantType":"authorization_code","idType":"GUEST","deviceId":"fuzzer"}"""
                : $$"""{"grantType":"refresh_token","refreshToken":"{{grant["refreshToken"]}}"}"""
        );

    [Fuzzes("/events")]
    private static Sound Analytics() => new("""[{"name":"open"}]""");

    [Fuzzes("login_ulmo")]
    private Sound Login() => new($$"""{"ulmoToken":"{{grant["accessToken"]}}","version":"1.0.0"}""");

    [Fuzzes("profile", "tutorial_step")]
    private Sound Profile() =>
        new($$"""{"data_stage":{"id_stage_select":{{SomeStage()}}},"tutorial_step":1,"seq_id":1}""");

    [Fuzzes("feature_list")]
    private static Sound FeatureShown() => new("""{"feature_name":"UNLOCK_SHOP","status":2}""");

    [Fuzzes("ad/show")]
    private static Sound AdShown() => new("""{"adType":1}""");

    /// <summary>
    /// Asks for the level right after the player's present one, read afresh on each call because
    /// earlier requests may have raised it.
    /// </summary>
    [Fuzzes("evolve/updateEvolve/{talent}")]
    private Sound Talent() => new("{}", Server.ReadPlayer().TalentLevel + 1);
}
