namespace kwb;

/// <summary>A bonus that grows tick by tick until something resets it.</summary>
public abstract class GrowingBoost : HeroEffect
{
    public float damageBoostPerTick;
    public float secsPerTick;
    public int maxTicks;

    private Cadence cadence;

    protected int Ticks { get; private set; }

    /// <summary>Adds so many ticks' worth of the bonus, or takes them back.</summary>
    protected virtual void Add(int ticks)
    {
        Ticks += ticks;
        Boost(StatType.BulletDamage, ticks * damageBoostPerTick);
    }

    protected void Reset()
    {
        cadence = default;
        if (Ticks > 0)
            Add(-Ticks);
    }

    protected override void OnFrame()
    {
        if (Ticks < maxTicks && cadence.Tick(secsPerTick))
            Add(1);
    }
}
