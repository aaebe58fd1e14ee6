namespace kwb.Equipment;

/// <summary>The crossbow's bolts leave a burning trail.</summary>
public class TriggerBows : Rune
{
    /// <summary>A tick of the trail, as a multiple of the hero's attack.</summary>
    public float _damge_multi = 0.1f;

    /// <summary>Seconds between ticks.</summary>
    public float _interval = 0.1f;

    protected override void Init()
    {
        Set(() => ref player.checkTrailBurnOnBow, true);
        Set(() => ref player.single_damge_multi, _damge_multi);
        Set(() => ref player.single_interval, _interval);
    }
}
