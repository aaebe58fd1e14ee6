namespace kwb.RuneSystem;

/// <summary>Rewards every so many kills of the hero.</summary>
public abstract class KillCountRune : Rune
{
    public int baseKillThreshold;

    private int _counter;

    protected virtual int killThreshold => baseKillThreshold;

    protected abstract void Reward();

    protected override void Init() => WhenHeroKills(OnKill);

    private void OnKill(AIComponent _)
    {
        if (++_counter < killThreshold)
            return;
        _counter = 0;
        Reward();
    }
}
