namespace kwb;

/// <summary>One <see cref="StatMod"/> per <see cref="BuildingStatType"/>.</summary>
public sealed class BuildingStatsHolder
{
    private readonly StatMod[] stats = StatMod.NewSet((int)BuildingStatType.Count);

    public StatMod this[BuildingStatType type] => stats[(int)type];
}
