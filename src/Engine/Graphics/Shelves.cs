namespace Duskmere.Engine;

/// <summary>
/// Shares a square texture out among pictures, in rows of like height. When it is full, the rows that have been out of
/// sight the longest make way, so that a new screen does not cost the town its pictures.
/// </summary>
public sealed class Shelves(int side)
{
    /// <summary>From top to bottom, without gaps. Free space is a shelf that holds nothing.</summary>
    private readonly List<Shelf> shelves = [new(0, side / 2), new(side / 2, side / 2)];

    /// <summary>Null if only shelves that were shown at <paramref name="now"/> could make room. Time counts from 1.</summary>
    public (Shelf Shelf, int Left)? Reserve(int width, int height, long now)
    {
        // Backdrops get shelves of one height, so that each can take another's place.
        bool isTall = height > side / 8;
        int needed = isTall ? Math.Max(height, side / 4) : height;
        int roomy = isTall ? needed : needed + needed / 8;

        // Low shelves keep to the upper half while they can: some are always in sight, and would split up the room.
        var shelf =
            shelves.Find(each =>
                each.Used > 0 && needed <= each.Height && needed >= each.Height * 0.7f && each.Used + width <= side
            )
            ?? (isTall ? Open(roomy, now, side / 2, side) : Open(roomy, now, 0, side / 2))
            ?? Open(roomy, now, 0, side);
        if (shelf is null)
            return null;
        (shelf.Used, shelf.ShownAt) = (shelf.Used + width, now);
        return (shelf, shelf.Used - width);
    }

    /// <summary>Gives up the lower half, in sight or not. It holds few pictures, and its room comes back in one piece.</summary>
    public void ClearLowerHalf()
    {
        int first = shelves.FindIndex(each => each.Top + each.Height > side / 2);
        Replace(first, shelves.Count - first, side - shelves[first].Top);
    }

    private Shelf? Open(int height, long now, int top, int bottom)
    {
        var (first, count, age) = (0, 0, now);
        for (int start = 0; start < shelves.Count; start++)
        {
            if (shelves[start].Top < top || shelves[start].Top + height > bottom)
                continue;
            var (end, room, newest) = (start, 0, 0L);
            for (; end < shelves.Count && room < height; end++)
                (room, newest) = (room + shelves[end].Height, Math.Max(newest, shelves[end].ShownAt));
            if (room >= height && newest < age)
                (first, count, age) = (start, end - start, newest);
        }
        return count == 0 ? null : Replace(first, count, height);
    }

    private Shelf Replace(int first, int count, int height)
    {
        var old = shelves.GetRange(first, count);
        old.ForEach(each => each.IsGone = true);
        shelves.RemoveRange(first, count);
        var shelf = new Shelf(old[0].Top, height);
        shelves.Insert(first, shelf);
        if (old.Sum(each => each.Height) - height is > 0 and var rest)
            shelves.Insert(first + 1, new Shelf(shelf.Top + height, rest));
        return shelf;
    }

    public sealed class Shelf(int top, int height)
    {
        public int Top => top;
        public int Height => height;

        /// <summary>When any of its pictures was last drawn.</summary>
        public long ShownAt { get; set; }

        /// <summary>Its room has been given to others, and its pictures are lost.</summary>
        public bool IsGone { get; internal set; }

        internal int Used { get; set; }
    }
}
