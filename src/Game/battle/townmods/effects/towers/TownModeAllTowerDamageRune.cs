namespace kwb.RuneSystem;

/// <summary>Towers deal X % more damage.</summary>
public sealed class TownModeAllTowerDamageRune : TownModRune
{
    protected override void Init(float x, float y) => BoostTowerDamage(x / 100);
}
