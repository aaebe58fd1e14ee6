namespace Duskmere.Engine;

/// <summary>A round collider, which stays round however its node is scaled.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius = 0.5f;

    /// <summary>Scaled by the larger of the node's two scales.</summary>
    public float WorldRadius
    {
        get
        {
            var scale = Vector2.Abs(Node.Scale);
            return Radius * MathF.Max(scale.X, scale.Y);
        }
    }

    public override Rect Bounds => Rect.Around(Center, new Vector2(2f * WorldRadius));

    public override bool Contains(Vector2 point) => OverlapsCircle(point, 0f);

    public override bool OverlapsCircle(Vector2 center, float radius) =>
        Center.DistanceTo(center) <= WorldRadius + radius;

    public override Vector2 ClosestOnOutline(Vector2 point) =>
        Center + Maths.Direction((point - Center).Angle) * WorldRadius;
}

/// <summary>A collider with straight sides.</summary>
public abstract class CorneredCollider : Collider
{
    /// <summary>In the world; valid until asked for again.</summary>
    public abstract ReadOnlySpan<Vector2> Corners { get; }

    public override Rect Bounds => Polygons.Bounds(Corners);

    public override bool Contains(Vector2 point) => Polygons.Contains(Corners, point);

    public override Vector2 ClosestOnOutline(Vector2 point) => Polygons.ClosestOnOutline(Corners, point);
}

/// <summary>A rectangle that turns and scales with its node.</summary>
public sealed class BoxCollider : CorneredCollider
{
    private readonly Vector2[] corners = new Vector2[4];

    public Vector2 Size = Vector2.One;

    public override ReadOnlySpan<Vector2> Corners
    {
        get
        {
            var half = Size / 2f;
            corners[0] = Node.ToWorld(Offset - half);
            corners[1] = Node.ToWorld(Offset + half.WithY(-half.Y));
            corners[2] = Node.ToWorld(Offset + half);
            corners[3] = Node.ToWorld(Offset + half.WithX(-half.X));
            return corners;
        }
    }
}

/// <summary>A collider with any outline.</summary>
public sealed class PolygonCollider : CorneredCollider
{
    private Vector2[] corners = [];

    /// <summary>In the node's space; convex or not.</summary>
    public Vector2[] Points = [];

    public override ReadOnlySpan<Vector2> Corners
    {
        get
        {
            Array.Resize(ref corners, Points.Length);
            for (var i = 0; i < Points.Length; i++)
                corners[i] = Node.ToWorld(Offset + Points[i]);
            return corners;
        }
    }
}
