namespace kwb.PowerupSystem;

/// <summary>Adds to the bonuses of burn, thunder and freeze, in place of any stat change.</summary>
public sealed class ElementStatPowerup : StatPowerup
{
    public float burnDamageMulti;
    public float burnDurationMulti;
    public float thunderDamageMulti;
    public float freezeDurationMutli;

    protected override void Apply(Node target)
    {
        BurnSystem.SharedInstance.burnDamageMultiplier.AddMultiplierBonus(burnDamageMulti);
        BurnSystem.SharedInstance.burnDurationMultiplier.AddMultiplierBonus(burnDurationMulti);
        ThunderGenerator.SharedInstance.damageMod.AddMultiplierBonus(thunderDamageMulti);
        FreezeSystem.SharedInstance.durationMod.AddMultiplierBonus(freezeDurationMutli);
    }
}
