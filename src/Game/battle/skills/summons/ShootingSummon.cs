namespace kwb;

/// <summary>A turret that turns to a random enemy nearby and shoots at it.</summary>
public class ShootingSummon : AttackingSummon
{
    /// <summary>Degrees of fan for each projectile after the first.</summary>
    public const float SpreadPerProjectile = 15;

    /// <summary>The projectile's template; its name is the pool tag.</summary>
    public Node projectilePrefab = null!;
    public Shooter shooter = null!;
    public int numProjectiles = 1;
    public float projectileSpeed;
    public float knockback;
    public int bounce;
    public int pierce;

    // Raised by power-ups. The summon itself aims at enemies and deals its owner's damage.
    public int baseDamage;
    public bool targetMouse;

    protected virtual float Range => 9;
    protected virtual int PoolSize => 10;
    protected virtual int ProjectilesPerShot => numProjectiles;

    /// <summary>A summon that nobody claimed fights for the hero.</summary>
    protected IAI Owner => ai_owner ?? Battlefield.Hero;

    public void Shoot(Vector2 direction)
    {
        if (direction.X != 0)
            Node.LocalScale = Node.LocalScale.WithX(MathF.Sign(direction.X));
        shooter.Shoot(GetProjectileRecipe(), direction, ProjectilesPerShot, SpreadPerProjectile * (numProjectiles - 1));
    }

    public virtual ProjectileRecipe GetProjectileRecipe() =>
        new()
        {
            objectPoolTag = projectilePrefab.Name,
            ai_owner = Owner,
            damage = Owner.GetOwnerBaseDamage(),
            projectileSpeed = projectileSpeed,
            size = 1,
            knockback = knockback,
            bounce = bounce,
            piercing = pierce,
        };

    protected override void Init() =>
        ProjectileFactory.SharedInstance.AddProjectileToPool(projectilePrefab, null, PoolSize);

    protected override bool Attack()
    {
        if (AIController.SharedInstance.GetRandomAI(Position, Range) is not { } enemy)
            return false;
        Shoot(enemy.Position - Position);
        return true;
    }
}
