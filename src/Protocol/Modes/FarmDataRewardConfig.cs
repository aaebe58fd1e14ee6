namespace kwb.Data;

/// <summary>content/data/FarmDataRewardConfig.json: what the client rolls a dig board from, and all that the server takes.</summary>
public class FarmDataRewardConfig
{
    public const string Name = nameof(FarmDataRewardConfig);

    /// <summary>The item ids in <see cref="pool"/> that are no rewards.</summary>
    public const int EmptyRock = 30000054,
        CrossBomb = 242000000,
        AreaBomb = 242000001;

    public int Error_Code;

    /// <summary>What lies under a rock.</summary>
    public List<RewardataConfig> pool = [];

    /// <summary>The rarities of a board's large reward.</summary>
    public List<RewarFinalConfig> pool2 = [];
}

public class RewardataConfig
{
    public required BaseRewardData data_reward;
    public int weight;
}

public class RewarFinalConfig
{
    public int reward;
    public int weight;
}
