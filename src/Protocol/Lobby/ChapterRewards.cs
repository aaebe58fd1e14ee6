namespace kwb.Data;

/// <summary>The answer to /reward_stage_v2 and /buy_reward_stage_iap_v2.</summary>
public class RewardStageReworkDataRespond : CamelEnvelope<RewardStageReworkData>;

/// <summary>The chests of every chapter, and what a chapter pack granted.</summary>
public class RewardStageReworkData
{
    [JsonProperty("info")]
    public required List<RewardStage> rewards;
    public DataStage? dataStage;
    public required List<BaseRewardData> Items;
    public LoginData? user;
}

/// <summary>The chests and the pack of one chapter.</summary>
public class RewardStage
{
    public int stageID;
    public required List<InfoRewardMilestone> info;
    public required CRMCampaignIAPPack iapDataStage;
}

/// <summary>The chest for reaching one wave.</summary>
public class InfoRewardMilestone
{
    public int wave;
    public required List<BaseRewardData> info;

    /// <summary>See <see cref="ChestStatus"/>.</summary>
    public int status;

    /// <summary>The player's progress track ends here.</summary>
    public bool lastReward;
}

/// <summary>The answer to POST /reward_stage.</summary>
public class GetRewardStageDataRespond : CamelEnvelope<GetRewardStageData>;

/// <summary>What a chapter chest held.</summary>
public class GetRewardStageData
{
    public required List<BaseRewardData> rewards;
    public LoginData? loginData;
    public List<RewardStage>? dataInfoRewards;
}

/// <summary>The answer to GET /reward_stage.</summary>
public class RewardStageDataRespond : CamelEnvelope<RewardStageData>;

/// <summary>What the next chapter chest holds.</summary>
public class RewardStageData
{
    public required List<BaseRewardData> rewards;
    public required DataStage dataStage;
}
