namespace kwb;

/// <summary>The hazards that a map file can list among its objects, as "Hazards/" + kind.</summary>
public static class Hazards
{
    /// <summary>A trigger that notices allies.</summary>
    public static CircleCollider Trigger(float radius) => new() { Radius = radius, Mask = Layers.Player };
}
