namespace Duskmere.Server;

/// <summary>
/// The reads that the lobby makes of features that offer nothing yet. Each tells the truth: there is nothing. When a
/// feature opens, its read moves to the file of its own endpoints.
/// </summary>
internal static class ClosedFeatureEndpoints
{
    [Get("first-iap"), Get("inbox")]
    private static object NoneListed(PlayerCall call) => new { errorCode = 0, data = Array.Empty<object>() };

    [Get("starter_pack"), Get("new_starter_pack"), Get("blue_revolver"), Get("undoubtedly_need"), Get("survivor_pack")]
    [Get("purple_gauntlet"), Get("out_of_gold"), Get("need_more_upgrade")]
    [Get("kick_start_299"), Get("kick_start_499"), Get("kick_start_shop"), Post("campaign")]
    [Get("equipment_quality_up"), Get("adventure"), Get("combat_care")]
    private static object NoOffers(PlayerCall call) => new { error_code = 0, data = Array.Empty<object>() };

    [Get("live_ops")]
    private static LiveOpsDataResponse LiveOps(PlayerCall call) => new();
}
