namespace Duskmere.Server;

/// <summary>content/server/gear.json: what a level of the hero's gear costs and brings.</summary>
public sealed class GearLevels
{
    /// <summary>Of the lowest rarity; every merge raises it.</summary>
    public int MaxLevel;
    public float AttackPerLevel;
    public float HpPerLevel;

    /// <summary>A level-up takes this gold, plus <see cref="GoldPerLevel"/> times the level.</summary>
    public int Gold;
    public int GoldPerLevel;

    /// <summary>It takes one design, and one more for every so many levels.</summary>
    public int LevelsPerDesign;

    public int GoldToLeave(int level) => Gold + GoldPerLevel * level;

    public int DesignsToLeave(int level) => 1 + level / LevelsPerDesign;

    [TableRule("gear", "a highest level above 1, and the levels for each design")]
    private static bool AreSound(GameTables tables) => tables.GearLevels is { MaxLevel: > 1, LevelsPerDesign: > 0 };
}
