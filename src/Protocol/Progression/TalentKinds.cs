/*
 * Pairs a talent's stat with its amount and numbers the stats and key talents, numbers that
 * Json.NET can read straight from data.
 */
namespace kwb.Data;

/// <summary>The bonus of one talent.</summary>
public class BonusStatsData
{
    [JsonProperty("stat_type")]
    public StatTypeTalent statType;
    public int value;
}

/// <summary>What a talent improves.</summary>
public enum StatTypeTalent
{
    /// <summary>
    /// Not StatType's numbering: Armor is 2 here and 26 there, where 2 is MaxAmmo.
    /// </summary>
    Atk = 0,
    Hp = 1,
    Armor = 2,
    SteadyMind = 10,
    Athelete = 17,
    Zealot = 24,
    TimelyReinforcement = 25,
}

/// <summary>The key talents.</summary>
public enum KeyEvolveData
{
    EVOLVE_BUILDER_GUILD_1 = 1,
    EVOLVE_WEAPON_FACTORY = 2,
    EVOLVE_ATHELETE = 3,
    EVOLVE_WOOD_LOVER = 4,
    EVOLVE_SEEKR = 5,
    EVOLVE_BUILDER_GUILD_2 = 6,
    EVOLVE_WEAPON_FACTORY_2 = 7,
    EVOLVE_ZEALOT = 8,
}
