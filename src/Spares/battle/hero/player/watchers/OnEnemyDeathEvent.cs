namespace kwb;

/// <summary>Passes on every enemy death that has a killer, whoever that is.</summary>
public class OnEnemyDeathEvent : Component
{
    public Signal onEnemyDeath = new();

    protected override void OnFirstFrame() =>
        ProjectileImpactEvents.SharedInstance.AddKillEnemy((_, _) => onEnemyDeath.Invoke());
}
