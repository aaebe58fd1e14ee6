namespace Duskmere.Server;

/// <summary>content/server/dig_board.json: the shovels, and the chest at the end of a board.</summary>
public sealed class DigRules
{
    public int MaxShovels;
    public int SecondsPerShovel;
    public int VideosPerDay;
    public int ShovelsPerVideo;

    /// <summary>A chest starts at the tier of its board's rarity. Each tap may raise it by one.</summary>
    public int ChestTaps;
    public double UpgradeChance;
    public List<ChestTier> Tiers = [];

    public static DigRules Of(GameTables tables) => tables.Get<DigRules>("dig_board");

    /// <summary>What may lie under a rock.</summary>
    public static IEnumerable<BaseRewardData> PoolOf(GameTables tables) =>
        tables.Get<FarmDataRewardConfig>(FarmDataRewardConfig.Name).pool.Select(entry => entry.data_reward);

    [TableRule(
        "dig_board",
        "the seconds that a shovel takes, and three or more tiers of rewards that a player can hold"
    )]
    private static bool IsSound(GameTables tables) =>
        Of(tables) is { SecondsPerShovel: > 0, Tiers.Count: >= 3 } rules
        && tables.Each(rules.Tiers, tier => tables.CanGrant(tier?.Rewards));

    [TableRule(FarmDataRewardConfig.Name)]
    private static bool PoolIsSound(GameTables tables) =>
        tables.CanGrant(PoolOf(tables).Where(line => line is not { value: 0 }));

    public sealed class ChestTier
    {
        public string Color = "";
        public List<BaseRewardData> Rewards = [];
    }
}
