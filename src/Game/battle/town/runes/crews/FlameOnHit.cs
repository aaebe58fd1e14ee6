namespace kwb.RuneSystem;

/// <summary>A flame thrower's hit may set its victim alight.</summary>
public sealed class FlameOnHit : BuildingRune
{
    public float chanceToHit,
        burntimer = 1,
        _mulltiplier;

    protected override void Init() =>
        (Bonus.FlameThrower_ChanceToBurn, Bonus.FlameThrower_BurnMultiplierDamage, Bonus.FlameThrower_BurnTime) = (
            chanceToHit,
            _mulltiplier,
            burntimer
        );
}
