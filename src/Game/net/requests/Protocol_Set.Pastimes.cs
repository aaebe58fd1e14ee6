/*
 * Builds the server requests for shovel energy, the hidden-treasure board and offline earnings. A
 * method only picks verb, path and body; Send then passes the callbacks to the shared response
 * handler, and nothing here keeps an answer. The shovel and board reads take their token from the
 * caller, while the others use the token that the login data holds at the moment the request is
 * built.
 */
namespace kwb.Common;

// The dig board and the patrol.
public partial class Protocol_Set
{
    /// <summary>
    /// The given token replaces the profile's one for this call; a null would go out as a null
    /// header value and not fall back to the profile.
    /// </summary>
    public static void Protocol_GetShovelData_Request(
        string token,
        Action<ShovelDataRespone>? success,
        Action? fail = null
    ) => Get("shovel_energy").WithToken(token).Send(success, fail);

    public static void Protocol_BuySHovel(Action<BuyingShovel>? success, Action? fail = null) =>
        Post("buy_shovel_energy_ads").Waiting().Send(success, fail);

    public static void Protocol_GetBoardData_Request(
        string token,
        Action<FarmDataRespone>? success,
        Action? fail = null
    ) => Get("hidden_treasure_board").WithToken(token).Send(success, fail);

    /// <summary>
    /// Shares path and answer type with Protocol_GetBoardData_Request, so only the verb and the
    /// body tell this write from that read.
    /// </summary>
    public static void Protocol_SetSUMBoard(Sumboard board, Action<FarmDataRespone>? success, Action? fail = null) =>
        Post("hidden_treasure_board", board).Waiting().Send(success, fail);

    public static void Protocol_PostEndBoard_Request(
        RewardEnd rewards,
        Action<DataEndGameRespone>? success,
        Action? fail = null
    ) => Post("end_hidden_treasure", rewards).Send(success, fail);

    public static void Protocol_PostClaimCell(
        RewardCell rewards,
        Action<DataCellClaimGameRespone>? success,
        Action? fail = null
    ) => Post("claim_hidden_treasure_cell", rewards).Send(success, fail);

    /// <summary>The check value that a dig-board claim carries as its "md5".</summary>
    public static string DigBoardTag(IEnumerable<FakeBaseReward2> rewards) =>
        DigGrid.TagOf(rewards, ProtocolSettings.Load().digBoardWord);

    public static void Protocol_GetPatrol_Request(Action<DataPatrolResponse>? success, Action? fail = null) =>
        Get("offlineEarning").Send(success, fail);

    /// <summary>
    /// The same path as the patrol read, sent without a body: the verb alone makes it a claim.
    /// </summary>
    public static void Protocol_PostPatrol_Request(Action<DataRewardPatrolResponse>? success, Action? fail = null) =>
        Post("offlineEarning").Waiting().Send(success, fail);

    public static void Protocol_QuickPatrol_Request(Action<DataQuickPatrolResponse>? success, Action? fail = null) =>
        Get("quickOfflineEarning").Send(success, fail);

    /// <summary><paramref name="costType"/> is "Ads" or "Energy".</summary>
    public static void Protocol_PostQuickPatrol_Request(
        string costType,
        Action<DataRewardPatrolResponse>? success,
        Action? fail = null
    ) => Post("quickOfflineEarning", new { cost_type = costType }).Waiting().Send(success, fail);
}
