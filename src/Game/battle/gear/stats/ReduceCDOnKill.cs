namespace kwb.Equipment;

/// <summary>The hero reloads sooner every so many kills, until a total is reached or passed.</summary>
public class ReduceCDOnKill : KillCountRune
{
    public float percentageCD = 0.022f;
    public float maxPercentageCD = 0.1f;

    private float totalPercentage;

    public ReduceCDOnKill() => baseKillThreshold = 200;

    protected override void Init()
    {
        Supersedes<StatUpOnKill>(GearId.AcornLocket);
        base.Init();
    }

    protected override void Reward()
    {
        if (totalPercentage >= maxPercentageCD)
            return;
        totalPercentage += percentageCD;
        Add(StatLayer.Equipment, StatType.ReloadRate, -percentageCD);
    }
}
