/*
 * Names the skill ids that SkillGenerator builds a battle's pool from and keys its table of waves
 * with. Some values are the ends of number ranges, so the order and gaps of the numbers count, not
 * only their being distinct. An id in a range that has no record adds nothing to the pool.
 * TemplateName turns an id into the name of its stored summon.
 */
namespace kwb;

/// <summary>The ids of the in-run skills that have rules of their own.</summary>
public static class SkillId
{
    /// <summary>
    /// Low end of the range that EarlySkills takes whole: 1120000 to QuantumDisc's 1120023, both
    /// included, is 24 ids.
    /// </summary>
    public const int Horseshoe = 1120000;
    public const int Hammer = 1120001;
    public const int Drill = 1120002;
    public const int BlackHawk = 1120003;
    public const int WhiteEagle = 1120004;
    public const int ElectricGuitar = 1120005;
    public const int SheriffBadge = 1120006;
    public const int LaserBeam = 1120007;
    public const int AcidBottle = 1120008;
    public const int Rocket = 1120009;
    public const int CaptainShield = 1120010;
    public const int SpiralBlade = 1120011;
    public const int StormHammer = 1120012;
    public const int WhistlingArrow = 1120013;
    public const int MechaPhoenix = 1120014;
    public const int SupersonicSpeaker = 1120015;
    public const int ProtectiveBadge = 1120016;
    public const int EvolvedBeam = 1120017;
    public const int BeamWave = 1120018;
    public const int AcidDevice = 1120019;
    public const int MegaRocket = 1120020;
    public const int FirstDiscWave = 1120021;
    public const int SecondDiscWave = 1120022;
    /// <summary>
    /// Ends that range, so a higher id joins the pool only when it is listed by name or belongs to
    /// the gun.
    /// </summary>
    public const int QuantumDisc = 1120023;
    public const int Lightning = 1120024;
    public const int EvolvedLightning = 1120025;
    public const int Plasma = 1120026;
    public const int Spinner = 1120027;
    public const int Pineapple = 1120028;
    public const int GoldLaser = 1120029;
    public const int EvolvedPineapple = 1120030;
    public const int CaltropsWave = 1120031;
    public const int EvolvedLaser = 1120032;
    public const int Mortar = 1120050;
    public const int Caltrops = 1120052;
    public const int MainBaseArrow = 1120063;

    public const int FirstPassive = 1130000;
    public const int DurationPassive = 1130003;
    public const int LootPassive = 1130006;
    /// <summary>
    /// Taken out of the pool again in the gold mine mode.
    /// </summary>
    public const int GoldPassive = 1130009;
    public const int ToughnessPassive = 1130010;
    /// <summary>
    /// Included in its range: 1130011 - 1130000 + 1 gives 12 passives.
    /// </summary>
    public const int LastPoolPassive = 1130011;

    public const int ChiliPepper = 1410014;

    /// <summary>The name of the stored summon of a skill.</summary>
    public static string TemplateName(int id) => $"PF_Skill_{id}";
}
