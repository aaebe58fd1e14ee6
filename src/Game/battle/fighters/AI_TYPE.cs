namespace kwb;

/// <summary>The kind of a battle unit.</summary>
public enum AI_TYPE
{
    Player,
    Crew,
    Tower,
    Dojo,
    MainBase,
    Building_Wall,
    Building_Research,
    Building_House,
    Enemy,
    Sidekick,
}
