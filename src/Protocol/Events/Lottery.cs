namespace kwb.Data;

/// <summary>The lottery's cards and its line prizes.</summary>
public class LiveOpsLotteryData
{
    [JsonProperty("tile_item")]
    public required List<LiveOpsLotteryItemData> CardItem;

    [JsonProperty("reward_item")]
    public required List<LiveOpsLotteryItemData> RewardItem;
}

/// <summary>One card or line prize.</summary>
public class LiveOpsLotteryItemData
{
    [JsonProperty("tier")]
    public required string Tier;

    [JsonProperty("status")]
    public int Status;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> ItemList;
    public int x;
    public int y;
}

/// <summary>The answer to /event_lottery/{id}.</summary>
public class LotteryFlipCardDataResponse : CamelEnvelope<LotteryFlipCardData>;

/// <summary>The card that was flipped and the lines it completed.</summary>
public class LotteryFlipCardData
{
    [JsonProperty("total_reward_item")]
    public int TotalRewardItem;

    [JsonProperty("current_open_time")]
    public int TotalOpenItem;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> RewardItem;

    [JsonProperty("tile_item_random")]
    public LiveOpsLotteryItemData? OpenItem;

    [JsonProperty("current_reward_item")]
    public required List<LiveOpsLotteryItemData> RewardLine;

    [JsonProperty("live_ops_event")]
    public LiveOpsData? LiveOpsEventGeneral;
    public LoginData? user;
}

/// <summary>The answer to /buy_ticket/{id}.</summary>
public class BuyTicketDataResponse : SnakeEnvelope<BuyTicketData>;

/// <summary>The tickets that were bought.</summary>
public class BuyTicketData
{
    [JsonProperty("item_list")]
    public required List<BaseRewardData> RewardItem;

    [JsonProperty("live_ops_event")]
    public required LiveOpsData LiveOpsEventGeneral;
    public LoginData? user;
}
