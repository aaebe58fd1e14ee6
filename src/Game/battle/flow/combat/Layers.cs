namespace kwb;

/// <summary>The physics layers, each one bit.</summary>
public static class Layers
{
    /// <summary>Triggers on the map: zones, pads, hazards.</summary>
    public const int Default = 1;

    /// <summary>Whatever enemy shots and blasts can hurt: the hero, crews, side-kicks, buildings, walls.</summary>
    public const int Player = 1 << 6;
    public const int Enemy = 1 << 7;
    public const int EnemyProjectile = 1 << 9;
}
