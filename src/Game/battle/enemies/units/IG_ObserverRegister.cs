namespace kwb;

/// <summary>Tells the owner of a shot each time it hits an enemy.</summary>
public sealed class IG_ObserverRegister : Component
{
    protected override void OnFirstFrame() => ProjectileImpactEvents.SharedInstance.AddHitEnemyObserver(TellOwner);

    protected override void OnDestroy() => ProjectileImpactEvents.SharedInstance?.RemoveHitEnemyObserver(TellOwner);

    private void TellOwner(Projectile projectile, AIComponent enemy) =>
        projectile.ai_owner?.ProjectileImpactEnemyEvent(enemy);
}
