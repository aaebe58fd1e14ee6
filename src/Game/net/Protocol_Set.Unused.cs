/*
 * Adds further game-server calls to Protocol_Set: logins, friends, offers, stage ends, equipment,
 * buildings and an avatar upload. All but the upload are thin static builders, which pick a verb
 * and a path, attach a body and perhaps a token, and end in Send with the caller's success and
 * fail actions. The upload instead puts together a multipart HttpCall by hand and passes it to
 * Dispatch, so it shares the offline queue and listConnect with the class's other senders. Its
 * outcome goes to a handler of its own, which only writes to the log.
 */
using System.Text;

namespace kwb.Common;

public partial class Protocol_Set
{
    /// <summary>
    /// Stands in three places that must agree: the line that opens the part, the line that closes
    /// the body, and the Content-Type header. It must not occur within the picture's bytes, since a
    /// reader would take the part to end there.
    /// </summary>
    private const string UploadBoundary = "duskmere-picture-7f3a9c1e5b";

    /// <summary>
    /// Position is what ties a key to a tile: Protocol_UpdateEquipedSlot_Request zips this list
    /// with the tiles, so a reordering here would send items under the wrong slots. Zip stops at
    /// the shorter side, so with six tiles only "weapon" to "shoes" are sent. A tile without an
    /// item still sends its key, with an empty id: an empty third tile gives "necklace": "".
    /// </summary>
    private static readonly string[] SlotKeys =
    [
        "weapon",
        "armor",
        "necklace",
        "belt",
        "gloves",
        "shoes",
        "addon_tower_1",
        "addon_tower_2",
        "addon_tower_3",
        "addon_dojo_1",
        "addon_dojo_2",
        "addon_dojo_3",
    ];

    /// <summary>
    /// The parameter isLoading hides the field of that name, which stays as it was, whereas
    /// CallPostByHttpClient raises it. Here the flag only decides whether Dispatch notes the call
    /// in listConnect.
    /// </summary>
    public void CallPostUploadImageByHttpClient(
        string url,
        string? token,
        byte[] png,
        Action<HttpCall> completion,
        bool isLoading,
        string? hash = null
    )
    {
        // Multipart needs CRLF line ends, two dashes before the boundary, and an empty line
        // between the part's headers and its content. Without that last pair of line ends the
        // picture's first bytes would be read as headers.
        var head =
            $"--{UploadBoundary}\r\nContent-Disposition: form-data; name=\"picture\"; filename=\"picture.png\"\r\nContent-Type: image/png\r\n\r\n";
        // Joined as bytes, because a PNG would not survive a passage through text. The tail begins
        // with a line end that belongs to the boundary, not to the picture, and its two final
        // dashes mark the end of the whole body.
        var call = new HttpCall(HttpMethod.Post, url, completion)
        {
            Body =
            [
                .. Encoding.UTF8.GetBytes(head),
                .. png,
                .. Encoding.UTF8.GetBytes($"\r\n--{UploadBoundary}--\r\n"),
            ],
        };
        // The header is set even without a token, then with empty text; WithToken leaves it out in
        // that case.
        call.SetHeader("x-access-token", token ?? "");
        // The header names the boundary without the leading dashes that the body's lines have. As
        // showsWaitScreen keeps its default of false, Dispatch does not bring up the loading
        // panel.
        Dispatch(WithContentHeaders(call, hash, $"multipart/form-data; boundary={UploadBoundary}"), isLoading);
    }

    public static void Protocol_GetStarterPack2_Request(
        Action<StarterPackDataResponse>? success,
        Action? fail = null
    ) => Get("blue_revolver").Send(success, fail);

    public static void Protocol_ClaimStarterPack2_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("blue_revolver").Waiting().Send(success, fail);

    public static void Protocol_GrowthFunds_Request(
        Action<GrowthFundsDataUserResponse>? success,
        Action? fail = null
    ) => Get("growth_funds").Send(success, fail);

    public static void Protocol_GetGameVersion_Request(Action<GameVersionDataResponse>? success, Action? fail = null) =>
        Get($"game_version/{AppInfo.Version}").WithoutToken().Send(success, fail);

    public static void Protocol_GetGameConfigs_Request(
        GameVersionData data,
        Action<GameConfigsDataResponse>? success,
        Action? fail = null
    ) => Post("game_configs", data).WithoutToken().Waiting().Send(success, fail);

    public static void Protocol_ClaimUndoubtedlyNeed_Request<T>(Action<T>? success, Action? fail = null)
        where T : class => Grant("undoubtedly_need").Waiting().Send(success, fail);

    public static void Protocol_EndMainStage_Request(
        int data,
        float timeSurvivor,
        IReadOnlyList<int> pickUp,
        int gold,
        string session,
        int game_result,
        Action<EndGamePlayDataResponse>? success,
        Action? fail = null
    ) => Post("end_main_stage", StageSummary(data, timeSurvivor, pickUp, gold, game_result)).Send(success, fail);

    public static void Protocol_GetDataRewardStage_Request(
        Action<RewardStageDataRespond>? success,
        Action? fail = null
    ) => Get("reward_stage").Send(success, fail);

    public static void Protocol_GetFriendsId_Request(
        string token,
        Action<FriendIdData>? success,
        Action? fail = null
    ) => Get("friends/all").WithToken(token).Send(success, fail);

