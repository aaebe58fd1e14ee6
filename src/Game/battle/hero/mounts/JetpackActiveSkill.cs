/*
 * Spreads missiles over the flight, two per volley. OnSkillStart derives the gap between volleys
 * from the duration, OnSkillUpdate counts it down, and Fire raises the count on which both the
 * limit and the next angle depend.
 */
namespace kwb;

/// <summary>The hero takes off and fires missiles in pairs.</summary>
public sealed class JetpackActiveSkill : MountActiveSkill
{
    public const float LandingSeconds = 1;
    private const float TakeOffSeconds = 0.5f;

    public Projectile projectile = null!;

    private int bullet_count;
    private float shoot_timer;
    private float shoot_fire_rate_timer;

    /// <summary>The hero stays out of reach until it has landed.</summary>
    protected override float FinaleSeconds => LandingSeconds;

    protected override void OnFirstFrame() =>
        ProjectileFactory.SharedInstance.AddProjectileToPool(projectile, null, 10);

    protected override void OnSkillStart()
    {
        base.OnSkillStart();
        BeginPose();
        var pairs = mountController.skill_projectile_amount / 2;
        bullet_count = 0;
        // With 8 missiles in 5 seconds, 4 pairs leave 1 second apart, at 1.5, 2.5, 3.5 and 4.5
        // seconds. Fewer than two missiles make no pair; the endless wait then keeps the skill
        // from firing and avoids a division by zero.
        shoot_fire_rate_timer = pairs > 0 ? (mountController.skill_duration - 1) / pairs : float.PositiveInfinity;
        shoot_timer = shoot_fire_rate_timer + TakeOffSeconds;
    }

    protected override void OnSkillUpdate(float timer)
    {
        base.OnSkillUpdate(timer);
        var amount = mountController.skill_projectile_amount;
        if (bullet_count >= amount || (shoot_timer -= Clock.StepDelta) > 0)
            return;
        Play(SoundName.Jetpack_Skill);
        // Added rather than set, so that a late step does not push back the pairs after it.
        shoot_timer += shoot_fire_rate_timer;
        // Taken once for both shots, because Fire raises the count: 8 missiles give 0, 90, 180 and
        // 270 degrees, each with its mirror image.
        var angle = 360f / amount * bullet_count;
        Fire(angle);
        Fire(-angle);
    }

    private void Fire(float degrees)
    {
        var recipe = new ProjectileRecipe
        {
            objectPoolTag = projectile.Node.Name,
            damage = mountController.skill_damage,
            projectileSpeed = 10,
            size = skill.projectile_size,
            areaSize = skill.area_size,
            knockback = skill.knockback,
            bounce = 1,
            piercing = 1,
            lifeTimeDuration = skill.duration,
            numOfProjectiles = mountController.skill_projectile_amount,
            ai_owner = mountController,
        };
        ProjectileFactory.SharedInstance.SpawnProjectile(recipe, Maths.Direction(degrees), Position);
        bullet_count++;
    }
}
