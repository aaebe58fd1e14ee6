namespace kwb.Equipment;

/// <summary>The hero's attack grows every so many kills, up to a total.</summary>
public class GainDamageOnKill : KillCountRune
{
    public float percentageATK = 0.03f;
    public float maxPercentageATK = 0.3f;

    private float totalPercentage;

    public GainDamageOnKill() => baseKillThreshold = 200;

    protected override void Reward() =>
        BuffUpTo(maxPercentageATK, ref totalPercentage, StatType.BulletDamage, percentageATK);
}
