namespace kwb.RuneSystem;

/// <summary>"Thick Walls": towers have X % more health and deal Y % less damage.</summary>
public sealed class TownModRune_14100061 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostTowerHealth(x / 100);
        BoostTowerDamage(-y / 100);
    }
}
