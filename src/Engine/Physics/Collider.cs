namespace Duskmere.Engine;

/// <summary>
/// A shape that follows its node. Overlaps are found every physics step and told to the components on both nodes, as
/// trigger hooks if either side is a trigger and as contact hooks if both are solid. Nothing is pushed by itself: see
/// <see cref="Physics.Slide"/>.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>The centre, in the node's space.</summary>
    public Vector2 Offset;

    /// <summary>False makes it solid.</summary>
    public bool IsTrigger = true;

    /// <summary>The layers it is on, as bits. The game names them.</summary>
    public int Layer = 1;

    /// <summary>The layers it notices. Two colliders meet only if each notices the other's.</summary>
    public int Mask = Physics.AllLayers;

    public Vector2 Center => Offset == Vector2.Zero ? Node.Position : Node.ToWorld(Offset);

    /// <summary>In the world.</summary>
    public abstract Rect Bounds { get; }

    internal List<Touch> Touches { get; } = [];
    internal int Slot { get; set; } = -1;

    public abstract bool Contains(Vector2 point);

    public abstract Vector2 ClosestOnOutline(Vector2 point);

    /// <summary>The point itself when it is inside.</summary>
    public Vector2 ClosestPoint(Vector2 point) => Contains(point) ? point : ClosestOnOutline(point);

    public virtual bool OverlapsCircle(Vector2 center, float radius) =>
        ClosestPoint(center).SquaredDistanceTo(center) <= radius * radius;

    public bool Overlaps(Collider other) =>
        (this, other) switch
        {
            (CircleCollider circle, _) => other.OverlapsCircle(circle.Center, circle.WorldRadius),
            (_, CircleCollider circle) => OverlapsCircle(circle.Center, circle.WorldRadius),
            _ => Polygons.Overlap(((CorneredCollider)this).Corners, ((CorneredCollider)other).Corners),
        };

    protected sealed override void OnEnable() => Physics.Add(this);

    protected sealed override void OnDisable() => Physics.Remove(this);
}

/// <summary>One side of an overlap, and the step that last saw it.</summary>
internal readonly record struct Touch(Collider Other, bool IsTrigger, int SeenAt);
