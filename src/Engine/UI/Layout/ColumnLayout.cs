namespace Duskmere.Engine;

/// <summary>How a column that goes on beside itself deals its children out to the lanes.</summary>
public enum LaneOrder
{
    /// <summary>One after the other, each below the shortest lane.</summary>
    InTurn,

    /// <summary>
    /// The tallest first, which keeps the longest lane short. They are still read in their order. In a list that has to be
    /// scrolled all the same, they are dealt out in turn, so that the first ones lie at its top.
    /// </summary>
    TallestFirst,

    /// <summary>
    /// Lane by lane, cut where each has its share of the height. Whoever goes to the end of such a list moves the others up,
    /// and hardly one to the side.
    /// </summary>
    Downwards,
}

/// <summary>Sets the children from top to bottom. Those that stretch on y share the height that the others leave.</summary>
public sealed class ColumnLayout : LineLayout
{
    /// <summary>
    /// Where each child was dealt to, if there are several lanes: none changes under the pointer because another has grown.
    /// </summary>
    private Dictionary<Box, int> lanes = [];
    private int laneCount;

    /// <summary>The frame in which they were dealt out. Until it ends, what is still being filled counts as it grows.</summary>
    private int dealtIn;

    /// <summary>
    /// The least width of a lane, if the column goes on beside itself where there is room for several. The children are then
    /// dealt out by the <see cref="LaneOrder"/>, and one that stretches on y fills its lane up. That is done anew when the
    /// column is shown, when one joins or leaves them, and when there is room for another number of lanes. 0 keeps to a
    /// single lane.
    /// </summary>
    public float LaneWidth
    {
        get;
        set => Reshape(ref field, value);
    }

    public LaneOrder LaneOrder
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
        if (lanes.Count == 0)
            return;
        lanes.Clear();
        Box.Unsettle();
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

    /// <summary>Stacks the children in their lanes, and places them if it is told where the top left corner is.</summary>
    /// <returns>The height of the longest lane.</returns>
    private float Shelve(List<Box> items, Vector2 room, Vector2? corner = null)
    {
        Span<float> ends = stackalloc float[LanesIn(room.X)];
        float step = (room.X + Gutter) / ends.Length,
            longest = 0;
        var dealt = lanes;
        if (!AreDealt(items, ends.Length))
        {
            dealt = Deal(items, ends.Length, room with { X = step - Gutter }, LaneOrder);
            if (corner is not null)
                (lanes, laneCount, dealtIn) = (dealt, ends.Length, Clock.Frame);
        }
        foreach (var item in items)
        {
            int lane = dealt[item];
            float width = WidthOf(item, step - Gutter),
                height = HeightOf(item, new(step - Gutter, room.Y - ends[lane]));
            if (corner is { } start)
            {
                float x = step * lane + (step - Gutter - width) * Gravity.X;
                item.Place(start + new Vector2(x, -ends[lane] - height), new Vector2(width, height));
            }
            longest = MathF.Max(longest, ends[lane] + height);
            ends[lane] += height + Spacing;
        }
        return longest;
    }

    /// <summary>The rows of a list are filled anew together, so none of them has a lane to keep.</summary>
    private bool AreDealt(List<Box> items, int count) =>
        LaneOrder != LaneOrder.Downwards
        && laneCount == count
        && dealtIn != Clock.Frame
        && lanes.Count == items.Count
        && items.TrueForAll(lanes.ContainsKey);

    private Dictionary<Box, int> Deal(List<Box> items, int count, Vector2 room, LaneOrder way)
    {
        Dictionary<Box, int> dealt = [];
        if (way == LaneOrder.Downwards)
        {
            float total = items.Sum(item => HeightOf(item, room) + Spacing),
                end = 0;
            foreach (var item in items)
            {
                float height = HeightOf(item, room) + Spacing;
                dealt[item] = Math.Max((int)MathF.Ceiling((end + height / 2) / total * count) - 1, 0);
                end += height;
            }
            return dealt;
        }
        float[] ends = new float[count];
        foreach (var item in items.OrderByDescending(item => way == LaneOrder.InTurn ? 0 : HeightOf(item, room)))
        {
            int lane = dealt[item] = Array.IndexOf(ends, ends.Min());
            ends[lane] += HeightOf(item, room with { Y = room.Y - ends[lane] }) + Spacing;
        }
        // A list is itself as high as need be, so what counts is its view.
        if (
            way == LaneOrder.TallestFirst
            && Node.Parent?.Get<ScrollView>() is { } view
            && ends.Max() - Spacing + Padding.Size.Y > view.Box.Height
        )
            return Deal(items, count, room, LaneOrder.InTurn);
        // The lanes stand in the order of what begins them.
        var order = items.Select(item => dealt[item]).Distinct().ToList();
        return dealt.ToDictionary(each => each.Key, each => order.IndexOf(each.Value));
    }

    private static float HeightOf(Box item, Vector2 room)
    {
        float height = item.WantedHeight(WidthOf(item, room.X));
        return item.Stretches(1) ? MathF.Max(height, room.Y) : height;
    }

    private static float WidthOf(Box item, float room) =>
        item.Stretches(0) ? room + item.Extent.X
        : item.Shrinks ? MathF.Min(item.WantedWidth, room)
        : item.WantedWidth;
}
