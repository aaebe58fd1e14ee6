/*
 * Reads and changes the friends list, friend requests and blocks. Each call takes the token from
 * its caller and sets it with WithToken, where most other groups of requests leave that out. One
 * address, friends/requests, serves four purposes, told apart by the verb: GET lists, POST sends,
 * PUT accepts and DELETE removes a request. Changes answer with a LoginDataResponse and reads with
 * friend data.
 */
namespace kwb.Common;

// Friends and friend requests.
public partial class Protocol_Set
{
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
    /// This overload asks for the given ids alone, at friends/info, while the one without ids asks
    /// friends/allinfo. The ids are wrapped in FriendBodyData and not sent as a bare array.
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

    /// <summary>
    /// Has the same response type as friends/requests, so a mix-up of the two lists would show up
    /// only in the data.
    /// </summary>
    public static void Protocol_GetPendingRequests_Request(
        string token,
        Action<FriendDataResponse>? success,
        Action? fail = null
    ) => Get("friends/pending").WithToken(token).Send(success, fail);

    public static void Protocol_SendFriendRequest_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("friends/requests", new { friendId }).WithToken(token).Send(success, fail);

    /// <summary>
    /// Differs from sending a request in the verb alone; with POST it would ask for a new friend
    /// request instead.
    /// </summary>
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

    /// <summary>
    /// Ends a friendship, at its own address; a request not yet accepted is removed through
    /// friends/requests.
    /// </summary>
    public static void Protocol_DeleteFriend_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Delete("friends/delete", new { friendId }).WithToken(token).Send(success, fail);

    /// <summary>
    /// The one call of this group that goes through Waiting.
    /// </summary>
    public static void Protocol_BlockUser_Request(
        string token,
        string friendId,
        Action<LoginDataResponse>? success,
        Action? fail = null
    ) => Post("friends/block", new { friendId }).WithToken(token).Waiting().Send(success, fail);
}
