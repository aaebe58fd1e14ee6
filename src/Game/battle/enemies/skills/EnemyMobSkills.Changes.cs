/*
 * Lets an enemy change its own speed, damage, shield, aura, visibility or place. Coroutines such
 * as Sprint and Barge put back what they changed through using declarations, while Enrage lasts
 * until CalmDown divides its factors out again. RaiseShield, Enrage and HealingAura share one flag
 * on the caster, onlyOnceActiveSkill, which SpendOnce sets. The flag belongs to the unit and not
 * to a skill, so the first of them to run shuts out the others.
 */
namespace kwb;

// The skills by which an enemy changes itself.
public static partial class EnemyMobSkills
{
    private const float AuraReach = 1.1f;
    private const float LeapWindUp = 0.3f;
    private static readonly Vector2 BesideDojo = new(3, 3);
    private static readonly Color Faded = Color.White.WithAlpha(120 / 255f);

    /// <summary>A rager's first contact ends its rage, and it never rages again.</summary>
    public static void CalmDown(AIComponent unit)
    {
        if (unit.FindSkill(EnemySkillIds.Enrage) is not { } rage)
            return;
        unit.PlayAnim(ANIM_FIELD.collision);
        // Removed before the check below, so a unit touched before it has raged loses the skill
        // too.
        unit.enemySkills.Remove(rage);
        // An unspent flag means there is nothing to undo, and a zero factor could not be divided
        // out.
        if (!unit.onlyOnceActiveSkill || rage.damage == 0 || rage.speed == 0)
            return;
        unit.damageToPlayer /= rage.damage;
        // Enrage raised the base speed itself, so dividing gives the earlier pace: 3 times 1.5 is
        // 4.5, and 4.5 / 1.5 is 3 again.
        unit.SetMoveSpeed(unit.baseMaxMoveSpeed / rage.speed);
    }

    /// <summary>
    /// True only on the first call: the single equals sign sets the flag and yields true.
    /// </summary>
    private static bool SpendOnce(SkillCast cast) =>
        !cast.Caster.onlyOnceActiveSkill && (cast.Caster.onlyOnceActiveSkill = true);

    private static IEnumerator<Wait> Sprint(SkillCast cast)
    {
        if (!cast.CasterLives)
            yield break;
        var caster = cast.Caster;
        // Reads the base speed when it runs, so a change made during the sprint counts.
        using var slowDown = cast.Afterwards(() => caster.SetMoveSpeed(caster.baseMaxMoveSpeed));
        caster.SetMoveSpeed(cast.Skill.speed);
        yield return Wait.Seconds(cast.Skill.duration);
    }

    private static IEnumerator<Wait> Barge(SkillCast cast)
    {
        if (!cast.CasterLives)
            yield break;
        var caster = cast.Caster;
        using var shown = cast.HoldShownSpeed(5);
        using var dust = Prop.Show(caster.explosion);
        // Sets the timer as the barge ends, so the cooldown does not run during it.
        using var calm = new Undo(() => (caster.animator.Speed, caster.thisSpecialTimer) = (1, cast.Skill.cooldown));
        caster.animator.Speed = 1.5f;
        yield return Wait.Seconds(cast.Skill.duration);
    }

    private static void Transform(SkillCast cast)
    {
        // Exactly half is low enough: 50 of 100 goes on, 51 does not.
        if (cast.Caster.enemyHealth.HP > cast.Caster.enemyHealth.maxHP * 0.5f)
            return;
        // Empties the whole list, so the unit has none of its earlier skills to use afterwards.
        cast.Caster.enemySkills.Clear();
        cast.Play(ANIM_FIELD.transform);
    }

    private static void RaiseShield(SkillCast cast)
    {
        if (SpendOnce(cast))
            cast.Caster.enemyHealth.shieldBlockDame = (int)cast.Skill.amount;
    }

