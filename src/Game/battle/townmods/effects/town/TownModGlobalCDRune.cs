namespace kwb.RuneSystem;

/// <summary>Towers and crews wait X % less between attacks.</summary>
public sealed class TownModGlobalCDRune : TownModRune
{
    protected override void Init(float x, float y) => BoostBuildings(BuildingStatType.Cooldown, -x / 100);
}
