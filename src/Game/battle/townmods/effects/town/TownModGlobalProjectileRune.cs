namespace kwb.RuneSystem;

/// <summary>Hero, crews and towers fire X more projectiles.</summary>
public sealed class TownModGlobalProjectileRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Add(Maths.Floor(x), amount => Game.numberProjectileForAllUnits += amount);
        Refresh(Town.Refresh);
    }
}
