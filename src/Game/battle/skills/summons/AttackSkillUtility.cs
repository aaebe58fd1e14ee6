/*
 * Turns the per-level lists of a summon's record into the numbers of a shot. The getters read the
 * entry at the summon's current level, and those for damage, area, duration, projectile size and
 * count pass it through the owner's modifiers. GetProjectileRecipe gathers the results for the
 * summon's Shoot. Both the owner and the record must be set first.
 */
namespace kwb;

/// <summary>An attack summon's numbers: its record at its level, through its owner's modifiers.</summary>
public static class AttackSkillUtility
{
    /// <summary>
    /// The record holds a multiplier, not an amount: a base damage of 20 and an entry of 1.5 send
    /// 30 into the owner's modifier.
    /// </summary>
    public static float GetDamage(SkillAttackingSummon summon) =>
        summon.ai_owner.ModifySendDamage(
            summon.ai_owner.GetOwnerBaseDamage() * summon.AtLevel(summon.skillData.listDamageMultiplier)
        );

    public static float GetAreaSize(SkillAttackingSummon summon) =>
        summon.ai_owner.ModifyAreaSize(summon.AtLevel(summon.skillData.listAreaSize));

    public static float GetSkillDuration(SkillAttackingSummon summon) =>
        summon.ai_owner.ModifySkillDuration(summon.AtLevel(summon.skillData.listDuration));

    /// <summary>Seconds between the burns, pricks or cures of a skill that never rests. Nothing hurries them.</summary>
    public static float GetSkillInterval(SkillAttackingSummon summon) => summon.AtLevel(summon.skillData.listInterval);

    public static float GetProjectileSize(SkillAttackingSummon summon) =>
        summon.ai_owner.ModifyProjectileSize(summon.AtLevel(summon.skillData.listBulletSize));

    /// <summary>
    /// The summon also takes the length of its volley from this, raising it to at least 1 there;
    /// here a zero passes through.
    /// </summary>
    public static int GetNumberOfProjecttiles(SkillAttackingSummon summon) =>
        summon.ai_owner.ModifyNumberOfProjectiles(summon.AtLevel(summon.skillData.listNumberOfProjecttiles));

    /// <summary>
    /// The numbers are fixed when the recipe is built. Its record is the summon's working copy,
    /// gadget changes included, not SourceRecord.
    /// </summary>
    public static ProjectileRecipe GetProjectileRecipe(SkillAttackingSummon summon)
    {
        var skill = summon.skillData;
        // Comes on top of the level's piercing, so an entry of 3 with a bonus of 2 gives 5.
        // EvolvedLightning has another id and gets 0 here.
        var extraPiercing =
            skill.id == SkillId.Lightning ? GameController.instance.battle_bonus_modifier.LIGHTNING_TOWER_Piece : 0;
        return new ProjectileRecipe
        {
            objectPoolTag = summon.projectilePrefab?.Name,
            damage = GetDamage(summon),
            projectileSpeed = summon.projectileSpeedMod.ModifyMultiplier(
                summon.AtLevel(skill.listProjectilesFlightSpeed)
            ),
            projectileSpeed2 = summon.AtLevel(skill.listProjectilesFlightSpeed2),
            size = GetProjectileSize(summon),
            areaSize = GetAreaSize(summon),
            knockback = summon.AtLevel(skill.listKnockback),
            bounce = summon.bounce,
            piercing = summon.AtLevel(skill.listPiercing) + extraPiercing,
            lifeTimeDuration = summon.lifeTimeDuration.ModifyMultiplier(summon.AtLevel(skill.listDuration)),
            numOfProjectiles = GetNumberOfProjecttiles(summon),
            interval = GetSkillInterval(summon),
            originalData = skill,
            idSkill = skill.id,
            isGadgetSkill = skill.isGadgetSkill,
            addonDamageReceivebyAcid = summon.addonDamageReceivebyAcid,
            OnGameCurrentLevel = summon.OnGameCurrentLevel,
            ai_owner = summon.ai_owner,
        };
    }

    /// <summary>
    /// The summon's frame loop calls this after an attack that fired, so a search without a target
    /// stays silent.
    /// </summary>
    public static void PlaySkillSound(SkillAttackingSummon summon) => PlaySkillSound(summon.soundName, summon.Position);

    public static void PlaySkillSound(SoundName sound, Vector2 place)
    {
        // These sound where they land, not where they are thrown.
        if (sound is not (SoundName.Acid_Bottle or SoundName.Acid_Device))
            AudioManager.Instance.PlaySoundAt(sound, place);
    }
}
