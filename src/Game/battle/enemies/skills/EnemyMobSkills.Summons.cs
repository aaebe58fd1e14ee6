/*
 * Brings new mobs onto the battlefield for an enemy's skill, along two paths. One goes through
 * cast.Summon or IESkill_SpawnElite: a routine reads the mob's id from the skill's pool_str,
 * waits, shows the unit and only then calls back. The other, used by ShedMites and BurstInto, goes
 * through Spawnling, which builds the unit at once and leaves it hidden, so the caller has to show
 * it. On both paths hit points are a share of the caster's maximum, not of what it has left.
 */
namespace kwb;

public static partial class EnemyMobSkills
{
    /// <summary>Summons the skill's amount of mobs within its spread.</summary>
    public static void SummonAround(SkillCast cast, float hpShare, float delay = 0, bool copyScale = false)
    {
        // Read now because the callback runs after the delay, when the caster may have come back
        // from its pool as another enemy.
        var scale = cast.Caster.Node.LocalScale;
        for (var i = 0; i < cast.Count; i++)
        {
            var place = Fence.RandomPositionByRadius(cast.Caster, cast.Skill.spread);
            cast.Summon(place, hpShare, copyScale ? unit => unit.Node.LocalScale = scale : null, delay);
        }
    }

    private static void CallUp(SkillCast cast, float hpShare)
    {
        cast.Play(ANIM_FIELD.skill2);
        SummonAround(cast, hpShare);
    }

    private static void SummonWithWarning(SkillCast cast, float hpShare)
    {
        cast.Play(ANIM_FIELD.skill2);
        for (var i = 0; i < cast.Count; i++)
        {
            // Settled before the warning, so that the mark and the summon get the same point. Each
            // pass has its own place for its callback to keep.
            var place = EnemySkillsUtilities.CheckBlock(
                cast.Caster,
                Fence.RandomPositionByRadius(cast.Caster, cast.Skill.spread)
            );
            EnemySkillsUtilities.Spawn_Warning(place, size: 1, duration: 1, () => Arrive(place));
        }

        void Arrive(Vector2 place)
        {
            // A caster that dies during the warning brings nobody. The mob is already shown when
            // the callback runs, so by day the callback hides it again.
            if (cast.CasterLives)
                cast.Summon(place, hpShare, static unit => unit.Node.SetActive(Battlefield.IsNight));
        }
    }

    private static void CallTheTwin(SkillCast cast)
    {
        if (cast.Caster.remainLimitSkill < 1)
            return;
        // Paid when the warning starts, so the use is spent even if the caster dies before anyone
        // arrives.
        cast.Caster.remainLimitSkill--;
        SummonWithWarning(cast, hpShare: 0.75f);
    }

    private static void SummonHeir(SkillCast cast)
    {
        var scale = cast.Caster.Node.LocalScale;
        var place = EnemySkillsUtilities.CheckBlock(cast.Caster, cast.Caster.Position);
        // Here pool_str is looked up among the elites, not the mobs.
        cast.Run(cast.IESkill_SpawnElite(place, hpShare: 0.5f, heir => heir.Node.LocalScale = scale));
    }

    /// <summary>One half gains the skill's share of damage and loses as much speed; the other, the reverse.</summary>
    private static void SplitUnevenly(SkillCast cast)
    {
        // With a skill damage of 0.3 the heavy half gets 1.3 times the caster's damage and 0.7 of
        // its base speed; the swift half gets 0.7 and 1.3.
        SummonHalf(EnemyIds.HeavyHalf, cast.Skill.damage);
        SummonHalf(EnemyIds.SwiftHalf, -cast.Skill.damage);

        void SummonHalf(int mobId, float heaviness)
        {
            // Summon reads the mob's id and damage factor from the skill, so each half needs its
            // own row. Writing to cast.Skill would change the damage that the second half starts
            // from.
            var skill = cast.Skill.Copy();
            (skill.pool_str, skill.damage) = (NumberText.Of(mobId), 1 + heaviness);
            var speed = cast.Caster.baseMaxMoveSpeed * (1 - heaviness);
            (cast with { Skill = skill }).Summon(
                cast.Caster.Position,
                0.5f,
                half => half.SetMoveSpeed(half.baseMaxMoveSpeed = speed)
            );
        }
    }

    private static void ShedMites(SkillCast cast)
    {
        for (var i = 0; i < 2; i++)
            Spawnling(cast.Caster, EnemyIds.Mite, cast.Caster.Position + 3 * Chance.InCircle, hpShare: 0.05f)
                ?.Node.Show();
    }

    private static void BurstInto(AIComponent parent, int mobId, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var place = EnemySkillsUtilities.CheckBlock(parent, parent.Position + Chance.InCircle);
            // The next pass would ask for the same id, so one failure ends the whole burst.
            if (Spawnling(parent, mobId, place, hpShare: 0.5f) is not { } unit)
                return;
            // Replaces the half damage set by Spawnling with the parent's full damage.
            if (mobId == EnemyIds.Slimelet)
                unit.damageToPlayer = parent.damageToPlayer;
            if (mobId == EnemyIds.MotherSlime)
                BurstAgain(unit);
            unit.Node.Show();
        }
    }

    /// <summary>
    /// If BurstInto makes a mother from a parent with 100 hit points and 10 damage, she gets 50 and
    /// 5, and her slimelets 25 and 5.
    /// </summary>
    private static void BurstAgain(AIComponent mother) =>
        mother.enemyHealth.AddDeadAction(() => BurstInto(mother, EnemyIds.Slimelet, 9));

    /// <summary>A hidden mob in place, with half its parent's damage, no skills and nothing to drop.</summary>
    private static AIComponent? Spawnling(AIComponent parent, int mobId, Vector2 place, float hpShare)
    {
        if (!GameDataManager.enemy.GetMob(mobId, out var mob))
            return null;
        // Has to come before Take, which draws on the pool for this asset.
        AIPooling.SharedInstance.NewAddEnemyToPool(mob.asset, EnemySkillsUtilities.MobPoolSize);
        if (AIPooling.SharedInstance.Take(mob.asset) is not { } unit)
            return null;
        EnemySetup.SetupBody(unit, mob, speedMultiplier: 1);
        EnemySetup.SetupEnemyHPDependent(unit, parent.enemyHealth.maxHP * hpShare);
        EnemySetup.SetupEnemyDamageDependent(unit, parent.damageToPlayer * 0.5f);
        unit.Position = place;
        return unit;
    }
}
