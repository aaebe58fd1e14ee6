namespace kwb;

/// <summary>
/// Which cells of one unit anything covers, a bit for each. Cells wrap around, so it may claim empty ground, but it
/// never denies a square that was added. Most shots are near nobody, and this tells them so without a search.
/// </summary>
public sealed class Footprint
{
    private const int Side = 64;

    private readonly ulong[] rows = new ulong[Side];

    public void Clear() => Array.Clear(rows);

    public void Add(Rectangle square)
    {
        var (columns, bottom, height) = CellsOf(square);
        for (var y = bottom; y < bottom + height; y++)
            rows[y & Side - 1] |= columns;
    }

    public bool MayOverlap(Rectangle square)
    {
        var (columns, bottom, height) = CellsOf(square);
        var covered = 0ul;
        for (var y = bottom; y < bottom + height; y++)
            covered |= rows[y & Side - 1];
        return (covered & columns) != 0;
    }

    private static (ulong Columns, int Bottom, int Height) CellsOf(Rectangle square)
    {
        var radius = MathF.Abs(square.radius);
        var (left, width) = Stretch(square.x, radius);
        var (bottom, height) = Stretch(square.y, radius);
        return (BitOperations.RotateLeft(ulong.MaxValue >> Side - width, left), bottom, height);
    }

    private static (int First, int Count) Stretch(float center, float radius)
    {
        var (first, last) = (Maths.Floor(center - radius), Maths.Floor(center + radius));
        return (first & Side - 1, (int)Math.Min((long)last - first + 1, Side));
    }
}
