namespace kwb;

/// <summary>The physics layers, each one bit.</summary>
public static class Layers
{
    /// <summary>Triggers on the map: zones, pads, hazards.</summary>
    public const int Default = 1;

    /// <summary>What enemy shots hit: the bodies of the hero, crews and side-kicks, and buildings and walls.</summary>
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

    /// <summary>What lies on the ground and acts on whoever stands on it: mud, traps, storms.</summary>
    public const int Ground = 1 << 14;

    /// <summary>
    /// What the ground acts on, so that a circle on it says the truth: walkers by where they stand, and the whole floor of
    /// buildings and walls.
    /// </summary>
    public const int Feet = 1 << 15;

    /// <summary>Where a walker stands.</summary>
    public static CircleCollider Stand() =>
        new()
        {
            Radius = 0,
            Layer = Feet,
            Mask = Ground,
        };

    /// <summary>Makes it notice whoever stands on it, and nobody who only reaches over it.</summary>
    public static T Underfoot<T>(this T area)
        where T : Collider
    {
        (area.Layer, area.Mask) = (Ground, Feet);
        return area;
    }
}
