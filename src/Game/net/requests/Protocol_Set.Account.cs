namespace kwb.Common;

// The account, the profile and the inbox.
public partial class Protocol_Set
{
    public static void CallLoginEmailConnect(
        string email,
        string password,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("login", new { email, password }).WithoutToken().Send(success, fail);

    public static void CallLoginGuestConnect(string userId, Action<LoginDataResponse>? success, Action? fail = null) =>
        Post(
                "login_guest",
                new
                {
                    userId,
                    password = ProtocolSettings.Load().guestPassword,
                    version = AppInfo.Version,
                }
            )
            .WithoutToken()
            .Send(success, fail);

    public static void LinkGuest(
        string token,
        string email,
        string password,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("linkGuest", new { email, password }).WithToken(token).Waiting().Send(success, fail);

    public static void Protocol_Register_Request(
        string email,
        string password,
        string first_name,
        string last_name,
        Action<RegisterDataResponse>? success,
        Action? fail = null
    ) =>
        Post(
                "register",
                new
                {
                    email,
                    password,
                    first_name,
                    last_name,
                }
            )
            .WithoutToken()
            .Waiting()
            .Send(success, fail);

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

    public static void Protocol_UpdateTutorialStep_Request(
        LoginData loginData,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("tutorial_step", ChoicesOf(loginData)).WithToken(loginData.token).Send(success, fail);

    /// <summary>All that the server takes from a profile. With many items, the rest is more than a request may hold.</summary>
    private static object ChoicesOf(LoginData profile) =>
        new
        {
            data_stage = new { id_stage_select = profile.dataStage?.idStageSelect },
            tutorial_step = profile.tutorialStep,
        };

    public static void Protocol_PublicProfile_Request(
        string userId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("publicProfile", new { userId }).WithoutToken().Send(success, fail);

    public static void Protocol_PostABTestSegment_Request(
        string segmentId,
        Action<GameSegmentResponse>? success,
        Action? fail = null
    ) => Post("ab_segment", new { ab_test_segment = segmentId, game_version = AppInfo.Version }).Send(success, fail);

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

    public static void Protocol_UploadAvatar_Request(byte[] png) =>
        Instance.CallPostUploadImageByHttpClient(
            Post("avatar").Url,
            GameDataManager.LoginData.token,
            png,
            Instance.Protocol_UploadAvatar_Response,
            isLoading: true
        );

    private void Protocol_UploadAvatar_Response(HttpCall call)
    {
        RemoveConnectRequset(call);
        if (call.Succeeded)
            Log.Info(call.Answer!.Text);
        else
            WarnOf(call);
    }
}
