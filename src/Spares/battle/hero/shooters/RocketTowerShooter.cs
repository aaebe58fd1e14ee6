/*
 * Makes one SpawnProjectile call for each shot, from left_point when the direction's X is negative
 * and from right_point otherwise, so a shot straight up or down leaves from the right.
 */
namespace kwb;

/// <summary>Fires from whichever of its two muzzles faces the target.</summary>
public class RocketTowerShooter : Shooter
{
    public Node left_point = null!;
    public Node right_point = null!;

    public override void Shoot(
        ProjectileRecipe recipe,
        Vector2 pointDirection,
        int numProjectiles,
        float spread,
        float inaccuracy = 0,
        Weapon? gunData = null
    ) =>
        ProjectileFactory.SharedInstance.SpawnProjectile(
            recipe,
            pointDirection,
            (pointDirection.X < 0 ? left_point : right_point).Position
        );
}
