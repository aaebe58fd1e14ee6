/*
 * Carries the reward events and the claims on them: EventsDataResponse answers the event list and
 * the claims alike, with events holding tabs, tabs holding tasks, and milestones shaped as tasks
 * too. EventRequestData names what is claimed. The records only store what WireJson reads;
 * TaskStatuses.Of can work out a TaskStatus from whether a thing is earned and claimed.
 */
using System.Diagnostics.CodeAnalysis;

namespace kwb.Data;

/// <summary>The answer to /events, /claim_event_task, /claim_ads_event_task and /claim_event_milestone.</summary>
public class EventsDataResponse : CamelEnvelope<Data>
{
    /// <summary>
    /// WireJson leaves a missing data null, hence the first check. Without a list this gives a new
    /// empty one at each call, so what is added to it is lost. WireJson.Write includes this
    /// property, WriteFields leaves it out.
    /// </summary>
    public List<EventData> EventDatas => data?.datas ?? [];
}

/// <summary>The reward events, and what a claim granted.</summary>
public class Data
{
    [JsonProperty("events")]
    public List<EventData>? datas;

    [JsonProperty("user")]
    public LoginData? userData;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> claimRewards;
}

/// <summary>One reward event: a set of missions, gifts or milestones.</summary>
public class EventData
{
    [JsonProperty("event_id")]
    public int eventId;

    [JsonProperty("event_type")]
    public EventType eventType;

    [JsonProperty("event_title")]
    public string? eventTitle;

    [JsonProperty("event_description")]
    public string? eventDescription;

    [JsonProperty("event_start_date")]
    public long eventStartDate;

    [JsonProperty("event_end_date")]
    public long eventEndDate;

    [JsonProperty("event_next_restart")]
    public long eventNextRestart;

    [JsonProperty("new_claimable")]
    public bool newClaimAble;

    [JsonProperty("status")]
    public EventStatus eventStatus;

    [JsonProperty("event_start_condition")]
    public int startCondition;

    [JsonProperty("event_start_condition_value")]
    public int startConditionValue;

    [JsonProperty("event_expiry_value")]
    public int expiryValue;

    /// <summary>
    /// A list of goals here, while LiveOpsData reads an int under the same wire name.
    /// </summary>
    [JsonProperty("event_special_condition")]
    public required List<ConditionData> specialCondition;

    [JsonProperty("event_special_condition_value")]
    public int specialConditionValue;

    [JsonProperty("task_point")]
    public int taskPoint;
    public required List<TaskData> milestone;
    public required List<TabData> tabs;

    [JsonProperty("_id")]
    public required string dataId;
}

/// <summary>One page of an event's tasks.</summary>
public class TabData
{
    [JsonProperty("_id")]
    public required string dataId;

    [JsonProperty("tab_name")]
    public string? taskName;
    public required List<ConditionData> conditions;
    public TaskStatus status;
    public required List<TaskData> tasks;
}

/// <summary>One task and its reward.</summary>
public class TaskData
{
    [JsonProperty("_id")]
    public required string dataId;

    [JsonProperty("task_name")]
    public required string taskName;
    public required List<ConditionData> conditions;
    public TaskStatus status;

    [JsonProperty("show_item_icon")]
    public bool isShowItemIcon;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> rewards;
}

/// <summary>A goal and the progress towards it.</summary>
public class ConditionData
{
    [JsonProperty("condition_type")]
    public TaskConditionType conditionType;

    [JsonProperty("condition_value")]
    public int conditionValue;

    [JsonProperty("current_value")]
    public int currentValue;
}

/// <summary>Names the task or milestone being claimed.</summary>
public class EventRequestData
{
    [JsonProperty("event_id")]
    public required string eventId;

    [JsonProperty("tab_id")]
    public required string tabId;

    [JsonProperty("task_id")]
    public required string taskId;

    /// <summary>
    /// Json.NET builds the body with this and then sets the fields; code that calls it must set all
    /// three in an initializer.
    /// </summary>
    public EventRequestData() { }

    /// <summary>
    /// The attribute frees callers from setting the required fields again. The compiler does not
    /// verify it, so a new required field must be assigned here by hand. The task comes before the
    /// tab, and as both are strings a swap still compiles.
    /// </summary>
    [SetsRequiredMembers]
    public EventRequestData(string eventId, string taskId, string tabId)
    {
        this.eventId = eventId;
        this.taskId = taskId;
        this.tabId = tabId;
    }
}

/// <summary>The kinds of reward event.</summary>
public enum EventType
{
    /// <summary>
    /// WireJson sets no name converter for these, so they travel as numbers and renumbering a
    /// member changes the wire.
    /// </summary>
    RookieLoginGifts = 0,
    ServerLaunchChallenge = 1,
    Dailies = 2,
    Weeklies = 3,
    Achievement = 4,
    DailyRewards = 5,
    MainQuest = 6,
}

/// <summary>Where an event is in its life.</summary>
public enum EventStatus
{
    New = 0,
    Inprogress = 1,
    Completed = 2,
    /// <summary>
    /// The number 3 is Expired here but Claimed in TaskStatus, though 1 and 2 have the same names
    /// in both.
    /// </summary>
    Expired = 3,
}

/// <summary>Where a task is on its way to being claimed.</summary>
public enum TaskStatus
{
    /// <summary>
    /// TaskStatuses.Of gives this only when it is passed as notYet; Of(false, false) gives
    /// Inprogress.
    /// </summary>
    None = 0,
    Inprogress = 1,
    Completed = 2,
    /// <summary>
    /// Outranks Completed in TaskStatuses.Of: Of(true, true) gives Claimed.
    /// </summary>
    Claimed = 3,
}
