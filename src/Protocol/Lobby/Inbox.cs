namespace kwb.Data;

/// <summary>The answer to GET /inbox.</summary>
public class InAppMessageRespone : CamelEnvelope<List<MessageData>>;

/// <summary>One letter and what comes with it.</summary>
public class MessageData
{
    public required string id;
    public required string userId;
    public MessageStatus status;
    public required string title;
    public required string message;
    public long expiryTime;
    public required List<BaseRewardData> listReward;
}

/// <summary>Whether a letter's gifts were taken.</summary>
public enum MessageStatus
{
    CanClaim = 0,
    Claimed = 3,
}

/// <summary>The answer to /inbox/{id}.</summary>
public class ClaimRewardMessageRespone : CamelEnvelope<ClaimRewardMessage>;

/// <summary>What a letter granted.</summary>
public class ClaimRewardMessage
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> itemList;

    [JsonProperty("inbox_user")]
    public required MessageData messageData;
    public LoginData? user;
}
