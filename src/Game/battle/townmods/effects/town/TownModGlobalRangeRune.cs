namespace kwb.RuneSystem;

/// <summary>Towers and crews reach X % farther.</summary>
public sealed class TownModGlobalRangeRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostBuildings(BuildingStatType.Range, x / 100);
        Refresh(Town.Refresh);
    }
}
