namespace kwb;

/// <summary>A lens that strengthens each of the town's shots as it flies in.</summary>
public sealed class BulletEnhanceSummon : Summon
{
    private const int BurnDamage = 3;

    /// <summary>The lens's reach per unit of its scale.</summary>
    public float radius = 1;
    public float overallMultiplier = 1;
    public float damageMultiplier = 1;
    public float sizeMultiplier = 1;
    public int additionalBounces;
    public bool addBurn;

    private HashSet<Node> inside = [];
    private HashSet<Node> wereInside = [];

    public void ModifyProjectile(Projectile projectile)
    {
        projectile.damage *= summonDamageMod.Modify(damageMultiplier) * overallMultiplier;
        projectile.size = projectile.Node.LocalScale.X * sizeMultiplier * overallMultiplier;
        projectile.bounce += Maths.Floor(overallMultiplier * additionalBounces);
        if (!addBurn)
            return;
        var burn = projectile.Node.Add(
            new BurnOnCollision { burnDamage = Maths.Floor(overallMultiplier * BurnDamage) }
        );
        // The projectile is pooled, and its next flight has not earned the burn.
        projectile.onHide.Add(burn.RemoveFromNode);
    }

    // The town's shots have no colliders, so the lens looks for them itself.
    protected override void OnStep()
    {
        (inside, wereInside) = (wereInside, inside);
        inside.Clear();
        var shots = ProjectileFactory.SharedInstance.Node.Children;
        var reach = radius * MathF.Abs(Node.Scale.X);
        for (var i = 0; i < shots.Count; i++)
        {
            if (
                shots[i] is not { ActiveSelf: true, Tag: GAME_TAGE.Bullet } shot
                || shot.Position.DistanceTo(Position) > reach
            )
                continue;
            inside.Add(shot);
            if (!wereInside.Contains(shot) && shot.TryGet(out Projectile? projectile))
                ModifyProjectile(projectile);
        }
    }
}
