namespace kwb;

/// <summary>The pools of all projectiles, by tag, and the one place where a recipe becomes a flying shot.</summary>
public class ProjectileFactory : FactoryPoolBase
{
    private const int PreloadCount = 10;

    // No template is listed in these two: a shot's pool is made as its gun, skill or tower is.

    /// <summary>Templates pooled in the delayed phase.</summary>
    public List<Projectile> EnemiesProjectileList = [];

    /// <summary>Templates pooled in the battle phase.</summary>
    public List<Projectile> PreloadOnBattlePhase = [];

    /// <summary>The point that the last thrower aimed at; every projectile spawned afterwards gets it.</summary>
    public Vector2 targetenemy;

    private readonly Dictionary<string, NodePool> pooledObjectsDictionary = [];

    public static ProjectileFactory SharedInstance => Scene.Sole<ProjectileFactory>()!;

    /// <summary>Pools copies under <paramref name="asset"/>, or else the template's name. The first pool of a tag wins.</summary>
    public void AddProjectileToPool(Projectile projectile, string? asset, int count) =>
        AddProjectileToPool(projectile.Node, asset, count);

    /// <param name="added">Learns whether the template is a projectile; not called for a tag that is pooled already.</param>
    public void AddProjectileToPool(Node template, string? asset, int count, Action<bool>? added = null) =>
        NodePool.Register<Projectile>(pooledObjectsDictionary, template, asset, Node, count, added);

    public Projectile? GetPooledProjectileObject(string? tag) =>
        tag is not null && pooledObjectsDictionary.TryGetValue(tag, out var pool)
            ? pool.Take().Get<Projectile>()
            : null;

    /// <summary>Fires one projectile. Null when the recipe's tag has no pool.</summary>
    public Projectile? SpawnProjectile(
        ProjectileRecipe recipe,
        Vector2 direction,
        Vector2 position,
        float damageMultiplier = 1,
        bool rotate = true
    )
    {
        if (GetPooledProjectileObject(recipe.objectPoolTag) is not { } projectile)
            return null;
        projectile.Position = position;
        projectile.vector = direction.Normalized * recipe.projectileSpeed;
        projectile.speed = recipe.projectileSpeed;
        projectile.Arm(recipe, damageMultiplier);
        projectile.shooterPos = position;
        projectile.targetenemy = targetenemy;
        projectile.SetupRotate(rotate);
        recipe.damageMultiplier = damageMultiplier;
        projectile.SetUpPrivateData(recipe, direction, position);
        projectile.thisIsBow = recipe.thisIsBow;
        projectile.isGadgetSkill = recipe.isGadgetSkill;
        projectile.Node.Show();
        return projectile;
    }

    public void DisableEnemyProjectiles()
    {
        // Listed first: a shot that explodes as it is hidden may grow a pool.
        var shots = pooledObjectsDictionary
            .Values.SelectMany(pool => pool.Copies)
            .Where(shot => shot.ActiveSelf)
            .ToList();
        foreach (var shot in shots.Where(shot => !shot.Require<Projectile>().HitsEnemies))
            shot.Hide();
    }

    public override void PoolOnDelayStart(int index) =>
        EnemiesProjectileList.ForEach(template => AddProjectileToPool(template, null, PreloadCount));

    public override void PoolOnBattle(int index) =>
        Preload(
            index,
            PreloadOnBattlePhase.Select(template => (Action)(() => AddProjectileToPool(template, null, PreloadCount)))
        );
}
