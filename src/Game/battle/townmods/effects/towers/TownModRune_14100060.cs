namespace kwb.RuneSystem;

/// <summary>"Glass Turrets": towers deal X % more damage and have Y % less health.</summary>
public sealed class TownModRune_14100060 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostTowerDamage(x / 100);
        BoostTowerHealth(-y / 100);
    }
}
