namespace kwb;

/// <summary>The pools of burning ground, by tag. A template stored under "MolotovBurns/" + tag gets its pool on first use.</summary>
public class MolotovFactory : FactoryPoolBase
{
    public const string TemplateFolder = "MolotovBurns/";

    /// <summary>Pools to be filled ahead. None is listed: each is made on first use.</summary>
    public List<MolotovPool> molotovPools = [];

    private readonly Dictionary<string, NodePool> pooledObjectsDictionary = [];

    public static MolotovFactory SharedInstance => Scene.Sole<MolotovFactory>()!;

    /// <summary>Pools copies under <paramref name="asset"/>, or else the template's name. The first pool of a tag wins.</summary>
    public void AddMolotovBurnToPool(MolotovBurn template, string? asset, int count) =>
        AddMolotovBurnToPool(template.Node, asset, count, null);

    /// <param name="added">Learns whether the template is a zone; not called for a tag that is pooled already.</param>
    public void AddMolotovBurnToPool(Node template, string? asset, int count, Action<bool>? added) =>
        NodePool.Register<MolotovBurn>(pooledObjectsDictionary, template, asset, Node, count, added);

    public void AddMolotovBurnToPool(string asset, int count)
    {
        if (!pooledObjectsDictionary.ContainsKey(asset) && Templates.Find(TemplateFolder + asset) is { } template)
            AddMolotovBurnToPool(template, asset, count, null);
    }

    /// <summary>A hidden zone for the caller to set up and show, or null for an unknown tag.</summary>
    public MolotovBurn? GetPooledMolotovBurnObject(string tag)
    {
        AddMolotovBurnToPool(tag, 4);
        return pooledObjectsDictionary.GetValueOrDefault(tag)?.Take().Get<MolotovBurn>();
    }

    public List<Node>? GetAllMolotovBurnObjectsByTag(string tag) =>
        pooledObjectsDictionary.GetValueOrDefault(tag)?.Copies;

    public void DisableEnemyMolotovs() => Disable(static zone => zone.IsHostile);

    public override void PoolOnBattle(int index) =>
        Preload(
            index,
            molotovPools.Select(pool =>
                (Action)(() => AddMolotovBurnToPool(pool.molotovBurn, pool.pool_tag, pool.count))
            )
        );

    private void Disable(Func<MolotovBurn, bool> chosen)
    {
        foreach (var zone in pooledObjectsDictionary.Values.SelectMany(pool => pool.Copies))
        {
            if (chosen(zone.Require<MolotovBurn>()))
                zone.Hide();
        }
    }

    // Nothing in the game calls what follows.

    public void DisableAllMolotovs() => Disable(static _ => true);
}
