namespace Duskmere.Engine;

/// <summary>
/// Finds the numbered things near a rectangle. It is refilled every tick and allocates nothing once warm. Cells wrap
/// around, so the world has no bounds; an answer may hold far-off things, but never misses a near one.
/// </summary>
internal sealed class SpatialGrid(float cellSize)
{
    private const int Side = 64;

    private readonly int[] firstInCell = new int[Side * Side];
    private readonly List<(int Item, int Next)> entries = [default];
    private readonly List<int> lastQueryOf = [];
    private readonly List<int> found = [];
    private int query;

    public void Clear()
    {
        Array.Clear(firstInCell);
        entries.RemoveRange(1, entries.Count - 1);
    }

    public void Add(int item, Rect bounds)
    {
        while (lastQueryOf.Count <= item)
            lastQueryOf.Add(0);
        var (left, bottom, right, top) = CellsOf(bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                ref var first = ref FirstIn(x, y);
                entries.Add((item, first));
                first = entries.Count - 1;
            }
        }
    }

    /// <summary>Each item once. The list is reused by the next call.</summary>
    public List<int> Near(Rect bounds)
    {
        found.Clear();
        query++;
        var (left, bottom, right, top) = CellsOf(bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                for (var entry = FirstIn(x, y); entry != 0; entry = entries[entry].Next)
                {
                    var item = entries[entry].Item;
                    if (lastQueryOf[item] != query)
                        found.Add(item);
                    lastQueryOf[item] = query;
                }
            }
        }
        return found;
    }

    private ref int FirstIn(int x, int y) => ref firstInCell[(y & Side - 1) * Side + (x & Side - 1)];

    private (int Left, int Bottom, int Right, int Top) CellsOf(Rect bounds)
    {
        const float farthest = 1e6f;
        var min = Vector2.Clamp(bounds.Min / cellSize, new Vector2(-farthest), new Vector2(farthest));
        var max = Vector2.Min(bounds.Max / cellSize, min + new Vector2(Side - 1));
        return (Maths.Floor(min.X), Maths.Floor(min.Y), Maths.Floor(max.X), Maths.Floor(max.Y));
    }
}
