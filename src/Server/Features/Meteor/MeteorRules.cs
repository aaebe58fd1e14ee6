namespace Duskmere.Server;

/// <summary>content/server/meteor.json. How the boss grows is in meteor_fall_boss_scaling.json.</summary>
public sealed class MeteorRules
{
    public int ChancesPerDay;
    public int VideoChancesPerDay;
    public int GemPrice;

    /// <summary>What a play pays, and what each boss level that it passed adds.</summary>
    public int Gold;
    public int GoldPerLevel;

    /// <summary>A tier is this many boss levels.</summary>
    public int LevelsPerTier;

    /// <summary>The week's number picks one of each. With two or more of each, every Monday changes all three.</summary>
    public List<int> Bosses = [];
    public List<DailyChallengeBuffData> Boons = [],
        Banes = [];

    /// <summary>The week's boss takes the place of the one that this names.</summary>
    public LevelDataStage Stage = new() { name = "", listDataSpawn = [] };
    public List<Chest> Chests = [];

    public sealed record Chest(int Plays, List<BaseRewardData> Rewards);

    [TableRule("meteor", "a boss, two buffs, the levels of a tier, and chests with rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        tables.Get<MeteorRules>("meteor")
            is { Bosses.Count: > 0, Boons.Count: > 0, Banes.Count: > 0, LevelsPerTier: > 0 } rules
        && tables.Each(rules.Chests, chest => tables.CanGrant(chest.Rewards));
}
