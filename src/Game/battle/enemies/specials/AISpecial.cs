namespace kwb;

/// <summary>
/// A special attack that is not in the skill table. One serves any number of enemies, so it keeps no state: each use
/// runs on the enemy, and ends with it.
/// </summary>
public abstract record AISpecial
{
    public abstract void Use(AIComponent enemy, Node target);
}
