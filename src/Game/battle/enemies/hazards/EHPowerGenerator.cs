namespace kwb;

/// <summary>A coil that rests, then strikes everyone near it with lightning for a while.</summary>
public sealed class EHPowerGenerator : Hazard
{
    /// <summary>Shown while it strikes.</summary>
    public Node? charge;
    public float range = 10;

    // Seconds between strikes, of striking, and of rest.
    public float interval = 1;
    public float duration = 5;
    public float cooldown = 10;

    /// <summary>Of the square in which enemies are struck, from the coil.</summary>
    public Vector2 center;

    protected override void Enable() => Run(Cycle());

    private IEnumerator<Wait> Cycle()
    {
        Action<Health> strike = Strike;
        Action<AIComponent> strikeEnemy = enemy => strike(enemy.enemyHealth);
        while (true)
        {
            yield return Wait.Seconds(cooldown);
            using var glow = Prop.Show(charge);
            for (var left = duration; left > 0; left -= MathF.Max(interval, Clock.StepDelta))
            {
                yield return Wait.Seconds(interval);
                var middle = Position + center;
                AIController.SharedInstance.ActionOnEnemiesInArea(middle, range, strikeEnemy);
                ForEachVictimWithin(range, walker => strike(walker.Health));
                SideKicksFinder.ActionOnActiveSideKicks(
                    Position.X,
                    Position.Y,
                    range,
                    sideKick => strike(sideKick.health)
                );
            }
        }
    }

    private void Strike(Health victim)
    {
        ThunderGenerator.SharedInstance.GenerateEffectOnly(victim.Node);
        victim.TakeDamage(damage);
    }
}
