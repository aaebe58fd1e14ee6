/*
 * Times the waves and leaves to subclasses what one strike does and when time counts.
 */
namespace kwb.PowerupSystem;

/// <summary>Waves of thunder strikes at intervals.</summary>
public abstract class ThunderWaves : HeroEffect
{
    public int baseDamage;

    /// <summary>Seconds between waves.</summary>
    public float cooldown;
    public int thundersPerWave;

    private Cadence cadence;

    protected virtual bool IsCharging => true;

    protected abstract void Strike();

    protected override void OnFrame()
    {
        // The cadence ticks only while charging, so a pause keeps the time gathered so far instead
        // of resetting it.
        if (!IsCharging || !cadence.Tick(cooldown))
            return;
        for (var i = 0; i < thundersPerWave; i++)
            Strike();
    }
}
