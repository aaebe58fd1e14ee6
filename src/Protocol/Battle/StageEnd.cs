namespace kwb;

/// <summary>The body of /enemy_drop: what was picked up since the last report.</summary>
public class EnemyDropRw
{
    public List<InforItemDrop> item_list = [];

    /// <summary>The same each time that this claim is sent, also after a restart.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public string claim_id;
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
    public string md5;
    public int gold;
    public int level;
    public int exp;
    public int gem;

    [JsonProperty("item_list")]
    public List<BaseRewardData> listItemReward;

    [JsonProperty("item_list_silver")]
    public List<BaseRewardData> listSilverReward;

    [JsonProperty("item_list_gold")]
    public List<BaseRewardData> listGoldReward;

    [JsonProperty("item_list_platium")]
    public List<BaseRewardData> listPlatiumReward;

    [JsonProperty("item_list_platium_powerup")]
    public List<int> listPlatiumPowerup;

    [JsonProperty("data_stage")]
    public DataStage dataStage;

    [JsonProperty("game_feature_list")]
    public List<GameFeature> gameFeatureList;
}

/// <summary>The claim of the bonus on a stage's rewards.</summary>
public class BonusReward
{
    public string md5;
    public float bonus_value;
    public List<BaseRewardData> item_list;
}
