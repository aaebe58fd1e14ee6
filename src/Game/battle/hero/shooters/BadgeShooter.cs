/*
 * Takes orbitals from the pool, one for each place on the inherited ring, and stops at the first
 * that cannot be had.
 */
namespace kwb;

/// <summary>Sets a ring of shields in orbit; they swell as they appear and shrink before they go.</summary>
public class BadgeShooter : RingShooter
{
    private const float DefaultRadius = 3;
    private const float SwellSeconds = 0.5f;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    )
    {
        if (!ArmRing(recipe))
            return;
        for (var i = 0; i < numProjectiles; i++)
        {
            if (
                TakeOrbital(recipe, NextPlace(), recipe.areaSize == 0 ? DefaultRadius : recipe.areaSize)?.Node
                is not { } badge
            )
                return;
            badge.LocalScale = new Vector2(0.01f);
            badge.Show();
            // The delay starts when the swell ends: with a lifetime of 5 it swells until 0.5,
            // waits 4 and shrinks by 5, just before the 5.1 that TakeOrbital sets.
            badge
                .ScaleTo(recipe.size, SwellSeconds)
                .OnComplete(() => badge.ScaleTo(0, SwellSeconds).Delayed(recipe.lifeTimeDuration - 2 * SwellSeconds));
            onShoot.Invoke();
        }
    }
}
