namespace kwb;

/// <summary>A point quadtree that is refilled every frame, so clearing it keeps its nodes.</summary>
public sealed class QuadTree<T>
    where T : IHasRect, IHasID
{
    /// <summary>A leaf this small is not split: a crowd on one spawn point would split it for ever.</summary>
    private const float SmallestRadius = 0.5f;

    private readonly Rectangle boundry;
    private readonly int maxSize;
    private readonly List<T> nodes;

    /// <summary>North-east, north-west, south-east, south-west: the order that settles every tie.</summary>
    private QuadTree<T>[]? quarters;
    private bool divided;

    /// <summary>Around the entries here and below, which may jut out of the boundary.</summary>
    private Edges filled = Edges.None;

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
        if (!boundry.Contains(entry.rect.x, entry.rect.y))
            return false;
        Place(entry);
        return true;
    }

    /// <summary>Appends the ids of the entries whose squares overlap the area.</summary>
    public void Query(ref List<int> found, Rectangle searchingArea) => Collect(found, EdgesOf(searchingArea));

    public void ClearAllNodes()
    {
        nodes.Clear();
        filled = Edges.None;
        if (!divided)
            return;
        divided = false;
        foreach (var quarter in quarters!)
            quarter.ClearAllNodes();
    }

    public void SubDivide()
    {
        quarters ??= [Quarter(1, 1), Quarter(-1, 1), Quarter(1, -1), Quarter(-1, -1)];
        divided = true;
        foreach (var entry in nodes)
            QuarterOf(entry).Place(entry);
        nodes.Clear();
    }

    private static Edges EdgesOf(Rectangle square)
    {
        var (center, reach) = (new Vector2(square.x, square.y), new Vector2(square.radius));
        return new Edges(center - reach, center + reach);
    }

    private void Collect(List<int> found, Edges area)
    {
        if (divided)
        {
            foreach (var quarter in quarters!)
            {
                if (quarter.filled.Overlaps(area))
                    quarter.Collect(found, area);
            }
        }
        foreach (var entry in nodes)
        {
            if (EdgesOf(entry.rect).Overlaps(area))
                found.Add(entry.ID);
        }
    }

    private void Place(T entry)
    {
        var edges = EdgesOf(entry.rect);
        for (var tree = this; ; tree = tree.QuarterOf(entry))
        {
            tree.filled = tree.filled.Union(edges);
            if (!tree.divided && tree.nodes.Count >= maxSize && tree.boundry.radius > SmallestRadius)
                tree.SubDivide();
            if (tree.divided)
                continue;
            tree.nodes.Add(entry);
            return;
        }
    }

    private QuadTree<T> QuarterOf(T entry) =>
        quarters![(entry.rect.x < boundry.x ? 1 : 0) + 2 * (entry.rect.y < boundry.y ? 1 : 0)];

    private QuadTree<T> Quarter(int east, int north)
    {
        var half = boundry.radius / 2;
        return new(new Rectangle(boundry.x + east * half, boundry.y + north * half, half), maxSize);
    }

    // Nothing in the game calls what follows.

    public int Count() => divided ? quarters!.Sum(quarter => quarter.Count()) : nodes.Count;

    /// <summary>Hands the square of every node in use to a debug view.</summary>
    public void ShowBoundries(Action<Rectangle> showBound)
    {
        showBound(boundry);
        foreach (var quarter in divided ? quarters! : [])
            quarter.ShowBoundries(showBound);
    }
}
