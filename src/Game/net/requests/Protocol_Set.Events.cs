/*
 * Sends the requests for missions and live-ops events. The events list and the task and milestone
 * claims name their own response handler in Send, and the two task claims use the one that keeps
 * the wait screen up. The live-ops calls put the event id into the address and anything else into
 * the body, and leave the handling of the answer to Send's default. The ids are ints, so they go
 * into the address without Segment, which string ids elsewhere in the class pass through.
 */
namespace kwb.Common;

// Missions and the live-ops events.
public partial class Protocol_Set
{
    /// <summary>
    /// The wait screen is off unless the caller asks for it, the reverse of Protocol_GetTurkey, so
    /// a refresh in the background stays unseen by default.
    /// </summary>
    public static void Protocol_GetEvent_Request(
        Action<EventsDataResponse>? success,
        Action? fail = null,
        bool isloading = false
    ) => Get("events").Waiting(isloading).Send(success, fail, Instance.Protocol_Data_ResponseAsync);

    /// <summary>Leaves the wait screen up for the caller to hide, as does the claim by ad.</summary>
    public static void Protocol_ClaimEventTask_Request(
        EventRequestData task,
        Action<EventsDataResponse>? success,
        Action? fail = null
    ) => Post("claim_event_task", task).Waiting().Send(success, fail, Instance.Protocol_Data_Response_KeepLoadingAsync);

    /// <summary>
    /// Does not call Waiting itself, yet uses the handler that keeps the wait screen up. A screen
    /// raised before this call therefore stays until the caller hides it, on success as part of the
    /// caller's own callback.
    /// </summary>
    public static void Protocol_AdsClaimEventTask_Request(
        EventRequestData task,
        Action<EventsDataResponse>? success,
        Action? fail = null
    ) => Post("claim_ads_event_task", task).Send(success, fail, Instance.Protocol_Data_Response_KeepLoadingAsync);

    /// <summary>
    /// Uses the same handler as Protocol_GetEvent_Request, so unlike the task claims it leaves no
    /// wait screen for the caller to hide.
    /// </summary>
    public static void Protocol_ClaimEventMilestone_Request(
        EventRequestData milestone,
        Action<EventsDataResponse>? success,
        Action? fail = null
    ) => Post("claim_event_milestone", milestone).Send(success, fail, Instance.Protocol_Data_ResponseAsync);

    public static void Protocol_GetLiveOpsData_Request(Action<LiveOpsDataResponse>? success, Action? fail = null) =>
        Get("live_ops").Send(success, fail);

    /// <summary>
    /// A POST although it is named as a read, so do not treat it as a request that can be repeated
    /// freely.
    /// </summary>
    public static void Protocol_GetTurkey(
        int eventId,
        Action<LiveOpsDataTurkeyRespone>? success,
        Action? fail = null,
        bool isloading = true
    ) => Post($"get_turkey/{eventId}").Waiting(isloading).Send(success, fail);

    public static void Protocol_SpinTurkey(
        int eventId,
        Action<LiveOpsDataSpinTurkeyRespone>? success,
        Action? fail = null
    ) => Post($"spin_turkey/{eventId}").Waiting().Send(success, fail);

    public static void Protocol_ClaimMileStoneTurkey(
        int eventId,
        MileStoneLiveOpsRequestBody body,
        Action<LiveOpsMileStoneClaim>? success,
        Action? fail = null
    ) => Post($"claim_turkey_milestone/{eventId}", body).Waiting().Send(success, fail);

    public static void Protocol_ClaimMissionLiveOps_Request(
        int eventId,
        MissionLiveOpsRequestBody body,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Post($"mission/{eventId}", body).Waiting().Send(success, fail);

    public static void Protocol_ClaimExchangeLiveOps_Request(
        int eventId,
        ExchangeLiveOpsRequestBody body,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Post($"exchange/{eventId}", body).Waiting().Send(success, fail);

    /// <summary>
    /// Shares its body type with the mission claim; only the address tells the server which of the
    /// two is meant.
    /// </summary>
    public static void Protocol_ClaimSignInLiveOps_Request(
        int eventId,
        MissionLiveOpsRequestBody body,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Post($"sign_in/{eventId}", body).Waiting().Send(success, fail);

    /// <summary>
    /// Goes through Grant, as the event shop does, and not through Post like the claims around it.
    /// </summary>
    public static void Protocol_BuyMegaLiveOps_Request(
        int eventId,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Grant($"sign_in_mega/{eventId}").Waiting().Send(success, fail);

    public static void Protocol_LiveOpsUnlockLogin_Request(
        int eventId,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Post($"unlock_sign_in/{eventId}").Waiting().Send(success, fail);

    /// <summary>
    /// The pack comes before the event, and both are ints, so swapped arguments would still
    /// compile. Pack 3 of event 7 goes to event_shop/7 with pack_id 3 in the body.
    /// </summary>
    public static void Protocol_LiveOpsShopIAP_Request(
        int packId,
        int eventId,
        Action<RewardMissionLiveOps>? success,
        Action? fail = null
    ) => Grant($"event_shop/{eventId}", new { pack_id = packId }).Waiting().Send(success, fail);

    public static void Protocol_FlipCardLottery_Request(
        int eventId,
        Action<LotteryFlipCardDataResponse>? success,
        Action? fail = null
    ) => Post($"event_lottery/{eventId}").Waiting().Send(success, fail);

    /// <summary>
    /// Here too the event id comes second: quantity 5 for event 7 goes to buy_ticket/7.
    /// </summary>
    public static void Protocol_BuyTicketLiveOps_Request(
        int quantity,
        int eventId,
        Action<BuyTicketDataResponse>? success,
        Action? fail = null
    ) => Post($"buy_ticket/{eventId}", new { quantity }).Waiting().Send(success, fail);
}
