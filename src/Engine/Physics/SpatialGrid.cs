using System.Runtime.InteropServices;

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
    private int[] lastQueryOf = [];
    private int[] found = [];
    private int query;

    public void Clear()
    {
        Array.Clear(firstInCell);
        entries.RemoveRange(1, entries.Count - 1);
    }

    public void Add(int item, Rect bounds)
    {
        if (item >= lastQueryOf.Length)
            (lastQueryOf, found) = (new int[2 * item + 1], new int[2 * item + 2]);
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

    /// <summary>Each item once, also one that only touches. Valid until the next call.</summary>
    public ReadOnlySpan<int> Overlapping(Rect bounds)
    {
        var (area, count) = (new Edges(bounds), 0);
        var all = CollectionsMarshal.AsSpan(entries);
        query++;
        var (left, bottom, right, top) = CellsOf(bounds);
        for (var y = bottom; y <= top; y++)
        {
            for (var x = left; x <= right; x++)
            {
                for (var entry = FirstIn(x, y); entry != 0; entry = all[entry].Next)
                {
                    // Always written and only sometimes counted: in a crowd a branch here is a coin toss.
                    var item = found[count] = all[entry].Item;
                    count += all[entry].Edges.Overlaps(area) & lastQueryOf[item] != query ? 1 : 0;
                    lastQueryOf[item] = query;
                }
            }
        }
        return found.AsSpan(0, count);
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
