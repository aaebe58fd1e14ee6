namespace kwb.Equipment;

/// <summary>Each heart that the hero eats buffs a stat, up to a total.</summary>
public class StatUpOnPickup : Rune
{
    public StatType statType;
    public float percentage = 0.03f;
    public float maxPercentage = 0.3f;

    protected override void Init() => Listen(player.onPickup, GainStat);

    protected override void ApplyGrowth(int steps) => Add(StatLayer.Buff, statType, steps * percentage);

    private void GainStat() => GrowUpTo(maxPercentage, percentage);
}
