namespace kwb;

// TODO(battle/hero): a stand-in.
public class LaserGoldProjectile : Projectile
{
    public float minX,
        maxX;
    public bool checkDirection;

    public void SetAnimLaser(float duration) { }
}
