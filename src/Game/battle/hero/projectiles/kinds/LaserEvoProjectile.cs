namespace kwb;

// TODO(battle/hero): a stand-in.
public class LaserEvoProjectile : Projectile
{
    public Vector2 center;
    public float rotationSpeed,
        radius;

    public void SetAnimLaser(float duration) { }
}
