namespace kwb;

// TODO(battle/hero): a stand-in.
public class ProjectileFactory
{
    public static ProjectileFactory SharedInstance { get; } = new();

    public void AddProjectileToPool(Projectile projectile, string? asset, int count) { }

    public Projectile? GetPooledProjectileObject(string? tag) => null;

    public Projectile? SpawnProjectile(ProjectileRecipe recipe, Vector2 direction, Vector2 position) => null;
}