    private static void Enrage(SkillCast cast)
    {
        if (!SpendOnce(cast))
            return;
        var caster = cast.Caster;
        cast.Play(ANIM_FIELD.skill);
        caster.damageToPlayer *= cast.Skill.damage;
        // The assignment inside the call raises the base and passes on the new value, which
        // CalmDown relies on.
        caster.SetMoveSpeed(caster.baseMaxMoveSpeed *= cast.Skill.speed);
    }

    private static void WardingAura(SkillCast cast)
    {
        // Attached once and kept; later casts only refresh its numbers. If no aura could be made
        // the field stays null, and the next cast tries again.
        if ((cast.Caster.skillReduceDamage ??= AttachAura<SkillEnemyReduceDamage>(cast)) is not { } aura)
            return;
        (aura.range, aura.percentReduce) = (cast.Skill.size * AuraReach, cast.Skill.damage);
        aura.Node.Show();
    }

    private static void HealingAura(SkillCast cast)
    {
        if (!SpendOnce(cast) || (cast.Caster.skillHealing ??= AttachAura<SkillEnemyHealing>(cast)) is not { } aura)
            return;
        (aura.range, aura.timeHealing) = (cast.Skill.size * AuraReach, cast.Skill.duration);
        // Here interval is a factor and not a time: 0.5 with a damage of 20 heals by 10.
        aura.value = cast.Skill.interval * cast.Caster.damageToPlayer;
        aura.Node.Show();
    }

    /// <summary>The unit keeps its aura for all its lives, so the aura is its own copy rather than a pooled one.</summary>
    private static T? AttachAura<T>(SkillCast cast)
        where T : Component
    {
        // Null when the template is missing or lacks the component.
        if (Templates.Find(EnemySkillsUtilities.SkillObjects + cast.Skill.pool_str)?.Get<T>() is not { } template)
            return null;
        var aura = template.Node.CopyHidden(cast.Caster.Node);
        aura.LocalPosition = Vector2.Zero;
        aura.Scale = new Vector2(cast.Skill.size * 0.5f);
        return aura.Get<T>();
    }

    private static IEnumerator<Wait> Fade(SkillCast cast)
    {
        yield return Wait.Seconds(0.1f);
        // Checked after the wait, since the unit may have died in that tenth of a second.
        if (!cast.CasterLives)
            yield break;
        var caster = cast.Caster;
        caster.sprite.Color = Faded;
        caster.invisible = true;
        caster.rangeInvisible = cast.Skill.size;
        caster.enemySkills.Clear();
    }

    /// <summary>Lands beside a dojo and stays there until the dojo falls.</summary>
    private static IEnumerator<Wait> LeapToDojo(SkillCast cast)
    {
        var caster = cast.Caster;
        List<BuildingBase> dojos = [];
        BuildingFinder.ActionOnActiveConditionBuildings(
            static building => building.buildingType == BUILDING_TYPE.DOJO,
            dojos.Add
        );
        if (dojos.Count == 0)
        {
            AIUtilities.LeaveBuilding(caster);
            yield break;
        }
        var dojo = Chance.Pick(dojos);
        // Already at this dojo, so the leap and its cooldown are skipped.
        if (dojo == caster.targetBuilding)
            yield break;
        caster.targetBuilding = dojo;
        cast.Play(ANIM_FIELD.skillStart);
        yield return Wait.Seconds(LeapWindUp);
        if (!cast.CasterLives)
            yield break;
        caster.Position = dojo.Position + BesideDojo;
        // It cannot walk from here, so a crew that drew it away would leave it standing idle.
        caster.ForceTargetMove = dojo.health;
        // The wind-up has already passed, so it is taken off: a cooldown of 5 leaves 4.7.
        caster.ReloadIEUsingSkill(cast.Skill.cooldown - LeapWindUp);
        cast.Play(ANIM_FIELD.skillEnd);
        using var rooted = cast.StandStill();
        yield return Wait.Until(() => !IsBesieging() || dojo.health.isDead);
        // Still besieging here means that the dojo fell. A unit that died or changed target is
        // left alone, so a newer target is not cleared.
        if (IsBesieging())
            AIUtilities.LeaveBuilding(caster);

        bool IsBesieging() => cast.CasterLives && caster.targetBuilding == dojo;
    }
}
