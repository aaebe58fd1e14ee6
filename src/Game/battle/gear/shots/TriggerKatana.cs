/*
 * Fills the pool with both wave templates at the start, then answers each OnShoot of the gun with
 * one extra projectile. The wave takes the gun's current recipe, with the pool tag, damage, speed
 * and lifetime changed.
 */
namespace kwb.Equipment;

/// <summary>Every swing of the hero's blade also throws a wave, weaker but farther.</summary>
public class TriggerKatana : Rune
{
    public const string Blast = "KiBlast";
    public const string EvolvedBlast = "KiBlastEvo";

    private const int PoolSize = 10;
    private const float DamageShare = 0.5f;
    private const float ReachFactor = 1.2f;

    public Shooter _shooter = null!;

    private Gun myGun => player.gun;

    protected override void Init()
    {
        foreach (var name in (string[])[Blast, EvolvedBlast])
        {
            if (Templates.Find(ResourcesFolderPath.FOLDER_WEAPONS + name) is { } template)
                ProjectileFactory.SharedInstance.AddProjectileToPool(template, "", PoolSize);
        }
        Listen(myGun.OnShoot, BladeWavesKiBlast);
    }

    private void BladeWavesKiBlast()
    {
        var recipe = GunUtility.GetProjectileRecipe(myGun);
        // Chosen anew at each shot, so a gun that evolves during the battle changes its wave;
        // hence both are pooled.
        recipe.objectPoolTag = GunId.IsEvolved(myGun.gunData.id) ? EvolvedBlast : Blast;
        recipe.damage *= DamageShare;
        recipe.projectileSpeed *= ReachFactor;
        // Speed and lifetime both grow, so at a constant speed the reach is 1.2 * 1.2 = 1.44 times
        // as long.
        recipe.lifeTimeDuration *= ReachFactor;
        _shooter.Shoot(recipe, myGun.vectorKatana, 1, 0);
    }
}
