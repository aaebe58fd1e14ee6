namespace kwb;

/// <summary>Turns evolution records into shots.</summary>
public static class EvoRecipes
{
    /// <summary>The record's shot through the hero's stats. It is his, or it would be enemy fire.</summary>
    public static ProjectileRecipe HeroRecipe(this EvoSkill skill, string? poolTag)
    {
        var hero = Battlefield.Hero;
        return new()
        {
            objectPoolTag = poolTag,
            damage = hero.ModifySendDamage(hero.GetOwnerBaseDamage() * skill.damageMultiplier),
            projectileSpeed = hero.stats[StatType.ProjectileSpeed].ModifyMultiplier(skill.projectilesFlightSpeed),
            size = hero.stats[StatType.ProjectileSize].ModifyMultiplier(skill.bulletSize),
            areaSize = skill.areaSize,
            knockback = skill.knockback,
            piercing = skill.piercing,
            lifeTimeDuration = skill.duration,
            numOfProjectiles = skill.numberOfProjectiles,
            interval = skill.interval,
            idSkill = skill.id,
            originalData = skill,
            isGadgetSkill = skill.isGadgetSkill,
            ai_owner = hero,
        };
    }
}
