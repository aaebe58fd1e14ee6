namespace kwb;

/// <summary>The body of /enemy_drop: what was picked up since the last report.</summary>
public class EnemyDropRw
{
    public List<InforItemDrop> item_list = [];

    /// <summary>The same each time that this claim is sent, also after a restart.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string? claim_id;
}

/// <summary>An amount of one dropped item.</summary>
public class InforItemDrop
{
    public int item_id;
    public int value;
}

/// <summary>The answer to the end of a stage and to its bonus claim.</summary>
public class EndGamePlayDataResponse : SnakeEnvelope<EndGamePlayData>;

/// <summary>A stage's rewards and the progress it made.</summary>
public class EndGamePlayData
{
    /// <summary>Names this result; a bonus claim sends it back.</summary>
    public required string md5;
    public int gold;
    public int level;
    public int exp;
    public int gem;

    [JsonProperty("item_list")]
    public required List<BaseRewardData> listItemReward;

    [JsonProperty("item_list_silver")]
    public required List<BaseRewardData> listSilverReward;

    [JsonProperty("item_list_gold")]
    public required List<BaseRewardData> listGoldReward;

    [JsonProperty("item_list_platium")]
    public required List<BaseRewardData> listPlatiumReward;

    [JsonProperty("item_list_platium_powerup")]
    public required List<int> listPlatiumPowerup;

    [JsonProperty("data_stage")]
    public required DataStage dataStage;

    [JsonProperty("game_feature_list")]
    public required List<GameFeature> gameFeatureList;
}

/// <summary>The claim of the bonus on a stage's rewards.</summary>
public class BonusReward
{
    public required string md5;
    public float bonus_value;
    public required List<BaseRewardData> item_list;
}
