namespace kwb;

/// <summary>The notifications that belong to no one class.</summary>
public static class Notifications
{
    public const string StartWave = "START_WAVE";
    public const string EndWave = "Battle.EndWave";
    public const string WaveRetried = "ReviveSucces";
    public const string AddCrew = "Battle.AddCrew";
    public const string RemoveCrew = "Battle.RemoveCrew";
    public const string AddTower = "Battle.AddTower";
    public const string AddDojo = "Battle.AddDojo";

    /// <summary>The argument is the building.</summary>
    public const string BuildingBuilt = "Building.Build";

    /// <summary>The argument is the building.</summary>
    public const string BuildingLevelUp = "Building.LevelUp";
}
