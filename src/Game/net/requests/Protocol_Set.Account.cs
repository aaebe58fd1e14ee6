namespace kwb.Common;

// The account, the profile and the inbox.
public partial class Protocol_Set
{
    public static void Protocol_GetProfile_Request(
        string token,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Get("profile").WithToken(token).Waiting().Send(success, fail);

    /// <summary>Sends the player's choices, and brings the whole profile.</summary>
    public static void Protocol_UpdateProfile_Request(
        LoginData loginData,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("profile", ChoicesOf(loginData)).WithToken(loginData.token).Send(success, fail);

    /// <summary>All that the server takes from a profile. With many items, the rest is more than a request may hold.</summary>
    private static object ChoicesOf(LoginData profile) =>
        new
        {
            data_stage = new { id_stage_select = profile.dataStage?.idStageSelect },
            tutorial_step = profile.tutorialStep,
        };

    public static void Protocol_SetFeatureListStatus(string featureName, GameFeatureStatus status) =>
        Post("feature_list", new { feature_name = featureName, status }).Send<FeatureListData>(null, null);

    public static void Protocol_Get_In_App_Message(Action<InAppMessageRespone>? success, Action? fail = null) =>
        Get("inbox").Send(success, fail);

    public static void Protocol_Claim_Reward_Message(
        string id,
        Action<ClaimRewardMessageRespone>? success,
        Action? fail = null
    ) => Post($"inbox/{Segment(id)}").Send(success, fail);

    public static void Protocol_SetAdsShow(TypeAds kind, Action<AdsCountRespond>? success, Action? fail = null) =>
        Post("ad/show", new { adType = kind.ToString() }).Send(success, fail);
}
