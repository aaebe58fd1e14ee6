/*
 * Starts a coroutine when the last bullet leaves, which fires a full turn of bullets one after
 * another from this node's position.
 */
namespace kwb.PowerupSystem;

/// <summary>The last bullet is followed by a spiral of bullets all round.</summary>
public sealed class SprayOnLastAmmo : HeroEffect
{
    public int numOfBullets;
    public float damageMultiplier;

    /// <summary>Seconds.</summary>
    public float delayBetweenShots;

    protected override void OnFirstFrame() => WhenLastBulletLeaves(() => Run(Spray(Hero.gun)));

    private IEnumerator<Wait> Spray(Gun gun)
    {
        // Picked once, so the whole spiral turns from the same random direction.
        var start = Chance.Direction;
        yield return Wait.Seconds(gun.shotCooldown);
        for (var i = 0; i < numOfBullets; i++)
        {
            // With 8 bullets each step is 45 degrees, so the third, i = 2, flies at 90 from the
            // start.
            ProjectileFactory.SharedInstance.SpawnProjectile(
                GunUtility.GetProjectileRecipe(gun),
                start.Rotated(360f * i / numOfBullets),
                Position,
                damageMultiplier
            );
            gun.PlayShotSound();
            yield return Wait.Seconds(delayBetweenShots);
        }
    }
}
