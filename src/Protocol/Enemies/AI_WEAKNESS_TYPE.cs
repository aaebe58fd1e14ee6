namespace kwb;

/// <summary>A unit's class in the weakness table, as attacker or as target.</summary>
public enum AI_WEAKNESS_TYPE
{
    NONE,
    MC,
    TROOP,
    TOWER,
    MOB,
    ELITE,
    BOSS,
}
