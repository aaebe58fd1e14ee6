namespace kwb;

/// <summary>The town mods that the code knows by name; most of their cards show a running total.</summary>
public static class TownModId
{
    public const int TowersPerCrew = 14100012;
    public const int DamagePerUpgrade = 14100015;
    public const int FreeBuild = 14100020;
    public const int HealthPerWave = 14100018;
    public const int OldOak = 14100033;
    public const int CrewsPerDojoKind = 14100055;
    public const int IcySpike = 14100043;
    public const int SilverTips = 14100048;

    /// <summary>War Drums and Empty the Quivers: what is built the day after comes too late for them.</summary>
    public static readonly int[] UntilDawn = [14100090, 14100093];
}
