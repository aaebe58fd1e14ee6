/*
 * Applies the base stat changes, then raises the damage and size held by the shared thunder
 * generator.
 */
namespace kwb.PowerupSystem;

/// <summary>Makes thunder stronger and wider.</summary>
public sealed class ThunderDamageUp : StatPowerup
{
    private const float Widening = 1.75f;

    public float thunderDamageMulti;

    protected override void Apply(Node target)
    {
        base.Apply(target);
        ThunderGenerator.SharedInstance.damageMod.AddMultiplierBonus(thunderDamageMulti);
        // Widening compounds: two applications give 1.75 * 1.75 = 3.0625.
        ThunderGenerator.SharedInstance.sizeMultiplier *= Widening;
    }
}
