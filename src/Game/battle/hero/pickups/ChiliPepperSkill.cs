/*
 * Fires flame projectiles by itself while numberShot lasts, which ChiliPickup fills. The first
 * frame looks up the skill's record and pools the flame; each later frame counts down the timer or
 * breathes once. Pausing or the hero's death holds the fire without losing shots.
 */
namespace kwb;

/// <summary>Breathes swelling flames where the hero is heading, until its shots are used up.</summary>
public class ChiliPepperSkill : Component
{
    private const string ShotTag = "ChiliFlame";
    private const float FirstSize = 0.3f;

    /// <summary>Shots left.</summary>
    public int numberShot;

    private ItemSkill? thisSkill;
    private float _shotTimer;

    private static PlayerController player => Battlefield.Hero;

    /// <summary>
    /// Needs thisSkill, so call it only after the first frame has found the record.
    /// </summary>
    public ProjectileRecipe GetProjectileRecipe() =>
        new()
        {
            objectPoolTag = ShotTag,
            damage =
                ProjectileHelper.HeroDamage(thisSkill!.damageMultiplier)
                * player.stats[StatType.RevolverBonus].Bvalue(),
            projectileSpeed = thisSkill.projectilesFlightSpeed,
            size = thisSkill.bulletSize,
            knockback = thisSkill.knockback,
            piercing = thisSkill.piercing,
            lifeTimeDuration = thisSkill.duration,
            idSkill = thisSkill.id,
            ai_owner = player,
        };

    protected override void OnFirstFrame()
    {
        // Without a record this stays null, and OnFrame then does nothing.
        thisSkill = GameDataManager.skill.itemSkill.FindLast(item => item.id == SkillId.ChiliPepper);
        ProjectileFactory.SharedInstance.AddProjectileToPool(
            ShotBuilder.Build(ShotTag, "Shots/Breath").Lifted(),
            null,
            10
        );
    }

    protected override void OnFrame()
    {
        if (thisSkill is null || PauseController.isPaused || numberShot < 1 || player.playerHealth.isDead)
            return;
        if (_shotTimer > 0)
            _shotTimer -= Clock.Delta;
        else
            Breathe(thisSkill);
    }

    [Template(ResourcesFolderPath.FOLDER_SKILLS + "ChiliPepper")]
    private static Node Build() => new Node("ChiliPepper").With(new ChiliPepperSkill());

    private void Breathe(ItemSkill skill)
    {
        // The timer and the shot are spent before spawning, so a shot for which no projectile
        // comes still counts.
        _shotTimer = skill.fireRate;
        numberShot--;
        // Whole-number halving: a spread of 45 gives limits of -22 and 22 around the heading.
        var halfSpread = (int)skill.spread / 2;
        var direction = player.lastDirection.Normalized.Rotated(Chance.Range(-halfSpread, halfSpread));
        Town.Play(SoundName.Chili_Pepper_PickUp);
        if (
            ProjectileFactory.SharedInstance.SpawnProjectile(GetProjectileRecipe(), direction, Position)?.Node
            is not { } flame
        )
            return;
        var shape = new Vector2(1, player.Position.X < 0 ? -1 : 1);
        // A pooled flame may still carry the growth tween of its last flight. The new one runs
        // from 0.3 to bulletSize over the same duration that the recipe gives as lifetime.
        flame.CancelTweens();
        flame.LocalScale = shape * FirstSize;
        flame.ScaleTo(shape * skill.bulletSize, skill.duration).Eased(Ease.Linear);
    }
}
