namespace kwb.Data;

/// <summary>The answer to /meteor.</summary>
public class MeteorFallResponse : CamelEnvelope<MeteorData>;

/// <summary>The content of the meteor-fall answer.</summary>
public class MeteorData
{
    [JsonProperty("meteorData")]
    public required MeteorFallData meteorFallData;
}

/// <summary>The running meteor fall and the player's state in it.</summary>
public class MeteorFallData
{
    [JsonProperty("meteor_fall_date")]
    public long endDate;

    [JsonProperty("reward_chest")]
    public required List<RewardChestMeteorFall> listRewardChest;
    public int tier;

    [JsonProperty("play_times")]
    public int playTimes;

    [JsonProperty("total_dps")]
    public double totalDPS;

    [JsonProperty("max_dps")]
    public double maxDPS;

    [JsonProperty("level_data")]
    public required LevelDataStage stageMeteorFall;

    [JsonProperty("limit_play_meteor_fall")]
    public int limitPlayMeteorFall;

    /// <summary>The free chances of a whole day.</summary>
    [JsonProperty("max_play_meteor_fall")]
    public int chancesPerDay;

    [JsonProperty("limit_play_meteor_fall_ads")]
    public int limitPlayMeteorFallADS;

    [JsonProperty("list_buff")]
    public required List<DailyChallengeBuffData> listBuff;
}

/// <summary>The chest for a number of plays.</summary>
public class RewardChestMeteorFall
{
    public int tier;

    [JsonProperty("play_times")]
    public int playTimes;
    public int status;

    [JsonProperty("rewards")]
    public required List<BaseRewardData> listReward;
}

/// <summary>The answer to /claim_meteor.</summary>
public class RewardMeteorFallRespone : SnakeEnvelope<RewardMeteorFallData>;

/// <summary>What a meteor chest granted.</summary>
public class RewardMeteorFallData
{
    public required List<BaseRewardData> item_list;

    [JsonProperty("reward_chest")]
    public required List<RewardChestMeteorFall> listRewardChest;

    [JsonProperty("user")]
    public LoginData? loginData;
}

/// <summary>The reward for finishing in a top share of the ranking.</summary>
public class RewardMeteorFall
{
    [JsonProperty("percent_top")]
    public int percentTop;

    [JsonProperty("list_reward")]
    public required List<BaseRewardData> listReward;
}

/// <summary>How the meteor boss grows.</summary>
public class BattleMeteorFallData
{
    [JsonProperty("boss_difficulty_scaling")]
    public required List<InfoLevelBossMF> listLevelBMF;
}

/// <summary>The meteor boss at one difficulty.</summary>
public class InfoLevelBossMF
{
    [JsonProperty("boss_difficulty")]
    public int levelBMF;

    [JsonProperty("boss_ATK_multiplier")]
    public float stageAtkMultiplier;

    [JsonProperty("boss_HPbar_multiplier")]
    public double currentBossHP;

    [JsonProperty("Total_boss_hp")]
    public double totalBossHP;
}

/// <summary>The answer to the ranking request.</summary>
public class LeaderBoardResponse : CamelEnvelope<LeaderBoardData>;

/// <summary>The ranking and the player's place in it.</summary>
public class LeaderBoardData
{
    [JsonProperty("user_info")]
    public required ScorerUser scorerUser;

    [JsonProperty("leaderboard")]
    public required List<ScorerUser> listLeaderboard;
}

/// <summary>One entry of the ranking.</summary>
public class ScorerUser
{
    [JsonProperty("id")]
    public required string idAvatarUser;

    [JsonProperty("seq_id")]
    public int seqIDUser;

    [JsonProperty("mount")]
    public int idMount;

    [JsonProperty("avatar")]
    public int idAvatar;

    [JsonProperty("name_scorer")]
    public required string nameScorer;
    public int rank;
    public long point;
}
