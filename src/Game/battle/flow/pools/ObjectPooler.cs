namespace kwb;

/// <summary>
/// The battle's pools of effects, shots and pickups, by tag. A copy is in use while it is shown, and hiding it gives it
/// back. A template stored under "Pool/" + tag gets its pool on first use; others are added with <see cref="AddObject"/>.
/// </summary>
public sealed class ObjectPooler : Component
{
    public const string TemplateFolder = "Pool/";

    private readonly Dictionary<string, NodePool> pools = [];

    public static ObjectPooler SharedInstance => Scene.Sole<ObjectPooler>()!;

    /// <summary>A hidden copy for the caller to place and show, or null for an unknown tag.</summary>
    public Node? GetPooledObject(string tag) => Find(tag)?.Take();

    /// <summary>Takes a copy, places it and shows it. An unknown tag shows nothing.</summary>
    public Node? Spawn(string tag, Vector2 position, Vector2? scale = null)
    {
        if (GetPooledObject(tag) is not { } copy)
            return null;
        copy.Position = position;
        copy.LocalScale = scale ?? copy.LocalScale;
        copy.Show();
        return copy;
    }

    /// <summary>Makes a pool, unless the tag has one already.</summary>
    public void AddObject(string tag, Node GO, int amt = 2, bool exp = true) =>
        ObjectPoolItemToPooledObject(new ObjectPoolItem(tag, GO, amt, exp));

    /// <summary>Fills the pool of a stored template ahead of its first use.</summary>
    public void Prepare(string tag, int count) => AddObject(tag, Templates.Get(TemplateFolder + tag), count);

    /// <summary>Turns builders by tag into a family of stored templates.</summary>
    public static IEnumerable<(string, Func<Node>)> Family(params IEnumerable<(string Tag, Func<Node> Build)> pools) =>
        pools.Select(pool => (TemplateFolder + pool.Tag, pool.Build));

    public void ObjectPoolItemToPooledObject(ObjectPoolItem item)
    {
        if (!pools.ContainsKey(item.tag))
            pools[item.tag] = new NodePool(item.objectToPool, Node, item.amountToPool);
    }

    /// <summary>The pool's live list, or null for an unknown tag.</summary>
    public List<Node>? GetAllPooledObjects(string tag) => Find(tag)?.Copies;

    public void DeActiveAllPoolObject(string tag)
    {
        if (!pools.TryGetValue(tag, out var pool))
            return;
        // Counted, because hiding a copy may take another from the same pool.
        for (var i = 0; i < pool.Copies.Count; i++)
            pool.Copies[i].Hide();
    }

    private NodePool? Find(string tag)
    {
        if (!pools.ContainsKey(tag) && Templates.Find(TemplateFolder + tag) is { } template)
            AddObject(tag, template, amt: 4);
        return pools.GetValueOrDefault(tag);
    }
}
