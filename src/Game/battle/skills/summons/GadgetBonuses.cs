/*
 * Rewrites a skill's numbers in place when an equipped gadget lists its id. One overload changes
 * the single values of an evolution, the other one entry in the per-level lists of an active
 * skill. SkillAttackingSummon.UpgradeSkill applies the latter to a fresh copy before it computes
 * its waits. That order matters: a second pass over the same copy would compound the bonuses, and
 * waits computed earlier would miss them.
 */
namespace kwb;

/// <summary>How an equipped gadget improves the skills that it relates to.</summary>
public static class GadgetBonuses
{
    /// <summary>For what bursts, beams and pools.</summary>
    private const float Wider = 1.5f;

    /// <summary>
    /// No equipment list, or a gadget without related skills, counts as unrelated. Two gadgets that
    /// list the same id still give one bonus.
    /// </summary>
    public static bool RelatesTo(int skillId) =>
        GameDataManager.GadgetEquip?.Exists(gadget => gadget.itemRelateSkill?.Contains(skillId) == true) == true;

    /// <summary>Changes a summon's own copy of an evolution.</summary>
    public static void Apply(EvoSkill skill)
    {
        if (!RelatesTo(skill.id))
            return;
        // Assigned for whichever related evolution comes in, so a MegaRocket ends up false even if
        // it came in true. The overload for active skills can only switch the flag on.
        skill.isGadgetSkill =
            skill.id
                is SkillId.MechaPhoenix
                    or SkillId.AcidDevice
                    or SkillId.FirstDiscWave
                    or SkillId.EvolvedPineapple
                    or SkillId.EvolvedLaser;
        // AcidDevice and EvolvedPineapple have no case: they get the flag and keep their numbers.
        switch (skill.id)
        {
            case SkillId.WhistlingArrow:
                skill.projectilesFlightSpeed *= 1.2f;
                break;
            case SkillId.MechaPhoenix:
                skill.fireRate *= 0.5f;
                skill.areaSize *= Wider;
                break;
            case SkillId.EvolvedLaser:
                skill.bulletSize *= Wider;
                break;
            case SkillId.SupersonicSpeaker:
                skill.bulletSize *= 0.75f;
                skill.damageMultiplier *= 2;
                break;
            case SkillId.ProtectiveBadge:
                skill.knockback *= 2;
                break;
            case SkillId.EvolvedBeam:
                skill.numberOfProjectiles += 2;
                break;
            case SkillId.MegaRocket:
                skill.cooldown -= 0.5f;
                break;
            case SkillId.FirstDiscWave:
                skill.damageMultiplier *= 1.3f;
                break;
            case SkillId.EvolvedLightning:
                skill.piercing += 2;
                break;
            case SkillId.Spinner:
                skill.duration += 2;
                break;
        }
    }

    /// <summary>Changes one level of a summon's own copy of a record.</summary>
    public static void Apply(ActiveSkill skill, int level)
    {
        if (!RelatesTo(skill.id))
            return;
        // The lists are indexed directly, so the level must exist in the list that is changed, or
        // the access throws. Other levels keep their values.
        switch (skill.id)
        {
            case SkillId.Horseshoe or SkillId.Pineapple or SkillId.Mortar or SkillId.Caltrops:
                skill.isGadgetSkill = true;
                break;
            case SkillId.AcidBottle:
                skill.isGadgetSkill = true;
                skill.listAreaSize[level] *= Wider;
                break;
            case SkillId.GoldLaser:
                skill.isGadgetSkill = true;
                skill.listBulletSize[level] *= Wider;
                break;
            case SkillId.Hammer:
                // Replaces the entry instead of adding to it, so the level's own piercing no
                // longer counts.
                skill.listPiercing[level] = 9999;
                break;
            case SkillId.Drill:
                skill.listProjectilesFlightSpeed[level] *= 1.2f;
                break;
            case SkillId.BlackHawk or SkillId.WhiteEagle:
                skill.isGadgetSkill = true;
                // The summon uses this as the wait between shots of a volley: 0.4 s becomes 0.2 s,
                // while the long rest stays.
                skill.listFireRate[level] *= 0.5f;
                skill.listAreaSize[level] *= Wider;
                break;
            case SkillId.ElectricGuitar:
                skill.listBulletSize[level] *= 0.75f;
                skill.listDamageMultiplier[level] *= 2;
                break;
            case SkillId.SheriffBadge:
                skill.listKnockback[level] *= 2;
                break;
            case SkillId.LaserBeam:
                // Raised before the owner's modifier for the count is applied; a volley fired shot
                // by shot takes its length from the same figure.
                skill.listNumberOfProjecttiles[level] += 2;
                break;
            case SkillId.Rocket:
                // A flat cut made before the reload modifier: a rest of 3 s becomes 2.5 s, and
                // that is what the modifier scales.
                skill.listCooldown[level] -= 0.5f;
                break;
            case SkillId.CaptainShield:
                skill.listDamageMultiplier[level] *= 1.3f;
                break;
            case SkillId.Lightning:
                skill.listPiercing[level] += 2;
                break;
            case SkillId.Plasma:
                skill.listDuration[level] += 2;
                break;
        }
    }
}
