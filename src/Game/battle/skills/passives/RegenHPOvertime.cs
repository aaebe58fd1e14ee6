namespace kwb;

/// <summary>Heals the hero, and at night the town, at a fixed interval.</summary>
public class RegenHPOvertime : Component
{
    /// <summary>Seconds between two ticks.</summary>
    public float timeToRegen = 5;

    /// <summary>Share of the maximum hit points per tick.</summary>
    public float regenRate;

    protected override void OnFirstFrame() => Alarm.Every(0, timeToRegen, Tick);

    private void Tick()
    {
        if (regenRate <= 0)
            return;
        if (LevelManager.Current is { } level)
            LevelHelper.AutoRegenHPBuliding(level, regenRate, 0, true);
        if (Battlefield.LivingHero is { } hero)
            hero.HealWithPopup(
                hero.playerHealth.maxHP * regenRate * hero.stats[StatType.HealingEffect].Modify(0),
                Position
            );
    }
}
