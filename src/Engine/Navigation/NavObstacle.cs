namespace Duskmere.Engine;

/// <summary>Something agents keep out of while it is enabled: a box, or a circle when it has a radius.</summary>
public sealed class NavObstacle : Component
{
    public Vector2 Offset;
    public Vector2 Size = Vector2.One;
    public float Radius;

    /// <summary>A moving obstacle (a circle) only nudges agents aside; a fixed one is routed around.</summary>
    public bool Moves;

    /// <summary>Agents that open doors walk through it.</summary>
    public bool IsDoor;

    internal Vector2 Center => Node.ToWorld(Offset);

    /// <summary>Where it stood when the grid was drawn.</summary>
    internal Vector2 DrawnAt { get; set; }

    internal float Reach => Radius > 0f ? Radius : (Size * Node.Scale).Length() / 2f;

    protected override void OnEnable() => Navigation.Add(this);

    protected override void OnDisable() => Navigation.Remove(this);

    internal float DistanceTo(Vector2 point)
    {
        if (Radius > 0f)
            return Center.DistanceTo(point) - Radius;
        return Node.ToWorld(Rect.Around(Offset, Size).ClosestPoint(Node.ToLocal(point))).DistanceTo(point);
    }
}
