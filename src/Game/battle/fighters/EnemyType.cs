namespace kwb;

/// <summary>The rank of an enemy.</summary>
public enum EnemyType
{
    Mob,
    Elite,
    Boss,
}
