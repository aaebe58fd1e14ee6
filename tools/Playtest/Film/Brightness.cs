/*
 * Boils a picture down to a coarse grid of brightness values, so that two frames can be compared
 * without looking at each pixel. The constructor averages the pixels under each cell, row by row
 * from the top left. DifferenceFrom and CellAt then tie an index in that grid to its place on the
 * canvas.
 */
using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>How bright a picture is, from 0 to 1, in cells of 20 canvas units.</summary>
internal sealed class Brightness
{
    private const float CellSize = 20;

    private readonly float[] cells;
    private readonly int columns;

    public Brightness(SKPixmap pixels)
    {
        var (width, height) = ((int)(Viewport.Size.X / CellSize), (int)(Viewport.Size.Y / CellSize));
        (columns, cells) = (width, new float[width * height]);
        var bytes = pixels.GetPixelSpan();
        for (int row = 0; row < height; row++)
        for (int column = 0; column < width; column++)
        {
            // Neighbours share an edge, so no pixel is skipped or counted twice even if the
            // division leaves a rest: 25 pixels over 10 columns give 0 to 2, 2 to 5, 5 to 7. The
            // picture needs at least as many pixels as cells each way, or a cell is empty and its
            // mean is NaN.
            var (left, right) = (column * pixels.Width / width, (column + 1) * pixels.Width / width);
            var (top, bottom) = (row * pixels.Height / height, (row + 1) * pixels.Height / height);
            int sum = 0;
            for (int y = top; y < bottom; y++)
            for (int x = left; x < right; x++)
            {
                // Rows are found by RowBytes, since they may be padded, and a pixel takes four
                // bytes.
                var pixel = bytes[(y * pixels.RowBytes + x * 4)..];
                sum += pixel[0] * 2 + pixel[1] * 5 + pixel[2];
            }
            // The weights 2, 5 and 1 add up to 8, so a cell whose three bytes are all 255 comes to
            // exactly 1.
            cells[row * width + column] = sum / (8f * 255 * (bottom - top) * (right - left));
        }
    }

    public ReadOnlySpan<float> Cells => cells;

    /// <summary>The mean difference from another picture within a part of the screen.</summary>
    public float DifferenceFrom(Brightness other, Rect area)
    {
        var (sum, count) = (0f, 0);
        for (int i = 0; i < Math.Min(cells.Length, other.cells.Length); i++)
            if (area.Overlaps(CellAt(i)))
                (sum, count) = (sum + MathF.Abs(cells[i] - other.cells[i]), count + 1);
        // An area that touches no cell counts as unchanged instead of dividing by zero.
        return count == 0 ? 0 : sum / count;
    }

    /// <summary>
    /// Rows count downwards while canvas y grows upwards, so the lower edge is one row further
    /// down. With 10 columns, index 23 is column 3 of row 2: 60 right of the left edge, its bottom
    /// 60 below the top.
    /// </summary>
    public Rect CellAt(int index) =>
        new(
            Viewport.Bounds.Min.X + index % columns * CellSize,
            Viewport.Bounds.Max.Y - (index / columns + 1) * CellSize,
            CellSize,
            CellSize
        );
}
