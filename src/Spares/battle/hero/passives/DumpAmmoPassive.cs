/*
 * On the skill key, runs a coroutine that fires volleys in random directions until one round is
 * left or the hero dies. Meanwhile the hero's actions and animation are disabled and the gun is
 * hidden; a hero who survives gets the gun back and fires a last volley.
 */
namespace kwb.CharacterPassives;

/// <summary>The hero spins and empties its magazine in random directions.</summary>
public sealed class DumpAmmoPassive : SkillPassive
{
    private const float DegreesBetweenBarrels = 10;

    /// <summary>The pause between volleys, as a factor of the gun's own.</summary>
    public float shotCDMultiplier = 1;
    public Shooter shooter = null!;

    private bool _isSpraying;

    protected override void PerformSkill()
    {
        // The flag keeps a second press from starting an overlapping spray.
        if (!Hero.ammo.outOfAmmo && !_isSpraying && !Hero.playerHealth.isDead)
            GameController.instance.Run(Spray());
    }

    private IEnumerator<Wait> Spray()
    {
        _isSpraying = true;
        Hero.disableAction.Flip();
        Hero.disableAnimation.Flip();
        Hero.gun.Node.Hide();
        Hero.playerAnimator.SetTrigger(ANIM_FIELD.Special);
        // Leaves one round for the closing volley: a magazine of 6 gives five volleys here and one
        // after.
        while (Hero.ammo.amount > 1 && !Hero.playerHealth.isDead)
        {
            Volley(Hero.gun);
            yield return Wait.Seconds(Hero.gun.shotCooldown * shotCDMultiplier);
        }
        _isSpraying = false;
        Hero.disableAnimation.UnFlip();
        Hero.disableAction.UnFlip();
        if (Hero.playerHealth.isDead)
            yield break;
        Hero.playerAnimator.SetTrigger(ANIM_FIELD.Idle);
        Hero.gun.Node.Show();
        Volley(Hero.gun);
    }

    private void Volley(Gun gun)
    {
        var direction = Chance.Direction;
        // Three shooters fire at 0, 10 and 20 degrees from the random direction, yet the volley
        // costs one round.
        for (var i = 0; i < gun.shooters.Length; i++)
            shooter.Shoot(
                GunUtility.GetProjectileRecipe(gun),
                direction.Rotated(DegreesBetweenBarrels * i),
                GunUtility.GetNumberOfProjectile(gun),
                gun.spread
            );
        gun.PlayShotSound();
        gun.OnShoot.Invoke();
        Hero.ammo.UseAmmo(1);
    }
}
