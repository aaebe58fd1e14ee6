namespace Duskmere.Engine;

/// <summary>A collider with straight sides.</summary>
public abstract class CorneredCollider : Collider
{
    /// <summary>In the world; valid until asked for again.</summary>
    public abstract ReadOnlySpan<Vector2> Corners { get; }

    public override Rect Bounds => Polygons.Bounds(Corners);

    public override bool Contains(Vector2 point) => Polygons.Contains(Corners, point);

    public override Vector2 ClosestOnOutline(Vector2 point) => Polygons.ClosestOnOutline(Corners, point);
}
