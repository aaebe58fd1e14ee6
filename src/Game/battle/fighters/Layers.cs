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

    /// <summary>The town's weapons that cut enemy shots by touch.</summary>
    public const int Blade = 1 << 10;
    public const int Pickup = 1 << 11;

    /// <summary>The circle around the hero that collects pickups.</summary>
    public const int Loot = 1 << 12;

    /// <summary>What the hero cannot walk through.</summary>
    public const int Wall = 1 << 13;
}
