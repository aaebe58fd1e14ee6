/*
 * Names the numeric ids of building items, a separate numbering from the skill ids in
 * BuildingSkillId, so one cannot stand in for the other.
 */
namespace kwb;

/// <summary>The items that the player owns and levels up; <see cref="BuildingHelper"/> maps each to its skill.</summary>
public static class BuildingItemId
{
    public const int RocketTower = 3100000;
    public const int AcidTower = 3100001;
    public const int LightningTower = 3100002;
    public const int NuclearTower = 3100003;
    public const int SpikeTower = 3100004;
    public const int NanoShieldTower = 3100005;
    public const int DeathRayTower = 3100006;
    public const int PlasmaTower = 3100007;
    public const int EmpWave = 3100008;
    public const int ArrowTower = 3100009;
    /// <summary>
    /// Continues the towers' run of numbers, so the range alone does not mark a tower.
    /// </summary>
    public const int MainBase = 3100010;

    public const int CrossbowDojo = 3200000;
    public const int HealingDroneDojo = 3200001;
    public const int MacheteDojo = 3200002;
    public const int FlameThrowerDojo = 3200003;
    /// <summary>
    /// 3200004 is skipped, so ids cannot be derived by counting up.
    /// </summary>
    public const int WrestlerDojo = 3200005;
    public const int ShinobiDojo = 3200006;
    public const int ExplosiveDojo = 3200007;
    public const int IceshatterDojo = 3200008;
    public const int BurialDojo = 3200010;
}
