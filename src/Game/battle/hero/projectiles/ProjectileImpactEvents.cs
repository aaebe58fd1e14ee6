namespace kwb;

// TODO(battle/hero): a stand-in.
public class ProjectileImpactEvents
{
    public static ProjectileImpactEvents SharedInstance { get; } = new();

    public void AddHitEnemyObserver(Action<Projectile, AIComponent> handler) { }

    public void RemoveHitEnemyObserver(Action<Projectile, AIComponent> handler) { }

    public void PostKillEnemy(IAI killer, AIComponent enemy) { }
}
