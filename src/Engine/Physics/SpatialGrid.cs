namespace Duskmere.Engine;

/// <summary>
/// Finds the numbered things that overlap a rectangle. It is refilled every tick and allocates nothing once warm. Cells
/// wrap around, so the world has no bounds.
/// </summary>
internal sealed class SpatialGrid(float cellSize)
{
    private const int Side = 64;

    private readonly int[] firstInCell = new int[Side * Side];
    private readonly List<(Edges Edges, int Item, int Next)> entries = [default];
    private readonly List<int> lastQueryOf = [];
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
        var edges = new Edges(bounds);
        var (left, bottom, right, top) = CellsOf(bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                ref var first = ref FirstIn(x, y);
                entries.Add((edges, item, first));
                first = entries.Count - 1;
            }
        }
    }

    /// <summary>Each item once, also one that only touches. One search at a time.</summary>
    public Search Overlapping(Rect bounds) => new(this, bounds);

    private ref int FirstIn(int x, int y) => ref firstInCell[(y & Side - 1) * Side + (x & Side - 1)];

    private (int Left, int Bottom, int Right, int Top) CellsOf(Rect bounds)
    {
        const float farthest = 1e6f;
        var min = Vector2.Clamp(bounds.Min / cellSize, new Vector2(-farthest), new Vector2(farthest));
        var max = Vector2.Min(bounds.Max / cellSize, min + new Vector2(Side - 1));
        return (Maths.Floor(min.X), Maths.Floor(min.Y), Maths.Floor(max.X), Maths.Floor(max.Y));
    }

    /// <summary>Looks only as far as it is asked to, so the first few of a great heap cost no more than a few.</summary>
    public struct Search
    {
        private readonly SpatialGrid grid;
        private readonly Edges area;
        private readonly (int Left, int Bottom, int Right, int Top) cells;
        private int x,
            y,
            entry;

        public Search(SpatialGrid grid, Rect bounds)
        {
            (this.grid, area, cells) = (grid, new Edges(bounds), grid.CellsOf(bounds));
            (x, y) = (cells.Left, cells.Bottom);
            entry = grid.FirstIn(x, y);
            grid.query++;
        }

        public int Current { get; private set; }

        public readonly Search GetEnumerator() => this;

        public bool MoveNext()
        {
            while (true)
            {
                while (entry != 0)
                {
                    (var edges, Current, entry) = grid.entries[entry];
                    if (!edges.Overlaps(area) || grid.lastQueryOf[Current] == grid.query)
                        continue;
                    grid.lastQueryOf[Current] = grid.query;
                    return true;
                }
                (x, y) = x < cells.Right ? (x + 1, y) : (cells.Left, y + 1);
                if (y > cells.Top)
                    return false;
                entry = grid.FirstIn(x, y);
            }
        }
    }
}
