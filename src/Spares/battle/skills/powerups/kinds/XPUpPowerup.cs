/*
 * Applies the base stat changes, then adds xpMultiplier to the bonus on the hero's experience.
 */
namespace kwb.PowerupSystem;

/// <summary>Adds to the hero's experience bonus.</summary>
public sealed class XPUpPowerup : StatPowerup
{
    public float xpMultiplier;

    protected override void Apply(Node target)
    {
        base.Apply(target);
        HeroOf(target).playerXP.xpMultiplier.AddMultiplierBonus(xpMultiplier);
    }
}
