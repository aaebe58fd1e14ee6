/*
 * Overrides only the shot itself, so targets and timing still come from SkillEvoSummon.
 */
namespace kwb;

/// <summary>Fires every one of its shooters, each around a full circle.</summary>
public class MechaPhoenixEvoSummon : SkillEvoSummon
{
    private const int PlacesOnCircle = 180;

    public List<Shooter> _shooters = [];

    public void AllShooterShoot(ProjectileRecipe recipe, Vector2 direction, int count, float spread, float inaccuracy)
    {
        foreach (var muzzle in _shooters)
            muzzle.Shoot(recipe, direction, count, spread, inaccuracy);
    }

    /// <summary>
    /// The recipe's count gives way to 180. The spread covers 179 steps, the gaps between 180
    /// shots; without the volley flag each shooter fires one shot per attack.
    /// </summary>
    protected override void Shoot(Vector2 direction) =>
        AllShooterShoot(
            GetProjectileRecipe() with
            {
                numOfProjectiles = PlacesOnCircle,
            },
            direction,
            isShootAllProjectileImediate ? PlacesOnCircle : 1,
            ShootingSummon.SpreadPerProjectile * (PlacesOnCircle - 1),
            0
        );
}
