namespace kwb;

/// <summary>Finishes off the enemies that a projectile leaves badly hurt.</summary>
public class AutoKillBelowHP : Component
{
    /// <summary>The share of its hit points at or below which an enemy dies.</summary>
    public float autoKillPercent;

    protected override void OnFirstFrame() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver(Finish);

    private void Finish(Projectile projectile, AIComponent enemy)
    {
        if (enemy.enemyHealth is { isDead: false } health && health.HP / health.maxHP <= autoKillPercent)
            health.AutoKill(null);
    }
}
