namespace kwb;

/// <summary>The gold-mine file.</summary>
public class LevelDataMasteryMineRespond : SnakeEnvelope<LevelDataMasteryMineConfig>;

/// <summary>The content of the gold-mine file.</summary>
public class LevelDataMasteryMineConfig
{
    [JsonProperty("config")]
    public required LevelDataMasteryMine data;
}

/// <summary>The gold-mine stage and what can be mined in it.</summary>
public class LevelDataMasteryMine
{
    [JsonProperty("reward")]
    public required RewardMine rewardMine;

    [JsonProperty("stage")]
    public required LevelDataStage levelDataStage;
}

/// <summary>What can be mined.</summary>
public class RewardMine
{
    [JsonProperty("items")]
    public required List<ItemRewardMine> listItemRewardMine;
}

/// <summary>One weighted find of the gold mine.</summary>
public class ItemRewardMine
{
    [JsonProperty("id")]
    public int idItemRewardMine;

    [JsonProperty("name")]
    public required string nameItemRewardMine;

    /// <summary>The number of pieces.</summary>
    public int quality;
    public int weight;
}
