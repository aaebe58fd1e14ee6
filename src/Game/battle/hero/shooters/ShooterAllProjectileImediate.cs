/*
 * Gives each projectile the next place on the inherited ring, so a later call carries on from
 * where the last one ended.
 */
namespace kwb;

/// <summary>Fires a whole ring at once.</summary>
public class ShooterAllProjectileImediate : RingShooter
{
    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        // A count below two fires nothing and leaves the ring untouched.
        if (numProjectiles < 2 || !ArmRing(recipe))
            return;
        for (var i = 0; i < numProjectiles; i++)
        {
            Spawn(recipe, NextPlace());
            onShoot.Invoke();
        }
    }
}
