/*
 * Finds the pool for a template, creating it on first use, and passes spawns on to it. Copies
 * return by their PoolIdentify mark, so Despawn needs no template. When a scene loads, pools whose
 * container is gone are forgotten, and the next Spawn makes new ones.
 */
namespace kwb;

/// <summary>Pools of nodes by template. The battle's own pools go by tag instead.</summary>
public sealed class SmartPool : SingletonMono<SmartPool>
{
    private const int DEFAULT_POOL_SIZE = 3;

    private readonly Dictionary<Node, Pool> pools = [];

    /// <summary>Makes sure that the template has a pool, and returns its container.</summary>
    public Node? Init(Node? template, int quantity = DEFAULT_POOL_SIZE) =>
        template is null ? null : PoolOf(template, quantity).Container;

    public void Preload(Node template, int quantity)
    {
        var pool = PoolOf(template, quantity);
        // ToList makes all the spawns happen before the first return; otherwise one copy would be
        // reused each time. Stored copies are used first: with 3 stored, a Preload of 5 makes 2.
        Enumerable.Range(0, quantity).Select(_ => pool.Spawn(Vector2.Zero, 0f)).ToList().ForEach(pool.Despawn);
    }

    public Node Spawn(Node template, Vector2 position, float rotation) =>
        PoolOf(template, DEFAULT_POOL_SIZE).Spawn(position, rotation);

    public void Despawn(Node node)
    {
        // A node without the mark is merely hidden.
        node.Get<PoolIdentify>()?.pool.Despawn(node);
        node.Hide();
    }

    public void ReturnPool(Node template) => pools.GetValueOrDefault(template)?.ReturnPool();

    public void ReturnPoolAll() => Scene.FindAll<PoolIdentify>().ForEach(copy => Despawn(copy.Node));

    public void DestroyPool(Node template)
    {
        if (pools.Remove(template, out var pool))
            pool.DestroyAll();
    }

    protected override void OnEnable() => Scene.Loaded.Add(ForgetLostPools);

    protected override void OnDisable() => Scene.Loaded.Remove(ForgetLostPools);

    /// <summary>
    /// The quantity counts only when the pool is created, and then just sizes its stack; it makes
    /// no copies.
    /// </summary>
    private Pool PoolOf(Node template, int quantity) =>
        pools.TryGetValue(template, out var pool) ? pool : pools[template] = new Pool(template, quantity);

    private void ForgetLostPools()
    {
        foreach (var (template, pool) in pools)
        {
            // Dictionary permits Remove during enumeration in current .NET; adding an entry here
            // would throw.
            if (!pool.CheckPoolExist())
                pools.Remove(template);
        }
    }
}
