namespace kwb;

/// <summary>A unit's role in the weakness table.</summary>
public enum AI_WEAKNESS_ROLE
{
    NONE,
    MARKSMAN,
    VANGUARD,
    SPECIALIST,
    ENEMY_FAST,
    ENEMY_TANK,
    ENEMY_NORMAL,
    Sidekick,
}
