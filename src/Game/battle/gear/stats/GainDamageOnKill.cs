namespace kwb.Equipment;

/// <summary>The hero's attack grows every so many kills, up to a total.</summary>
public class GainDamageOnKill : KillCountRune
{
    public float percentageATK = 0.03f;
    public float maxPercentageATK = 0.3f;

    public GainDamageOnKill() => baseKillThreshold = 200;

    protected override void Reward() => GrowUpTo(maxPercentageATK, percentageATK);

    protected override void ApplyGrowth(int steps) => Add(StatLayer.Buff, StatType.BulletDamage, steps * percentageATK);
}
