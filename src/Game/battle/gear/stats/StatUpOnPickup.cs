namespace kwb.Equipment;

/// <summary>Each heart that the hero eats buffs a stat, up to a total.</summary>
public class StatUpOnPickup : Rune
{
    public StatType statType;
    public float percentage = 0.03f;
    public float maxPercentage = 0.3f;

    private float totalPercentage;

    protected override void Init() => Listen(player.onPickup, GainStat);

    private void GainStat() => BuffUpTo(maxPercentage, ref totalPercentage, statType, percentage);
}
