namespace kwb.RuneSystem;

/// <summary>"Boots on the Ground": crews deal X % more damage, towers Y % less.</summary>
public sealed class TownModRune_14100029 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostCrewDamage(x / 100);
        BoostTowerDamage(-y / 100);
    }
}
