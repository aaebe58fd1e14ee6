/*
 * Rolls a chance at each experience pickup and gives the hero a fixed amount of ammunition on
 * success.
 */
namespace kwb.PowerupSystem;

/// <summary>Experience pickups may refill the magazine.</summary>
public sealed class AmmoOnXP : HeroEffect
{
    public float chanceToActivate;
    public int ammoRefillAmount;

    protected override void OnFirstFrame()
    {
        Node.LocalPosition = Vector2.Zero;
        When(
            XPPickup.XPPickupEvent,
            (_, _) =>
            {
                // Each pickup rolls anew, so earlier misses do not raise the chance.
                if (Chance.Roll(chanceToActivate))
                    Hero.ammo.GainAmmo(ammoRefillAmount);
            }
        );
    }
}
