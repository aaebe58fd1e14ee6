namespace kwb;

/// <summary>The ids in the table "building_skill" that the town knows by name.</summary>
public static class BuildingSkillId
{
    public const int AcidTower = 1120008;
    public const int RocketTower = 1120009;
    public const int LightningTower = 1120024;
    public const int NuclearTower = 1120050;
    public const int SpikeTower = 1120052;
    public const int NanoShieldTower = 1120054;
    public const int DeathRayTower = 1120056;
    public const int PowerSurge = 1120057;
    public const int PlasmaTower = 1120060;
    public const int EmpWave = 1120061;
    public const int ArrowTower = 1120062;
    public const int MainBase = 1120063;
    public const int AcidSpit = 1120064;

    public const int MacheteDojo = 1110004;
    public const int CrossbowDojo = 1110009;
    public const int FlameThrowerDojo = 1110051;
    public const int WrestlerDojo = 1110053;
    public const int ShinobiDojo = 1110058;
    public const int ExplosiveDojo = 1110060;
    public const int IceshatterDojo = 1110061;
    public const int BurialDojo = 1110063;
    public const int HealingDroneDojo = 1120005;

    /// <summary>Among the active skills, the blast of a fallen shinobi; it shares its number with <see cref="House"/>.</summary>
    public const int ShinobiBlast = 1130008;

    public const int ResearchReload = 1130001;
    public const int ResearchRegeneration = 1130002;
    public const int ResearchHealth = 1130004;
    public const int ResearchRange = 1130005;
    public const int ResearchDamage = 1130007;
    public const int House = 1130008;
    public const int Wall = 1130010;
    public const int ResearchWood = 1130012;

    /// <summary>The card of a research center that has not drawn its subject yet.</summary>
    public const int ResearchUndrawn = 1130099;
}
