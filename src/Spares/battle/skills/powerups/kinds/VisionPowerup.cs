/*
 * Applies the base stat changes, then strengthens the vision area if the target has one.
 */
namespace kwb.PowerupSystem;

/// <summary>Strengthens the harm done to whatever the hero sees.</summary>
public sealed class VisionPowerup : StatPowerup
{
    public float visionDamageMultiplierBonus;
    public float visionTickSpeedMultiplierBonus;
    public bool setOnHitTrigger;

    protected override void Apply(Node target)
    {
        base.Apply(target);
        if (target.GetInChildren<AttachVisionDamage>()?.visionDamage is not { } harm)
            return;
        harm.triggerOnHit |= setOnHitTrigger;
        // Fractions are dropped: 5 with a bonus of 0.25 becomes 6.
        harm.damageAmount = MathF.Floor(harm.damageAmount * (1 + visionDamageMultiplierBonus));
        // A bonus of 0.25 shortens 0.5 seconds to 0.4.
        harm.secondsPerTick /= 1 + visionTickSpeedMultiplierBonus;
    }
}
