/*
 * Adds stat bonuses and sets a separate alarm for each application to take them back.
 */
namespace kwb.PowerupSystem;

/// <summary>Stat bonuses for a while. Applications stack.</summary>
public sealed class AdrenalinePowerup : Powerup
{
    public readonly record struct StatChange(StatType type, float value);

    /// <summary>Seconds.</summary>
    public float duration;
    public StatChange[] statChanges = [];

    protected override void Apply(Node target)
    {
        var hero = HeroOf(target);
        Add(1);
        Alarm.After(duration, () => Add(-1), owner: hero);

        // Both calls read statChanges, so its values must stay the same until the alarm has run.
        void Add(int sign)
        {
            foreach (var (type, value) in statChanges)
                hero.stats[type].AddMultiplierBonus(sign * value);
        }
    }
}
