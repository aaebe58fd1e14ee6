namespace kwb;

/// <summary>A beam from the sky that plays itself out just before its life ends.</summary>
public abstract class LaserProjectile : Projectile
{
    private const float EndSeconds = 0.3f;

    public void SetAnimLaser(float duration) =>
        this.StartDelayMethod(duration - EndSeconds, () => animator?.Play(ANIM_FIELD.End));
}
