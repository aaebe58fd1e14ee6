namespace KWB.Building;

/// <summary>The two phases of a stage.</summary>
public enum LevelState
{
    DAILY_TIME,
    NIGHT_TIME,
}
