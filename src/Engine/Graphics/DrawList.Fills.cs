namespace Duskmere.Engine;

/// <summary>The side that a linear fill grows from.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,
}

// The ways of covering an area other than stretching.
public sealed partial class DrawList
{
    /// <summary>
    /// Draws a nine-slice: the rim keeps its size, <paramref name="rimScale"/> local units a pixel, and shrinks evenly
    /// where the area is too small for it.
    /// </summary>
    public void Sliced(Sprite? sprite, Rect area, in Matrix3x2 matrix, in Paint paint, float rimScale = 1)
    {
        if (sprite is not { IsSliced: true })
        {
            Sprite(sprite, area, matrix, paint);
            return;
        }
        if (area.Width <= 0 || area.Height <= 0)
            return;
        var (left, top, right, bottom) = sprite.Border;
        float scale = MathF.Min(rimScale, MathF.Min(area.Width / (left + right), area.Height / (top + bottom)));
        Vector2 min = area.Min,
            max = area.Max,
            size = sprite.Size,
            zoom = ScaleOf(matrix);
        ReadOnlySpan<float> x = [min.X, min.X + left * scale, max.X - right * scale, max.X];
        ReadOnlySpan<float> y = [min.Y, min.Y + bottom * scale, max.Y - top * scale, max.Y];
        ReadOnlySpan<float> u = [0, left / size.X, 1 - right / size.X, 1];
        ReadOnlySpan<float> v = [0, bottom / size.Y, 1 - top / size.Y, 1];
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
            Part(
                sprite,
                Cell(x, y, column, row),
                Cell(u, v, column, row),
                matrix,
                paint,
                scale * MathF.Max(zoom.X, zoom.Y)
            );

        static Rect Cell(ReadOnlySpan<float> x, ReadOnlySpan<float> y, int column, int row) =>
            new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
    }

    /// <summary>Repeats a sprite over an area, <paramref name="scroll"/> tiles along from its bottom left.</summary>
    public void Tiled(
        Sprite sprite,
        Rect area,
        in Matrix3x2 matrix,
        in Paint paint,
        Vector2 tileSize,
        Vector2 scroll = default
    )
    {
        if (tileSize.X <= 0 || tileSize.Y <= 0)
            return;
        float magnification = Magnification(sprite, new Rect(0, 0, tileSize.X, tileSize.Y), matrix);
        var end = scroll + area.Size / tileSize;
        for (float row = MathF.Floor(scroll.Y); row < end.Y; row++)
        for (float column = MathF.Floor(scroll.X); column < end.X; column++)
        {
            var tile = new Vector2(column, row);
            Vector2 from = Vector2.Max(tile, scroll),
                to = Vector2.Min(tile + Vector2.One, end);
            var shown = Rect.Between(area.Min + (from - scroll) * tileSize, area.Min + (to - scroll) * tileSize);
            Part(sprite, shown, Rect.Between(from - tile, to - tile), matrix, paint, magnification);
        }
    }

    /// <summary>Shows a fraction of a sprite, cut straight. A nine-slice shrinks instead, keeping its rounded end.</summary>
    public void FilledLinear(
        Sprite? sprite,
        Rect area,
        in Matrix3x2 matrix,
        in Paint paint,
        float amount,
        FillFrom from = FillFrom.Left,
        float rimScale = 1
    )
    {
        amount = Math.Clamp(amount, 0, 1);
        Rect uv = from switch
        {
            FillFrom.Left => new(0, 0, amount, 1),
            FillFrom.Right => new(1 - amount, 0, amount, 1),
            FillFrom.Bottom => new(0, 0, 1, amount),
            _ => new(0, 1 - amount, 1, amount),
        };
        var size = area.Size;
        var shown = Rect.Between(area.Min + uv.Min * size, area.Min + uv.Max * size);
        if (sprite is { IsSliced: true })
            Sliced(sprite, shown, matrix, paint, rimScale);
        else
            Part(sprite, shown, uv, matrix, paint, Magnification(sprite, area, matrix));
    }

    /// <summary>Shows a sector of a sprite that starts at twelve o'clock.</summary>
    public void FilledRadial(
        Sprite? sprite,
        Rect area,
        in Matrix3x2 matrix,
        in Paint paint,
        float amount,
        bool clockwise = true
    )
    {
        const int Wedges = 8; // Each ends on a corner or the middle of a side, so it is a triangle.
        float magnification = Magnification(sprite, area, matrix);
        float turn = (clockwise ? MathF.Tau : -MathF.Tau) / Wedges;
        float end = Math.Clamp(amount, 0, 1) * Wedges;
        var toScreen = Matrix3x2.CreateScale(area.Width, area.Height) * Matrix3x2.CreateTranslation(area.Min) * matrix;
        for (int wedge = 0; wedge < end; wedge++)
        {
            var last = At(Rim(MathF.Min(wedge + 1, end) * turn));
            Add(sprite, At(new Vector2(0.5f)), At(Rim(wedge * turn)), last, last, paint, magnification);
        }

        Corner At(Vector2 uv) => new(Vector2.Transform(uv, toScreen), uv);

        static Vector2 Rim(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector2(0.5f) + new Vector2(sin, cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
        }
    }
}
