namespace kwb.RuneSystem;

/// <summary>Towers have X % more health.</summary>
public sealed class TownModeAllTowerHPRune : TownModRune
{
    protected override void Init(float x, float y) => BoostTowerHealth(x / 100);
}
