namespace kwb;

/// <summary>A point quadtree that is refilled every frame, so clearing it keeps its nodes.</summary>
public sealed class QuadTree<T>
    where T : IHasRect, IHasID
{
    /// <summary>A leaf this small is not split: a crowd on one spawn point would split it for ever.</summary>
    const float SmallestRadius = 0.5f;

    readonly Rectangle boundry;
    readonly int maxSize;
    readonly List<T> nodes;

    /// <summary>North-east, north-west, south-east, south-west: the order that settles every tie.</summary>
    QuadTree<T>[]? quarters;
    bool divided;

    /// <summary>The largest half-size filed here or below: entries are filed by their centres, and may jut out this far.</summary>
    float overhang;

    public QuadTree(Rectangle boundary, int size)
    {
        if (boundary.radius == 0)
        {
            Log.Error("Radius of the boundry cannot be zero.");
            boundary = new Rectangle(boundary.x, boundary.y, 0.1f);
        }
        boundry = boundary;
        maxSize = size;
        nodes = new List<T>(size);
    }

    /// <summary>Files the entry by its centre; false if that lies outside the tree.</summary>
    public bool Insert(T entry)
    {
        if (entry.rect.radius == 0)
            Log.Error("Radius of the inserted boundry cannot be zero.");
        return Place(entry);
    }

    /// <summary>Appends the ids of the entries whose squares overlap the area.</summary>
    public void Query(ref List<int> found, Rectangle searchingArea)
    {
        var reach = new Rectangle(boundry.x, boundry.y, boundry.radius + overhang);
        if ((!divided && nodes.Count == 0) || !reach.Overlaps(searchingArea))
            return;
        if (divided)
        {
            foreach (var quarter in quarters!)
                quarter.Query(ref found, searchingArea);
        }
        foreach (var entry in nodes)
        {
            if (entry.rect.Overlaps(searchingArea))
                found.Add(entry.ID);
        }
    }

    public void ClearAllNodes()
    {
        nodes.Clear();
        overhang = 0;
        if (!divided)
            return;
        divided = false;
        foreach (var quarter in quarters!)
            quarter.ClearAllNodes();
    }

    public int Count() => divided ? quarters!.Sum(quarter => quarter.Count()) : nodes.Count;

    public void SubDivide()
    {
        quarters ??= [Quarter(1, 1), Quarter(-1, 1), Quarter(1, -1), Quarter(-1, -1)];
        divided = true;
        foreach (var entry in nodes)
            PassDown(entry);
        nodes.Clear();
    }

    /// <summary>Hands the square of every node in use to a debug view.</summary>
    public void ShowBoundries(Action<Rectangle> showBound)
    {
        showBound(boundry);
        foreach (var quarter in divided ? quarters! : [])
            quarter.ShowBoundries(showBound);
    }

    bool Place(T entry)
    {
        if (!boundry.Contains(entry.rect.x, entry.rect.y))
            return false;
        overhang = MathF.Max(overhang, entry.rect.radius);
        if (!divided && nodes.Count >= maxSize && boundry.radius > SmallestRadius)
            SubDivide();
        if (divided)
            return PassDown(entry);
        nodes.Add(entry);
        return true;
    }

    bool PassDown(T entry)
    {
        foreach (var quarter in quarters!)
        {
            if (quarter.Place(entry))
                return true;
        }
        Log.Warning("It should not reach here");
        return false;
    }

    QuadTree<T> Quarter(int east, int north)
    {
        var half = boundry.radius / 2;
        return new(new Rectangle(boundry.x + east * half, boundry.y + north * half, half), maxSize);
    }
}
