namespace kwb.PowerupSystem;

/// <summary>Throws a projectile of its own, with the template's damage, roughly at the closest enemy.</summary>
public sealed class ProjectileOnShoot : AttackOnShoot
{
    private const float Muzzle = 0.7f;

    public Node projectilePrefab = null!;
    public float speed = 20;

    /// <summary>Degrees.</summary>
    public float inaccuracy = 45;

    protected override void Init() => ProjectileFactory.SharedInstance.AddProjectileToPool(projectilePrefab, null, 10);

    protected override void Attack()
    {
        if (ProjectileFactory.SharedInstance.GetPooledProjectileObject(projectilePrefab.Name) is not { } shot)
            return;
        var direction = Shooter
            .RandomizeDirection(AIController.GetClosestAIPosBaseOnPlayerPos() - Position, inaccuracy)
            .Normalized;
        // A shot without an owner would be enemy fire.
        shot.SetupAIOwner(Hero);
        (shot.vector, shot.Position) = (direction * speed, Position + direction * Muzzle);
        shot.Node.Show();
    }
}
