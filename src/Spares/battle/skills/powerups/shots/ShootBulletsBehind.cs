namespace kwb.PowerupSystem;

/// <summary>Answers each of the hero's shots with a fan of its bullets the other way.</summary>
public sealed class ShootBulletsBehind : HeroEffect
{
    public int numOfBullets;

    /// <summary>Degrees.</summary>
    public float spread;
    public float damageMultiplier;

    protected override void OnFirstFrame() => Hero.gun.OnShoot.Add(OnShoot, this);

    private void OnShoot()
    {
        for (var i = 0; i < numOfBullets; i++)
            ProjectileFactory.SharedInstance.SpawnProjectile(
                GunUtility.GetProjectileRecipe(Hero.gun),
                -Hero.gun.aim.Rotated(spread * ((i + 0.5f) / numOfBullets - 0.5f)),
                Position,
                damageMultiplier
            );
    }
}
