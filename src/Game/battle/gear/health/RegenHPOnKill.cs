namespace kwb.Equipment;

/// <summary>Killing an elite or a boss makes the hero regenerate until the next hurt.</summary>
public class RegenHPOnKill : TrophyRune
{
    /// <summary>Seconds between heals.</summary>
    public float timeInterval = 5;

    /// <summary>A share of the maximum.</summary>
    public float regenValue = 0.03f;

    private Alarm? regeneration;

    protected override void Init()
    {
        Supersedes<RegenHPOnKill>(GearId.MenderRobe);
        base.Init();
    }

    protected override void Activate() => regeneration = Repeat(timeInterval, RegenHP);

    protected override void Deactivate() => regeneration?.Cancel();

    private void RegenHP() => HealShare(regenValue);
}
