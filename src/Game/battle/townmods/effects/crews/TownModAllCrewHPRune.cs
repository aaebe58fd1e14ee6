namespace kwb.RuneSystem;

/// <summary>Crews have X % more health.</summary>
public sealed class TownModAllCrewHPRune : TownModRune
{
    protected override void Init(float x, float y) => BoostCrewHealth(x / 100);
}