    public static void Protocol_GetFriendsInfo_Request(
        string token,
        Action<FriendDataResponse>? success,
        Action? fail = null
    ) => Get("friends/allinfo").WithToken(token).Send(success, fail);

    /// <summary>
    /// The ids travel in the body of a GET, not in its path. The overload without ids asks a
    /// different path.
    /// </summary>
    public static void Protocol_GetFriendsInfo_Request(
        string token,
        string[] friendIds,
        Action<FriendDataResponse>? success,
        Action? fail = null
    ) => Get("friends/info", new FriendBodyData { friendIds = friendIds }).WithToken(token).Send(success, fail);

    public static void Protocol_GetFriendsRequests_Request(
        string token,
        Action<FriendDataResponse>? success,
        Action? fail = null
    ) => Get("friends/requests").WithToken(token).Send(success, fail);

    public static void Protocol_GetPendingRequests_Request(
        string token,
        Action<FriendDataResponse>? success,
        Action? fail = null
    ) => Get("friends/pending").WithToken(token).Send(success, fail);

    /// <summary>
    /// Sending, accepting and deleting a request share one path, and the verb alone tells them
    /// apart: POST, PUT and DELETE. The parameter's name also becomes the property's name in the
    /// body, so renaming it changes what is sent.
    /// </summary>
    public static void Protocol_SendFriendRequest_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("friends/requests", new { friendId }).WithToken(token).Send(success, fail);

    public static void Protocol_AcceptFriendRequest_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Put("friends/requests", new { friendId }).WithToken(token).Send(success, fail);

    public static void Protocol_DeleteFriendRequest_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Delete("friends/requests", new { friendId }).WithToken(token).Send(success, fail);

    public static void Protocol_DeleteFriend_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Delete("friends/delete", new { friendId }).WithToken(token).Send(success, fail);

    public static void Protocol_BlockUser_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("friends/block", new { friendId }).WithToken(token).Waiting().Send(success, fail);

    public static void CallLoginEmailConnect(
        string email,
        string password,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("login", new { email, password }).WithoutToken().Send(success, fail);

    /// <summary>
    /// The caller gives only the user id; the password comes from ProtocolSettings, loaded anew on
    /// each call.
    /// </summary>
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

    /// <summary>
    /// The token comes from the same LoginData as the body, so both belong to one player even if
    /// GameDataManager holds another.
    /// </summary>
    public static void Protocol_UpdateTutorialStep_Request(
        LoginData loginData,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("tutorial_step", ChoicesOf(loginData)).WithToken(loginData.token).Send(success, fail);

    public static void Protocol_PublicProfile_Request(
        string userId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("publicProfile", new { userId }).WithoutToken().Send(success, fail);

    /// <summary>
    /// The body's property names are written out here, so the parameter can be renamed without
    /// changing the request.
    /// </summary>
    public static void Protocol_PostABTestSegment_Request(
        string segmentId,
        Action<GameSegmentResponse>? success,
        Action? fail = null
    ) => Post("ab_segment", new { ab_test_segment = segmentId, game_version = AppInfo.Version }).Send(success, fail);

    /// <summary>
    /// Post serves only to work out the address; that Request is never sent, as the picture goes
    /// out as raw bytes through the multipart sender.
    /// </summary>
    public static void Protocol_UploadAvatar_Request(byte[] png) =>
        Instance.CallPostUploadImageByHttpClient(
            Post("avatar").Url,
            GameDataManager.LoginData.token,
            png,
            Instance.Protocol_UploadAvatar_Response,
            isLoading: true
        );

    /// <summary>
    /// Bypasses Accept, so an answer here updates no balances, brings up no force-quit popup and
    /// renews no session.
    /// </summary>
    private void Protocol_UploadAvatar_Response(HttpCall call)
    {
        // Undoes the entry that Dispatch made in listConnect. A call that had waited in the queue
        // was never entered, and removing it then does nothing.
        RemoveConnectRequset(call);
        if (call.Succeeded)
            Log.Info(call.Answer!.Text);
        else
            WarnOf(call);
    }

    private static Request Put(string path, object? body) => new(HttpMethod.Put, path, body);

    private static Request Delete(string path, object? body) => new(HttpMethod.Delete, path, body);

    /// <summary>Takes one tile for each <see cref="EquipmentEquipSlot"/>, in order.</summary>
    public static void Protocol_UpdateEquipedSlot_Request(
        IEnumerable<IItemTile> equiped,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) =>
        Post(
                "equip_by_slot",
                SlotKeys.Zip(equiped).ToDictionary(slot => slot.First, slot => slot.Second.Item?.dataId ?? "")
            )
            .Send(success, fail);

    public static void Protocol_TierUpBuilding_Request(
        string dataId,
        Action<MergeSuccessDataResponse>? success,
        Action? fail = null
    ) => Post("tier_up_building", new { id = dataId }).Waiting().Send(success, fail);

    /// <summary>
    /// The id is sent twice: in the path, passed through Segment, and unchanged in the body.
    /// </summary>
    public static void Protocol_LevelUpEvoTalent_Request(
        string dataId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Patch($"evolve/updateKeyEvolve/{Segment(dataId)}", new { id = dataId }).Send(success, fail);
}
