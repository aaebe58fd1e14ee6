namespace kwb.Data;

/// <summary>What a side-kick gains at one of its milestone levels.</summary>
public class SideKickPassive
{
    public int id;
    public int level;
    public SideKickStatChange effect;
}

/// <summary>The effect of a passive.</summary>
public struct SideKickStatChange
{
    public SideKickStatType type;
    public SideKickTypePower typePower;

    /// <summary>A percentage, except for the three attached effects, which each kind reads its own way.</summary>
    public float value;
}

/// <summary>Whether a passive needs its side-kick in the battle, or only in the collection.</summary>
public enum SideKickTypePower
{
    Self = 0,
    Collection = 1,
}

/// <summary>What a passive changes.</summary>
public enum SideKickStatType
{
    IncreaseSelfHp = 0,
    IncreaseTeamHp = 1,
    IncreaseSelfBaseAtk = 2,
    IncreaseTeamBaseAtk = 3,
    IncreaseSelfAtkRange = 4,
    AttachBaseEffect = 5,
    IncreaseRespawnTeam = 6,
    IncreaseSelfTimeCastSkill = 7,
    ReduceCoolDown = 8,
    IncreaseSelfSpeed = 9,
    AttachBaseEffect2 = 10,
    IncreaseSizeBullet = 11,
    AttachBaseEffect3 = 12,
}
