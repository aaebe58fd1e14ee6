namespace kwb;

/// <summary>The ids of the in-run skills that have rules of their own.</summary>
public static class SkillId
{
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
    public const int MechaPhoenix = 1120014;
    public const int QuantumDisc = 1120023;
    public const int Lightning = 1120024;
    public const int EvolvedLightning = 1120025;
    public const int Plasma = 1120026;
    public const int Pineapple = 1120028;
    public const int GoldLaser = 1120029;
    public const int EvolvedPineapple = 1120030;
    public const int EvolvedLaser = 1120032;
    public const int Mortar = 1120050;
    public const int Caltrops = 1120052;
    public const int MainBaseArrow = 1120063;

    public const int FirstPassive = 1130000;
    public const int GoldPassive = 1130009;
    public const int LastPoolPassive = 1130011;

    public const int ChiliPepper = 1410014;

    /// <summary>The name of the stored summon of a skill.</summary>
    public static string TemplateName(int id) => $"PF_Skill_{id}";
}
