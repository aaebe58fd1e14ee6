namespace kwb.Equipment;

/// <summary>The hero reloads sooner every so many kills, until a total is reached or passed.</summary>
public class ReduceCDOnKill : KillCountRune
{
    public float percentageCD = 0.022f;
    public float maxPercentageCD = 0.1f;

    public ReduceCDOnKill() => baseKillThreshold = 200;

    protected override void Init()
    {
        // For a locket that has this rune; none in the game does.
        Supersedes<StatUpOnKill>(GearId.AcornLocket);
        base.Init();
    }

    protected override void Reward() => GrowUpTo(maxPercentageCD, percentageCD);

    protected override void ApplyGrowth(int steps) =>
        Add(StatLayer.Equipment, StatType.ReloadRate, -steps * percentageCD);
}
