namespace kwb.PowerupSystem;

/// <summary>
/// Improves, at intervals and for good, the shooting summons of one type that the hero had at the start.
/// </summary>
public abstract class SummonTraining : HeroEffect
{
    public string SummonTypeID = "";
    public float secondsPerBuff;

    private List<ShootingSummon> _summons = [];
    private Cadence cadence;

    protected abstract void Improve(ShootingSummon summon);

    protected override void OnFirstFrame() =>
        _summons = Hero
            .Node.GetAllInChildren<ShootingSummon>(includeInactive: true)
            .FindAll(summon => summon.SummonTypeID == SummonTypeID);

    protected override void OnFrame()
    {
        if (!cadence.Tick(secondsPerBuff))
            return;
        _summons.RemoveAll(static summon => summon.IsDestroyed);
        _summons.ForEach(Improve);
    }
}
