namespace Duskmere.Engine;

public sealed partial class Node
{
    private Matrix3x2 world;
    private bool worldIsStale = true;

    /// <summary>Spares a move from visiting children whose place nobody has asked for since the last one.</summary>
    private bool hasFreshChild;
    private Vector2 glide;
    private int glidedAt;

    public Vector2 LocalPosition
    {
        get
        {
            OwnBox?.Settle();
            return UnsettledPosition;
        }
        set
        {
            OwnBox?.Settle();
            UnsettledPosition = value;
        }
    }

    /// <summary>A box's pending layout may yet move the node, so the public positions settle it first.</summary>
    internal Box? OwnBox { get; private set; }

    /// <summary>Kept at hand, since the hidden are asked for it in every frame too.</summary>
    internal Group? OwnGroup { get; private set; }

    internal Vector2 UnsettledPosition
    {
        get;
        set
        {
            field = value;
            InvalidateWorld();
        }
    }

    /// <summary>Degrees anticlockwise.</summary>
    public float LocalRotation
    {
        get;
        set
        {
            field = value;
            InvalidateWorld();
        }
    }

    /// <summary>A negative x mirrors.</summary>
    public Vector2 LocalScale
    {
        get;
        set
        {
            field = value;
            InvalidateWorld();
        }
    } = Vector2.One;

    /// <summary>
    /// Holds it this far above its place, straight up in the world however its parent is turned or scaled. It counts
    /// towards <see cref="Position"/>, and does nothing on a root.
    /// </summary>
    public float Lift
    {
        get;
        set
        {
            field = value;
            InvalidateWorld();
        }
    }

    /// <summary>Draw depth among otherwise equal things: larger is farther away.</summary>
    public float Depth { get; set; }

    /// <summary>From this node's space to the world's.</summary>
    public ref readonly Matrix3x2 World
    {
        get
        {
            OwnBox?.Settle();
            if (worldIsStale)
                ComputeWorld();
            return ref world;
        }
    }

    public Vector2 Position
    {
        get => Parent is null ? LocalPosition : PositionUnder(Parent);
        set => LocalPosition = Parent?.ToLocal(value - new Vector2(0f, Lift)) ?? value;
    }

    public float Rotation
    {
        get => Parent is null ? LocalRotation : Parent.Rotation + Parent.Handedness * LocalRotation;
        set => LocalRotation = Parent is null ? value : (value - Parent.Rotation) * Parent.Handedness;
    }

    /// <summary>The product of the local scales from the root down.</summary>
    public Vector2 Scale
    {
        get => Parent is null ? LocalScale : Parent.Scale * LocalScale;
        set
        {
            var above = Parent?.Scale ?? Vector2.One;
            if (above.X != 0f && above.Y != 0f)
                LocalScale = value / above;
        }
    }

    public Vector2 Right
    {
        get => Maths.Direction(Rotation);
        set => Rotation = value.Angle;
    }

    public Vector2 Up
    {
        get => Right.Perpendicular;
        set => Rotation = value.Angle - 90f;
    }

    /// <summary>From where it is to where it is drawn: back along the part of its last glide that is not yet due.</summary>
    internal Vector2 DrawingLag =>
        glidedAt == Clock.Step ? glide * (Clock.Unstepped / Clock.StepDelta - 1f) : Vector2.Zero;

    private float Handedness => World.GetDeterminant() < 0f ? -1f : 1f;

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, World);

    /// <summary>A node scaled to nothing has no inside; there the offset from it is returned.</summary>
    public Vector2 ToLocal(Vector2 worldPoint)
    {
        if (World.IsIdentity)
            return worldPoint;
        // Working on the offset keeps the precision far from the origin.
        var offset = worldPoint - World.Translation;
        return Matrix3x2.Invert(world, out var inverse) ? Vector2.TransformNormal(offset, inverse) : offset;
    }

    /// <summary>
    /// Inside a physics step: moves at once, but is drawn covering the way over the coming frames. Steps and frames
    /// come at different rates, so a plain move would judder.
    /// </summary>
    public void Glide(Vector2 motion)
    {
        Position += motion;
        (glide, glidedAt) = (glidedAt == Clock.Step ? glide + motion : motion, Clock.Step);
    }

    public void RotateAround(Vector2 center, float degrees)
    {
        Position = center + (Position - center).Rotated(degrees);
        Rotation += degrees;
    }

    /// <summary>What flies or walks is asked for its place many times a frame, and mostly needs no matrix to tell it.</summary>
    private Vector2 PositionUnder(Node parent)
    {
        if (worldIsStale && OwnBox is null)
        {
            if (LocalPosition == Vector2.Zero)
                return parent.Position + new Vector2(0, Lift);
            if (parent.World.IsIdentity)
                return LocalPosition + new Vector2(0, Lift);
        }
        return World.Translation;
    }

    private void ComputeWorld()
    {
        var turn = LocalRotation == 0f ? Vector2.UnitX : Maths.Direction(LocalRotation);
        var (x, y) = (turn * LocalScale.X, turn.Perpendicular * LocalScale.Y);
        world = new Matrix3x2(x.X, x.Y, y.X, y.Y, LocalPosition.X, LocalPosition.Y);
        if (Parent is not null)
        {
            world *= Parent.World;
            world.M32 += Lift;
            Parent.hasFreshChild = true;
        }
        worldIsStale = false;
    }

    private void InvalidateWorld()
    {
        // Below a stale node everything is stale already.
        if (worldIsStale)
            return;
        worldIsStale = true;
        if (!hasFreshChild)
            return;
        hasFreshChild = false;
        foreach (var child in children)
            child.InvalidateWorld();
    }
}
