namespace kwb;

/// <summary>Sets fire to the enemies that its projectile hits.</summary>
public class BurnOnCollision : Component
{
    /// <summary>Only units whose tag contains this catch fire.</summary>
    public string hitTag = GAME_TAGE.Enemy;
    public int burnDamage;

    protected override void OnEnable() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver(OnHit);

    protected override void OnDisable() => ProjectileImpactEvents.SharedInstance?.RemoveHitEnemyObserver(OnHit);

    private void OnHit(Projectile projectile, AIComponent enemy)
    {
        if (projectile.Node == Node && enemy.Node.Tag.Contains(hitTag))
            BurnSystem.SharedInstance.Burn(enemy.Node, burnDamage, BurnSystem.UsualInterval);
    }
}
