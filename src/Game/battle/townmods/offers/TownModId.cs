namespace kwb;

/// <summary>The town mods that the code knows by name; most of their cards show a running total.</summary>
public static class TownModId
{
    public const int TowersPerCrew = 14100012;
    public const int DamagePerUpgrade = 14100015;
    public const int FreeBuild = 14100020;
    public const int HealthPerWave = 14100018;
    public const int CrewsPerDojoKind = 14100055;

    /// <summary>They pay only in later waves.</summary>
    public static readonly HashSet<int> ForLaterWaves =
    [
        14100017, // more wood from waves
        HealthPerWave,
        14100019, // wood for each wave
        14100024, // wood after each wave
        14100062, // wood for standing towers
        14100065, // more wood from houses
    ];

    /// <summary>They pay only when something is built, and nothing is after the last nightfall.</summary>
    public static readonly HashSet<int> ForBuilders =
    [
        DamagePerUpgrade,
        FreeBuild,
        14100021, // wood now, less from waves
        14100022, // wood now
        14100023, // cheaper building
        14100025, // wood back for building
        14100033, // wood now, none from towers
        14100056, // wood from the crews' kills
    ];

    /// <summary>They do nothing in a town without a dojo.</summary>
    public static readonly HashSet<int> ForCrews =
    [
        14100001,
        14100002,
        14100003,
        14100004,
        14100005,
        14100026,
        14100029,
        14100030,
        14100054,
        CrewsPerDojoKind,
        14100056,
        14100057,
        14100058,
        14100090,
    ];
}
