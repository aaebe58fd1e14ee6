namespace kwb;

/// <summary>One <see cref="StatMod"/> per <see cref="StatType"/>. Callers keep the stats and write to them.</summary>
public sealed class StatsHolder
{
    private readonly StatMod[] stats = StatMod.NewSet((int)StatType.Count);

    public StatMod this[StatType type] => stats[(int)type];
}
