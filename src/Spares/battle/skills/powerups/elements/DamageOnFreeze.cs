namespace kwb;

/// <summary>Freezing costs a wounded enemy a share of its maximum hit points.</summary>
public sealed class DamageOnFreeze : HeroEffect
{
    public float percentDamage;
    public float championPercentDamage;

    protected override void OnFirstFrame() => When(FreezeSystem.InflictFreezeEvent, OnFreeze);

    private void OnFreeze(object? sender, object? args)
    {
        if (args is not Node enemy || enemy.Get<Health>() is not { } health)
            return;
        var share = enemy.Tag.Contains("Champion") ? championPercentDamage : percentDamage;
        // A negative heal passes armour. It cannot kill, so the last point is left to a real blow.
        health.HealingHP(-MathF.Min(MathF.Floor(health.maxHP * share), MathF.Max(health.HP - 1, 0)));
    }
}
