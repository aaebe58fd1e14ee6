namespace Duskmere.Engine;

/// <summary>Sets the children from top to bottom. Those that stretch on y share the height that the others leave.</summary>
public sealed class ColumnLayout : LineLayout
{
    /// <summary>
    /// Where each child was dealt to, if there are several lanes: none changes under the pointer because another has grown.
    /// </summary>
    private Dictionary<Box, int>? lanes;
    private int laneCount;

    /// <summary>The frame in which they were dealt out. Until it ends, what is still being filled counts as it grows.</summary>
    private int dealtIn;

    /// <summary>
    /// The least width of a lane, if the column goes on beside itself where there is room for several. Each child then goes
    /// below the shortest lane, and one that stretches on y fills it up. They are dealt out anew when the column is shown,
    /// when one joins them, and when there is room for another number of lanes. 0 keeps to a single lane.
    /// </summary>
    public float LaneWidth
    {
        get;
        set => Reshape(ref field, value);
    }

    /// <summary>The room between two lanes.</summary>
    public float Gutter
    {
        get;
        set => Reshape(ref field, value);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        lanes?.Clear();
    }

    private protected override float MeasureWidth(List<Box> items)
    {
        float width = 0;
        foreach (var item in items)
            width = MathF.Max(width, item.WantedWidth);
        return width;
    }

    private protected override float MeasureHeight(List<Box> items, float width)
    {
        if (LanesIn(width) > 1)
            return Shelve(items, new Vector2(width, 0));
        float height = Gaps(items);
        foreach (var item in items)
            height += item.WantedHeight(WidthOf(item, width));
        return height;
    }

    private protected override void Arrange(List<Box> items, Vector2 min, Vector2 room)
    {
        if (LanesIn(room.X) > 1)
        {
            float spare = room.Y - MathF.Min(Shelve(items, room), room.Y);
            Shelve(items, room, min + new Vector2(0, room.Y - spare * (1 - Gravity.Y)));
            return;
        }
        float left = room.Y - Gaps(items),
            shares = 0;
        foreach (var item in items)
        {
            if (item.Stretches(1))
                shares += item.Share;
            else
                left -= item.WantedHeight(WidthOf(item, room.X));
        }
        float y = room.Y - (shares > 0 ? 0 : left * (1 - Gravity.Y));
        foreach (var item in items)
        {
            float width = WidthOf(item, room.X);
            float height = item.Stretches(1) ? MathF.Max(left, 0) * item.Share / shares : item.WantedHeight(width);
            item.Place(min + new Vector2((room.X - width) * Gravity.X, y - height), new Vector2(width, height));
            y -= height + Spacing;
        }
    }

    private int LanesIn(float width) => LaneWidth > 0 ? (int)((width + Gutter) / (LaneWidth + Gutter)) : 1;

    /// <summary>Deals the children out to the lanes, and places them if it is told where the top left corner is.</summary>
    /// <returns>The height of the longest lane.</returns>
    private float Shelve(List<Box> items, Vector2 room, Vector2? corner = null)
    {
        Span<float> ends = stackalloc float[LanesIn(room.X)];
        float step = (room.X + Gutter) / ends.Length,
            longest = 0;
        lanes ??= [];
        bool areDealt = laneCount == ends.Length && dealtIn != Clock.Frame && items.TrueForAll(lanes.ContainsKey);
        if (corner is not null && !areDealt)
        {
            (laneCount, dealtIn) = (ends.Length, Clock.Frame);
            lanes.Clear();
        }
        foreach (var item in items)
        {
            int lane = areDealt ? lanes[item] : ShortestOf(ends);
            float width = WidthOf(item, step - Gutter),
                height = item.WantedHeight(width);
            if (item.Stretches(1))
                height = MathF.Max(height, room.Y - ends[lane]);
            if (corner is { } start)
            {
                lanes[item] = lane;
                float x = step * lane + (step - Gutter - width) * Gravity.X;
                item.Place(start + new Vector2(x, -ends[lane] - height), new Vector2(width, height));
            }
            longest = MathF.Max(longest, ends[lane] + height);
            ends[lane] += height + Spacing;
        }
        return longest;
    }

    private static int ShortestOf(ReadOnlySpan<float> ends)
    {
        int shortest = 0;
        for (int lane = 1; lane < ends.Length; lane++)
            if (ends[lane] < ends[shortest])
                shortest = lane;
        return shortest;
    }

    private static float WidthOf(Box item, float room) =>
        item.Stretches(0) ? room + item.Extent.X
        : item.Shrinks ? MathF.Min(item.WantedWidth, room)
        : item.WantedWidth;
}
