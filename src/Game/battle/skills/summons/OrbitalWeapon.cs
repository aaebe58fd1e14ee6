/*
 * Keeps an orbiting blade's damage, radius, size and spin in step with modifiers that change while
 * it circles. SetRecipe supplies the record and the owner, and must come before the first refresh.
 * After that, watched modifiers trigger a refresh, while the hero's mushroom bonus is compared
 * frame by frame. Refreshes start again from BaseValues or the recipe, so repeating them does not
 * compound.
 */
namespace kwb;

/// <summary>A circling blade that follows the hero's damage, size and mushroom while it is out.</summary>
public class OrbitalWeapon : WeaponSummon
{
    /// <summary>Degrees a second of orbit for each unit of a skill's projectile speed.</summary>
    public const float DegreesPerSpeed = 10;

    public Orbital orbital = null!;

    private ProjectileRecipe recipe;
    private float bonusMushroom;

    public void SetRecipe(ProjectileRecipe recipe) =>
        (this.recipe, ai_owner) = (recipe, recipe.ai_owner ?? Battlefield.Hero);

    protected override void Init()
    {
        Watch(bulletDamageMod, RefreshDamage);
        Watch(projectileSizeMod, RefreshSize);
        bonusMushroom = Battlefield.Hero.mushroomBonus;
    }

    protected override void OnLateFrame()
    {
        var bonus = Battlefield.Hero.mushroomBonus;
        if (bonus == bonusMushroom)
            return;
        bonusMushroom = bonus;
        RefreshDamage();
        // A modified speed of 8 makes 80 degrees a second.
        orbital.rotationSpeed = DegreesPerSpeed * projectileSpeedMod.ModifyMultiplier(BaseValues().Speed);
        Node.ScaleTo(recipe.size * bonus, 0.3f);
    }

    private void RefreshDamage() =>
        SetDamage(
            ai_owner.ModifySendDamage(bulletDamageMod.ModifyMultiplier(BaseValues().Damage)),
            recipe.StatisticsId
        );

    private void RefreshSize()
    {
        var values = BaseValues();
        // An area of 3 and a Pvalue of 0.2 give 3.6. The mushroom bonus is left out because
        // Orbital multiplies its radius by it.
        orbital.radius = ai_owner.ModifyAreaSize(values.Area) * (1 + projectileSizeMod.Pvalue());
        Node.LocalScale = new Vector2(projectileSizeMod.ModifyMultiplier(ai_owner.ModifyProjectileSize(values.Size)));
    }

    private (float Damage, float Area, float Size, float Speed) BaseValues()
    {
        if (recipe.originalData is EvoSkill evolution)
            return (
                evolution.damageMultiplier,
                evolution.areaSize,
                evolution.bulletSize,
                evolution.projectilesFlightSpeed
            );
        // Without a known record the recipe's own numbers serve, except for damage, where a
        // multiplier is needed and not the recipe's amount.
        if (recipe.originalData is not ActiveSkill skill)
            return (baseDamageMultiplier, recipe.areaSize, recipe.size, recipe.projectileSpeed);
        // The record counts levels from 1 and the lists from 0, so level 3 reads index 2.
        var level = skill.currentLevel - 1;
        return (
            skill.listDamageMultiplier.AtLevel(level),
            skill.listAreaSize.AtLevel(level),
            skill.listBulletSize.AtLevel(level),
            skill.listProjectilesFlightSpeed.AtLevel(level)
        );
    }
}
