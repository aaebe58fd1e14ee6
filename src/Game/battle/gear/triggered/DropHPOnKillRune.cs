namespace kwb.RuneSystem;

/// <summary>Drops a heart at the hero's feet every so many kills.</summary>
public class DropHPOnKillRune : KillCountRune
{
    private const int PoolSize = 30;

    public Node hpPrefab = null!;
    public int thresholdReductionPerLevel;

    protected override int killThreshold => baseKillThreshold - thresholdReductionPerLevel * level;

    protected override void Init()
    {
        OP.AddObject(hpPrefab.Name, hpPrefab, PoolSize);
        base.Init();
    }

    protected override void Reward() => OP.Spawn(hpPrefab.Name, Position);
}
