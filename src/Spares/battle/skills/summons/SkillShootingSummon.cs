namespace kwb;

/// <summary>A turret whose shots, one at a time, take their numbers from a skill record at its current level.</summary>
public abstract class SkillShootingSummon : ShootingSummon
{
    /// <summary>Seconds within which all the projectiles of the skill's level are fired.</summary>
    private const float CycleSeconds = 3;

    protected override float Range => 15;
    protected override int ProjectilesPerShot => 1;

    public override void SetSkillData(SkillData? skillData)
    {
        base.SetSkillData(skillData);
        var gap = CycleSeconds / AtLevel(this.skillData?.listNumberOfProjecttiles);
        if (attackCooldown > gap)
            attackCooldown = _timer = gap;
    }

    public override ProjectileRecipe GetProjectileRecipe() =>
        base.GetProjectileRecipe() with
        {
            damage = Battlefield.Hero.GetOwnerBaseDamage() * AtLevel(skillData?.listDamageMultiplier),
            projectileSpeed = AtLevel(skillData?.listProjectilesFlightSpeed),
            size = AtLevel(skillData?.listBulletSize),
            knockback = AtLevel(skillData?.listKnockback),
            piercing = AtLevel(skillData?.listPiercing),
        };

    protected T AtLevel<T>(List<T>? values)
        where T : struct => values.AtLevel((skillData?.currentLevel ?? 0) - 1);
}
