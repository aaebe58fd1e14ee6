namespace kwb.Data;

/// <summary>The answer to GET /offlineEarning.</summary>
public class DataPatrolResponse : CamelEnvelope<PatrolConfig>;

/// <summary>What the patrol has earned since the last claim.</summary>
public class PatrolConfig
{
    /// <summary>Unix seconds.</summary>
    public long last_received_patrol;
    public required List<BaseRewardData> listItems;
    public float gold_per_hours;
    public float exp_per_hours;
}

/// <summary>The answer to a patrol claim.</summary>
public class DataRewardPatrolResponse : CamelEnvelope<RewardPatrolConfig>;

/// <summary>What a patrol claim granted.</summary>
public class RewardPatrolConfig
{
    public required List<BaseRewardData> listItems;
    public PatrolConfig? patrolConfig;
    public LoginData? userData;
}

/// <summary>The answer to GET /quickOfflineEarning.</summary>
public class DataQuickPatrolResponse : CamelEnvelope<QuickPatrolConfig>;

/// <summary>What a quick patrol gives, and how many are left today.</summary>
public class QuickPatrolConfig
{
    public int numberAdsQuickPatrol;
    public int numberQuickPatrol;
    public required List<BaseRewardData> listItems;
}
