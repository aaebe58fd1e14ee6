namespace Duskmere.Engine;

/// <summary>Sets the children from top to bottom. Those that stretch on y share the height that the others leave.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override float MeasureWidth(List<Box> items)
    {
        float width = 0;
        foreach (var item in items)
            width = MathF.Max(width, item.WantedWidth);
        return width;
    }

    private protected override float MeasureHeight(List<Box> items, float width)
    {
        float height = Gaps(items);
        foreach (var item in items)
            height += item.WantedHeight(WidthOf(item, width));
        return height;
    }

    private protected override void Arrange(List<Box> items, Vector2 min, Vector2 room)
    {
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

    private static float WidthOf(Box item, float room) =>
        item.Stretches(0) ? room + item.Extent.X
        : item.Shrinks ? MathF.Min(item.WantedWidth, room)
        : item.WantedWidth;
}
