/*
 * Lays out a row by way of one calculation: DealOut turns the width at hand into a Deal, from
 * which WidthOf reads each child's width. MeasureHeight and Arrange both use it, so children are
 * measured at the widths they are then given. MeasureWidth comes without a width to deal out and
 * adds up the wishes instead.
 */
namespace Duskmere.Engine;

/// <summary>Sets the children side by side. Those that stretch on x share the width that the others leave.</summary>
public sealed class RowLayout : LineLayout
{
    /// <summary>How a row's width is dealt out: per unit of share, and what part of its wish a shrinking box gets.</summary>
    private readonly record struct Deal(float PerShare, float Squeeze, float Spare)
    {
        public float WidthOf(Box item) =>
            item.Stretches(0) ? PerShare * item.Share : item.WantedWidth * (item.Shrinks ? Squeeze : 1);
    }

    private protected override float MeasureWidth(List<Box> items)
    {
        float width = Gaps(items);
        foreach (var item in items)
            width += item.WantedWidth;
        return width;
    }

    private protected override float MeasureHeight(List<Box> items, float width)
    {
        var deal = DealOut(items, width);
        float height = 0;
        foreach (var item in items)
            height = MathF.Max(height, item.WantedHeight(deal.WidthOf(item)));
        return height;
    }

    private protected override void Arrange(List<Box> items, Vector2 min, Vector2 room)
    {
        var deal = DealOut(items, room.X);
        // Spare is negative when the row overflows; gravity 0.5 then lets it stick out equally at
        // both ends.
        float x = deal.Spare * Gravity.X;
        foreach (var item in items)
        {
            float width = deal.WidthOf(item);
            float height = item.Stretches(1) ? room.Y + item.Extent.Y : item.WantedHeight(width);
            item.Place(min + new Vector2(x, (room.Y - height) * Gravity.Y), new Vector2(width, height));
            x += width + Spacing;
        }
    }

    private Deal DealOut(List<Box> items, float width)
    {
        float left = width - Gaps(items),
            shares = 0,
            yielding = 0;
        foreach (var item in items)
        {
            if (item.Stretches(0))
            {
                shares += item.Share;
                continue;
            }
            left -= item.WantedWidth;
            yielding += item.Shrinks ? item.WantedWidth : 0;
        }
        // With nothing left over, stretched boxes get a width of 0.
        if (left >= 0)
            return shares > 0 ? new Deal(left / shares, 1, 0) : new Deal(0, 1, left);
        float given = MathF.Min(-left, yielding);
        // Wishes of 80 (shrinking) and 40 in a width of 100 without spacing: left is -20, given
        // 20, Squeeze 0.75, so 60 + 40 fit.
        return new Deal(0, yielding > 0 ? 1 - given / yielding : 1, left + given);
    }
}
