namespace kwb;

/// <summary>Every so many thunder strikes, one carries a damage bonus and gives back a round.</summary>
public sealed class ExtraDamageEveryNthThunder : HeroEffect
{
    public float damageBonus;

    /// <summary>Two at least: the strike before has to arm the bonus.</summary>
    public int activationThreshold = 2;

    private int _counter;

    protected override void OnFirstFrame() => When(ThunderGenerator.ThunderHitEvent, OnThunder);

    private void OnThunder(object? sender, object? struck)
    {
        var threshold = Math.Max(activationThreshold, 2);
        if (++_counter == threshold - 1)
            Thunder.damageMod.AddMultiplierBonus(damageBonus);
        if (_counter < threshold)
            return;
        _counter = 0;
        Thunder.damageMod.AddMultiplierBonus(-damageBonus);
        Hero.ammo.GainAmmo(1);
    }
}
