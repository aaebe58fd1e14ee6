namespace kwb;

/// <summary>
/// Where on-hit and on-kill effects listen. A handler is kept once however often it is added, and a post calls the
/// handlers that were there when it began.
/// </summary>
public class ProjectileImpactEvents : Component
{
    private readonly Signal<Projectile, AIComponent> _table_hit_enemies = new();
    private readonly Signal<Projectile, AIComponent> _table_kill_enemies = new();
    private readonly Signal<IAI, AIComponent> _table_kill_enemies_by_AI = new();

    public static ProjectileImpactEvents SharedInstance => Scene.Sole<ProjectileImpactEvents>()!;

    /// <summary>A shot, or what it has opened into, has hurt an enemy.</summary>
    public void Report(Projectile projectile, AIComponent enemy)
    {
        PostHitEnemyNotification(projectile, enemy);
        if (enemy.enemyHealth.isDead)
            PostKillEnemyNotification(projectile, enemy);
    }

    public void AddHitEnemyObserver(Action<Projectile, AIComponent> handler) => _table_hit_enemies.AddOnce(handler);

    public void RemoveHitEnemyObserver(Action<Projectile, AIComponent> handler) => _table_hit_enemies.Remove(handler);

    public void PostHitEnemyNotification(Projectile projectile, AIComponent enemy) =>
        _table_hit_enemies.Invoke(projectile, enemy);

    public void AddKillEnemyObserver(Action<Projectile, AIComponent> handler) => _table_kill_enemies.AddOnce(handler);

    public void RemoveKillEnemyObserver(Action<Projectile, AIComponent> handler) => _table_kill_enemies.Remove(handler);

    public void PostKillEnemyNotification(Projectile projectile, AIComponent enemy) =>
        _table_kill_enemies.Invoke(projectile, enemy);

    /// <summary>Listens to every enemy death that has a killer, by whatever means.</summary>
    public void AddKillEnemy(Action<IAI, AIComponent> handler) => _table_kill_enemies_by_AI.AddOnce(handler);

    public void RemoveKillEnemy(Action<IAI, AIComponent> handler) => _table_kill_enemies_by_AI.Remove(handler);

    public void PostKillEnemy(IAI killer, AIComponent enemy) => _table_kill_enemies_by_AI.Invoke(killer, enemy);
}
