namespace kwb.RuneSystem;

/// <summary>Hero, crews and towers fire X more projectiles.</summary>
public sealed class TownModGlobalProjectileRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.numberProjectileForAllUnits, Maths.Floor(x));
        Refresh(Town.Refresh);
    }
}
