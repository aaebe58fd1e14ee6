/*
 * Carries out what a taken skill does, choosing by its type. Gun skills change the hero's weapon;
 * the others work through a summon copied from a template and kept by id in the dictionaries of
 * SkillGenerator. Whether a summon is created or upgraded depends on skillSelecteds, so a caller
 * must set currentLevel first, apply the skill, and only then add it to that list.
 */
namespace kwb;

/// <summary>What taking a skill does: it creates or upgrades a summon, or changes the hero's gun.</summary>
public static class SkillEffects
{
    extension(SkillData skill)
    {
        /// <param name="target">The hero's node, or a building's for its own skills.</param>
        public void Apply(Node target)
        {
            // A skill of another type passes through without effect.
            switch (skill)
            {
                case ActiveSkill active:
                    ApplyActive(active, target);
                    break;
                case PassiveEffects passive:
                    ApplyPassive(passive, target);
                    break;
                case EvoSkill evolution:
                    ApplyEvolution(evolution, target);
                    break;
            }
        }

        public void ApplyAndNotify(Node target)
        {
            // The effect comes first, so that whoever hears the notification finds the summon
            // registered and at its new level.
            skill.Apply(target);
            skill.PostNotification(SkillData.AppliedNotifcation);
        }

        // Without an icon of its own, a skill with id 7 gets "Icon/icon_skill_7".
        public Sprite? GetSprite() => Art.Find(skill.icon ?? $"Icon/icon_skill_{skill.id}");
    }

    /// <summary>The gun that an evolution turns the hero's into. It has one level.</summary>
    public static Weapon GetNewWeapon(this EvoSkill e) =>
        new()
        {
            id = e.id,
            mechanics = e.mechanics,
            listLevel = [],
            range = [],
            description = [e.listDescription.FirstOrDefault() ?? ""],
            damageMultiplier = [e.damageMultiplier],
            numberOfProjectiles = [e.numberOfProjectiles],
            spread = [e.spread],
            fire_rate = [e.fireRate],
            cooldown = [e.cooldown],
            projectilesFightSpeed = [e.projectilesFlightSpeed],
            bulletSize = [e.bulletSize],
            areaSize = [e.areaSize],
            duration = [e.duration],
            interval = [e.interval],
            piercing = [e.piercing],
            knockback = [e.knockback],
        };

    private static void ApplyActive(ActiveSkill skill, Node target)
    {
        var generator = SkillGenerator.Instance;
        // A new list rather than Clear, because GetRandomSkill returns this same list and its
        // caller may still hold it.
        generator.listSkillRnd = [];
        if (GunId.IsBase(skill.id))
        {
            var gun = Battlefield.Hero.gun;
            // The gun counts its own level and ignores currentLevel. At the top level it stays
            // there, but is still reloaded.
            if (gun.weaponLevel < SkillDraw.TopLevel)
                gun.weaponLevel++;
            gun.ReloadGun();
        }
        else if (generator.skillSelecteds.Contains(skill))
            generator.activeSkills.GetValueOrDefault(skill.id)?.UpgradeSkill(skill, skill.currentLevel - 1);
        else if (
            LoadResourcesController
                .Instance.LoadAttackSkillByName(SkillId.TemplateName(skill.id))
                ?.SummonUnder(target) is
            { } summon
        )
        {
            generator.activeSkillPrefs[skill.id] = summon.Node;
            // Levels count from 1 and the index from 0, so a new skill at level 1 passes 0.
            summon.UpgradeSkill(skill, skill.currentLevel - 1);
            generator.activeSkills[skill.id] = summon;
            Orbital.MakeRoomFor(summon.Node, target);
        }
    }

    /// <summary>
    /// Unlike the other two kinds, a passive is copied without SummonUnder, so its position and
    /// ai_owner are not set here.
    /// </summary>
    private static void ApplyPassive(PassiveEffects skill, Node target)
    {
        var generator = SkillGenerator.Instance;
        if (generator.skillSelecteds.Contains(skill))
            generator.passiveSkills.GetValueOrDefault(skill.id)?.UpgradeSkill(skill, false);
        else if (
            LoadResourcesController.Instance.LoadPassiveSkillByName(SkillId.TemplateName(skill.id))?.Copy(target) is
            { } summon
        )
        {
            // Later levels look the summon up here, and putting the skill away needs the entry to
            // withdraw its effect.
            generator.passiveSkills[skill.id] = summon;
            summon.UpgradeSkill(skill, false);
        }
    }

    private static void ApplyEvolution(EvoSkill skill, Node target)
    {
        var generator = SkillGenerator.Instance;
        if (GunId.IsEvolved(skill.id))
        {
            var hero = Battlefield.Hero;
            // The evolved weapon holds one value per figure, so the level that the base gun had
            // reached must not carry over.
            hero.gun.weaponLevel = 1;
            hero.gun.LoadGun(skill.GetNewWeapon(), hero);
        }
        else if (generator.skillSelecteds.Contains(skill))
            generator.evoSkills.GetValueOrDefault(skill.id)?.UpgradeSkill(skill);
        else if (
            LoadResourcesController.Instance.LoadEvoSkillByName(SkillId.TemplateName(skill.id))?.SummonUnder(target) is
            { } summon
        )
        {
            generator.evoSkills[skill.id] = summon;
            summon.UpgradeSkill(skill);
            // Comes last, when the summon already hangs under the target and has its figures.
            Orbital.MakeRoomFor(summon.Node, target);
        }
    }

    /// <summary>
    /// Returns the template's own type, so that callers reach the UpgradeSkill of that type. The
    /// target must carry an IAI, which becomes the owner.
    /// </summary>
    private static T SummonUnder<T>(this T template, Node target)
        where T : Summon
    {
        var summon = template.Copy(target);
        // Drops any offset that the template had, so that the summon sits exactly on its target.
        summon.Node.LocalPosition = Vector2.Zero;
        summon.ai_owner = target.Require<IAI>();
        return summon;
    }
}
