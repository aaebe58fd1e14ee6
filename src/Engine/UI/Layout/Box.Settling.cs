namespace Duskmere.Engine;

// A change marks the boxes above it. The next reader of a size or a position settles the marked ones and no others.
public sealed partial class Box
{
    [Copied]
    private Vector2 size,
        rest;
    private bool settled;
    private float wantedWidth = float.NaN,
        wantedHeight,
        measuredAt = float.NaN;

    private Box? Outer => Node?.Parent?.OwnBox;

    /// <summary>Whether its parent's layout, if any, gives it a place.</summary>
    internal bool Flows => Node.ActiveSelf && !Floats;

    internal float WantedWidth
    {
        get
        {
            if (float.IsNaN(wantedWidth))
                wantedWidth = Want(0, Measures(0) ? Node.Get<IBoxContent>()?.ContentWidth() : null);
            return wantedWidth;
        }
    }

    internal float WantedHeight(float width)
    {
        if (width != measuredAt)
            (wantedHeight, measuredAt) = (
                Want(1, Measures(1) ? Node.Get<IBoxContent>()?.ContentHeight(width) : null),
                width
            );
        return wantedHeight;
    }

    internal void Unsettle()
    {
        for (var box = this; box != null; box = box.Outer)
            (box.settled, box.wantedWidth, box.measuredAt) = (false, float.NaN, float.NaN);
    }

    internal void Settle()
    {
        var top = this;
        while (top.Outer is { } outer)
            top = outer;
        if (!top.settled)
            top.PlaceWithin(default);
    }

    /// <summary>Goes to the place that the parent's layout gives it, if one does.</summary>
    internal void FallInLine()
    {
        if (!Floats && Node.Parent?.Get<Layout>() is { Enabled: true })
            Offset = Vector2.Zero;
    }

    /// <summary>Gives the box a rectangle of its parent's space.</summary>
    internal void Place(Vector2 min, Vector2 newSize) => Apply(min + newSize * Pivot, newSize);

    private bool Measures(int axis) => Stretches(axis) || Fit.HasFlag(FlagOf(axis));

    private float Want(int axis, float? content) => MathF.Max(content ?? 0, Stretches(axis) ? 0 : Extent[axis]);

    private void PlaceWithin(Rect outer)
    {
        var stretched = (AnchorMax - AnchorMin) * outer.Size + Extent;
        float width = Stretches(0) ? stretched.X : WantedWidth;
        float height = Stretches(1) ? stretched.Y : WantedHeight(width);
        Apply(outer.Min + Vector2.Lerp(AnchorMin, AnchorMax, Pivot) * outer.Size, new Vector2(width, height));
    }

    /// <summary>For a child of a layout that is hidden, or whose layout is switched off.</summary>
    private void SettleInPlace()
    {
        float width = Stretches(0) ? size.X : WantedWidth;
        Apply(rest, new Vector2(width, Stretches(1) ? size.Y : WantedHeight(width)));
    }

    private void Apply(Vector2 newRest, Vector2 newSize)
    {
        if (newRest != rest)
            Node.UnsettledPosition = newRest + Offset;
        rest = newRest;
        newSize = Vector2.Max(newSize, Vector2.Zero);
        if (settled && newSize == size)
            return;
        (size, settled) = (newSize, true);

        var inner = Rect.Between(-size * Pivot, size * (Vector2.One - Pivot));
        var layout = Node.Get<Layout>();
        if (layout is { Enabled: true })
            layout.Arrange(inner);
        for (int i = 0; i < Node.Children.Count; i++)
        {
            if (Node.Children[i].OwnBox is not { } child)
                continue;
            if (layout == null || child.Floats)
                child.PlaceWithin(inner);
            else if (!child.settled)
                child.SettleInPlace();
        }
    }
}

/// <summary>Something whose size a fitted <see cref="Box"/> takes.</summary>
internal interface IBoxContent
{
    float ContentWidth();
    float ContentHeight(float width);
}
