/*
 * Applies the base stat changes, then upgrades the matching lenses found among the target's
 * children.
 */
namespace kwb.PowerupSystem;

/// <summary>Strengthens the hero's bullet enhancers of one type.</summary>
public sealed class BulletEnhanceSummonPowerup : StatPowerup
{
    public string SummonTypeID = "";
    public Vector2 addedSize;
    public float overallMultiplierBonus;
    public int additionalBounces;

    /// <summary>False takes the burn away again.</summary>
    public bool addBurn;

    protected override void Apply(Node target)
    {
        base.Apply(target);
        foreach (
            var summon in target
                .GetAllInChildren<BulletEnhanceSummon>()
                .Where(summon => summon.SummonTypeID == SummonTypeID)
        )
        {
            // The lens's reach follows its scale: with a radius of 1, going from 1 to 1.5 widens
            // the reach to 1.5.
            summon.Node.LocalScale += addedSize;
            summon.additionalBounces += additionalBounces;
            summon.addBurn = addBurn;
            // This factor also scales the extra bounces and the burn damage.
            summon.overallMultiplier += overallMultiplierBonus;
        }
    }
}
