namespace kwb.RuneSystem;

/// <summary>Raises one of the hero's stats by X %.</summary>
public sealed class TownModePlayerStatRune : TownModRune
{
    public StatType stat;

    protected override void Init(float x, float y) => BoostHero(stat, x / 100);
}
