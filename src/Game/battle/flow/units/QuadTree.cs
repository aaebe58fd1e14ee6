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

    /// <summary>Around the entries here and below, which may jut out of the boundary. See <see cref="EdgesOf"/>.</summary>
    private Vector4 filled = Vector4.PositiveInfinity;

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
        var edges = EdgesOf(searchingArea);
        Collect(found, -new Vector4(edges.Z, edges.W, edges.X, edges.Y));
    }

    public void ClearAllNodes()
    {
        nodes.Clear();
        filled = Vector4.PositiveInfinity;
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

    /// <summary>Left, bottom, minus right and minus top: a union is then a minimum, and an overlap one comparison.</summary>
    private static Vector4 EdgesOf(Rectangle square) =>
        new Vector4(square.x, square.y, -square.x, -square.y) - new Vector4(square.radius);

    /// <param name="limits">The area's right, top, minus left and minus bottom.</param>
    private void Collect(List<int> found, Vector4 limits)
    {
        if (divided)
        {
            foreach (var quarter in quarters!)
            {
                if (Vector4.LessThanOrEqualAll(quarter.filled, limits))
                    quarter.Collect(found, limits);
            }
        }
        foreach (var entry in nodes)
        {
            if (Vector4.LessThanOrEqualAll(EdgesOf(entry.rect), limits))
                found.Add(entry.ID);
        }
    }

    private bool Place(T entry)
    {
        if (!boundry.Contains(entry.rect.x, entry.rect.y))
            return false;
        filled = Vector4.MinNative(filled, EdgesOf(entry.rect));
        if (!divided && nodes.Count >= maxSize && boundry.radius > SmallestRadius)
            SubDivide();
        if (divided)
            return PassDown(entry);
        nodes.Add(entry);
        return true;
    }

    private bool PassDown(T entry)
    {
        foreach (var quarter in quarters!)
        {
            if (quarter.Place(entry))
                return true;
        }
        Log.Warning("It should not reach here");
        return false;
    }

    private QuadTree<T> Quarter(int east, int north)
    {
        var half = boundry.radius / 2;
        return new(new Rectangle(boundry.x + east * half, boundry.y + north * half, half), maxSize);
    }
}
