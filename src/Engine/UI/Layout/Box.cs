namespace Duskmere.Engine;

/// <summary>The directions in which something applies.</summary>
[Flags]
public enum Axes
{
    None = 0,
    X = 1,
    Y = 2,
    Both = X | Y,
}

/// <summary>
/// A node's rectangle, in canvas units with y up. The node's position is the rectangle's pivot. A box rests where its
/// anchors or its parent's <see cref="Layout"/> put it, and is moved from there by <see cref="Offset"/>.
/// </summary>
public sealed partial class Box : Component
{
    public static readonly Vector2 Middle = new(0.5f);

    /// <summary>With <see cref="AnchorMax"/>, fractions of the parent. Where the two differ, the box stretches.</summary>
    public Vector2 AnchorMin
    {
        get;
        set => Change(ref field, value);
    } = Middle;
    public Vector2 AnchorMax
    {
        get;
        set => Change(ref field, value);
    } = Middle;
    public Vector2 Pivot
    {
        get;
        set => Change(ref field, value);
    } = Middle;

    /// <summary>The size on a fixed axis, the least size on a fitted one, and what is added on a stretched one.</summary>
    public Vector2 Extent
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The axes on which the box takes the size of its text or its layout.</summary>
    public Axes Fit
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Keeps to its anchors although the parent has a layout.</summary>
    public bool Floats
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Gives up width where a row or column is too narrow.</summary>
    public bool Shrinks
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Its weight when stretched boxes share what is left of a row or column.</summary>
    public float Share
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>Cuts off whatever the children draw outside the box.</summary>
    public bool Clips { get; set; }

    /// <summary>The anchored position: how far the box is from where it rests.</summary>
    public Vector2 Offset
    {
        get => Node.UnsettledPosition - rest;
        set => Node.UnsettledPosition = rest + value;
    }

    public Vector2 Size
    {
        get
        {
            Settle();
            return size;
        }
        set => (Width, Height) = (value.X, value.Y);
    }

    public float Width
    {
        get => Size.X;
        set => Resize(0, value);
    }

    public float Height
    {
        get => Size.Y;
        set => Resize(1, value);
    }

    /// <summary>The rectangle around the pivot.</summary>
    public Rect Rect => Rect.Between(-Size * Pivot, Size * (Vector2.One - Pivot));

    /// <summary>The upright rectangle that holds the box in screen space.</summary>
    public Rect ScreenBounds => BoundsThrough(Node.World);

    /// <summary>Pins the box, by the same point of its own, to a point of the parent.</summary>
    public void Anchor(Vector2 point) => AnchorMin = AnchorMax = Pivot = point;

    /// <summary>Spans the parent, or takes a share of its row or column.</summary>
    public void Stretch(Axes axes)
    {
        for (int axis = 0; axis < 2; axis++)
        {
            if (!axes.HasFlag(FlagOf(axis)))
                continue;
            AnchorMin = AnchorMin.WithElement(axis, 0);
            AnchorMax = AnchorMax.WithElement(axis, 1);
            Extent = Extent.WithElement(axis, 0);
        }
        Fit &= ~axes;
    }

    public bool Stretches(int axis) => AnchorMin[axis] != AnchorMax[axis];

    /// <summary>Turns a point of screen space into one around the pivot.</summary>
    public Vector2 ScreenToLocal(Vector2 point) =>
        Matrix3x2.Invert(Node.World, out var inverse) ? Vector2.Transform(point, inverse) : new Vector2(float.NaN);

    public bool Contains(Vector2 screenPoint) => Rect.Contains(ScreenToLocal(screenPoint));

    internal Rect BoundsThrough(in Matrix3x2 matrix)
    {
        var centre = Vector2.Transform(Rect.Center, matrix);
        var extent =
            Vector2.Abs(new Vector2(matrix.M11, matrix.M12)) * size.X
            + Vector2.Abs(new Vector2(matrix.M21, matrix.M22)) * size.Y;
        return Rect.Around(centre, extent);
    }

    private static Axes FlagOf(int axis) => axis == 0 ? Axes.X : Axes.Y;

    private void Resize(int axis, float length)
    {
        Fit &= ~FlagOf(axis);
        Extent = Extent.WithElement(axis, Stretches(axis) ? Extent[axis] + length - Size[axis] : length);
    }

    private void Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        setting = value;
        Unsettle();
    }
}
