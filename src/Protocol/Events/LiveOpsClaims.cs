namespace kwb.Data;

/// <summary>The body of /mission/{id} and /sign_in/{id}.</summary>
public class MissionLiveOpsRequestBody
{
    [JsonProperty("task_name")]
    public int TaskName;

    [JsonProperty("tab_name")]
    public int TabName;

    public MissionLiveOpsRequestBody() { }

    public MissionLiveOpsRequestBody(int tab, int task)
    {
        TabName = tab;
        TaskName = task;
    }
}

/// <summary>The body of /exchange/{id}.</summary>
public class ExchangeLiveOpsRequestBody
{
    [JsonProperty("exchange_id")]
    public int exChangeId;

    public ExchangeLiveOpsRequestBody() { }

    public ExchangeLiveOpsRequestBody(int exchangeId)
    {
        exChangeId = exchangeId;
    }
}

/// <summary>The body of /claim_turkey_milestone/{id}.</summary>
public class MileStoneLiveOpsRequestBody
{
    [JsonProperty("task_id")]
    public int TaskId;

    public MileStoneLiveOpsRequestBody() { }

    public MileStoneLiveOpsRequestBody(int taskId)
    {
        TaskId = taskId;
    }
}

/// <summary>
/// The answer to /mission/{id}, /sign_in/{id}, /sign_in_mega/{id}, /unlock_sign_in/{id}, /exchange/{id} and
/// /event_shop/{id}.
/// </summary>
public class RewardMissionLiveOps : SnakeEnvelope<RewardDataMissionLiveOps>;

/// <summary>What a live-ops claim granted.</summary>
public class RewardDataMissionLiveOps
{
    public required List<BaseRewardData> item_list;
    public required LiveOpsData live_ops_event;
    public LoginData? user;
}
