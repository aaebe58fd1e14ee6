namespace kwb.PowerupSystem;

/// <summary>Adds to the burn's damage bonus.</summary>
public sealed class BurnDamageUp : Powerup
{
    public float burnDamageMulti;

    protected override void Apply(Node target) =>
        BurnSystem.SharedInstance.burnDamageMultiplier.AddMultiplierBonus(burnDamageMulti);
}
