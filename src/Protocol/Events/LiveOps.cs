/*
 * Carries a live-ops season from server to client: LiveOpsDataResponse wraps one LiveOpsData,
 * which gathers the sign-in track, lottery, missions, exchange and shop. The answers to claims and
 * ticket purchases hold a LiveOpsData as well, so the same record also brings the state after an
 * action. The records have no logic of their own; WireJson reads them and fills a missing
 * non-nullable list or record with an empty one. What is declared nullable stays null, so readers
 * must check it.
 */
namespace kwb.Data;

/// <summary>The answer to /live_ops.</summary>
public class LiveOpsDataResponse : CamelEnvelope<LiveOpsData?>
{
    /// <summary>
    /// Stands beside data, not inside it, so it can be read even when data is null. Missing or null
    /// on the wire, it stays null rather than 0.
    /// </summary>
    [JsonProperty("next_event_start_value")]
    public long? eventStart;

    [JsonProperty("event_end_value")]
    public long? eventEnd;

    [JsonProperty("total_reward_item")]
    public int TotalRewardItem;

    [JsonProperty("current_open_time")]
    public int CurrentOpenItem;
}

/// <summary>The running live-ops event and the player's state in it.</summary>
public class LiveOpsData
{
    /// <summary>
    /// For a season in EventLiveOpsType this is the member's number: 3000005 is Lottery. It is 0,
    /// which no member has, in the blank record that WireJson makes when a claim's answer lacks
    /// live_ops_event.
    /// </summary>
    [JsonProperty("event_id")]
    public int EventId;

    [JsonProperty("event_start")]
    public int EventStart;

    [JsonProperty("event_start_value")]
    public long EventStartValue;

    [JsonProperty("event_expiry")]
    public int EventExpiry;

    [JsonProperty("event_expiry_value")]
    public int EventExpiryValue;

    [JsonProperty("event_start_condition")]
    public int EventStartCondition;

    [JsonProperty("event_special_condition")]
    public int EventSpecialCondition;

    [JsonProperty("event_start_condition_value")]
    public int EventStartConditionValue;

    [JsonProperty("event_exchange_time")]
    public int EventExchangeTime;

    [JsonProperty("event_token")]
    public int EventToken;

    [JsonProperty("event_ticket")]
    public int EventTicket;

    [JsonProperty("event_sign_in")]
    public LiveOpsSignInData? LiveOpsSignIn;

    [JsonProperty("event_lottery")]
    public LiveOpsLotteryData? LiveOpsLotteryData;

    [JsonProperty("event_mission")]
    public required List<LiveOpsMissionData> LiveOpsMission;

    [JsonProperty("event_exchange")]
    public required List<LiveOpsExchangeItemData> LiveOpsExchange;

    [JsonProperty("event_shop")]
    public required List<LiveOpsShopData> LiveOpsShop;
}

/// <summary>The sign-in track and its paid pass.</summary>
public class LiveOpsSignInData
{
    [JsonProperty("pack_id")]
    public int PackId;

    [JsonProperty("iap_id")]
    public string? IapID;

    [JsonProperty("pack_name")]
    public string? PackName;

    [JsonProperty("price")]
    public required PriceData Price;

    [JsonProperty("mega_reward")]
    public bool MegaReward;

    [JsonProperty("current_value")]
    public int CurrentValue;

    /// <summary>The steps that can still be opened by coming every day.</summary>
    [JsonProperty("days_in_reach")]
    public int DaysInReach;

    [JsonProperty("tabs")]
    public required List<LiveOpsTabData> Tabs;
}

/// <summary>One step of the sign-in track.</summary>
public class LiveOpsTabData
{
    /// <summary>
    /// A number, as in MissionLiveOpsRequestBody, whose constructor takes the tab before the task;
    /// LiveOpsShopData.TabName is a text.
    /// </summary>
    [JsonProperty("tab_name")]
    public int TabName;

    /// <summary>
    /// Null when the step comes without conditions, unlike a mission's, which WireJson replaces by
    /// a blank one with an empty goal list.
    /// </summary>
    [JsonProperty("conditions")]
    public LiveOpsCondition? Conditions;

    [JsonProperty("tasks")]
    public required List<LiveOpsTaskData> Task;
}

/// <summary>One reward of a sign-in step.</summary>
public class LiveOpsTaskData
{
    [JsonProperty("task_name")]
    public int TaskName;

    [JsonProperty("status")]
    public int Status;

    [JsonProperty("condition_reward")]
    public bool ConditionReward;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>One mission of the event.</summary>
public class LiveOpsMissionData
{
    [JsonProperty("task_name")]
    public required string TaskName;

    /// <summary>
    /// Filled from go_now, whereas the sign-in step's field of the same name is filled from
    /// tab_name.
    /// </summary>
    [JsonProperty("go_now")]
    public int TabName;

    [JsonProperty("conditions")]
    public required LiveOpsCondition Conditions;
}

/// <summary>What a mission counts, and its goals.</summary>
public class LiveOpsCondition
{
    [JsonProperty("condition_type")]
    public int ConditionType;

    /// <summary>
    /// One count is shared by the goals in ConditionMissions: with goals of 5 and 10, a value of 7
    /// is stored once, here.
    /// </summary>
    [JsonProperty("current_value")]
    public int CurrentValue;

    [JsonProperty("condition_mission")]
    public required List<LiveOpsConditionMission> ConditionMissions;
}

/// <summary>One goal of a mission and its reward.</summary>
public class LiveOpsConditionMission
{
    [JsonProperty("condition_value")]
    public int ConditionValue;

    [JsonProperty("task_name")]
    public int TaskName;

    /// <summary>
    /// A plain int, so comparing it with a TaskStatus needs a cast.
    /// </summary>
    [JsonProperty("status")]
    public int Status;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>Something that event tokens buy.</summary>
public class LiveOpsExchangeItemData
{
    /// <summary>
    /// ExchangeLiveOpsRequestBody carries a number under this same wire name.
    /// </summary>
    [JsonProperty("exchange_id")]
    public int ExchangeId;

    [JsonProperty("exchange_chance")]
    public int ExchangeChance;

    [JsonProperty("max_exchange_chance")]
    public int MaxExchangeChance;

    [JsonProperty("token_cost")]
    public int TokenCost;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>One pack of the event shop.</summary>
public class LiveOpsShopData
{
    [JsonProperty("tab_name")]
    public required string TabName;

    [JsonProperty("event_pack_id")]
    public int PackId;

    [JsonProperty("event_pack_price")]
    public required PriceData PackPrice;

    [JsonProperty("tab_type")]
    public int TabType;

    [JsonProperty("event_pack_discount_value")]
    public int PackDiscountValue;

    [JsonProperty("event_pack_purchase_chance")]
    public int PackPurchaseChance;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> Items;
}

/// <summary>The settings common to all events; there are none.</summary>
public class LiveOpsGeneralData;
