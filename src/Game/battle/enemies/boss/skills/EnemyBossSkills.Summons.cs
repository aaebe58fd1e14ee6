using static kwb.ANIM_FIELD;

namespace kwb;

// Skills that change the fight: help for the boss, or a boss that is not what it was.
public static partial class EnemyBossSkills
{
    // A summon's share of the boss's hit points.
    private const float MobShare = 0.01f;
    private const float CourtierShare = 0.05f;
    private const float EliteShare = 0.075f;

    /// <summary>The radius of the red circle under one that is about to arrive.</summary>
    private const float MobMark = 0.6f,
        EliteMark = 1.3f;

    /// <summary>A head cannot be killed: its wounds are the boss's.</summary>
    private const float HeadHP = 9999999;

    private static void CallTheCourt(SkillCast cast)
    {
        cast.Play(Skill2);
        EnemyMobSkills.SummonAround(cast, CourtierShare);
    }

    private static void SowMobs(SkillCast cast) =>
        WarnAndCall(
            cast,
            () => Fence.RandomPositionByRadius(cast.Caster, cast.Skill.size),
            MobMark,
            cast.Skill.duration,
            place => cast.IESkill_SpawnNewMob(place, MobShare)
        );

    private static void CallMobs(SkillCast cast) =>
        WarnAndCall(cast, () => Nearby(cast), MobMark, 1, place => cast.IESkill_SpawnNewMob(place, MobShare));

    private static void CallElites(SkillCast cast) =>
        WarnAndCall(cast, () => Nearby(cast), EliteMark, 1, place => cast.IESkill_SpawnElite(place, EliteShare));

    /// <summary>These skills keep their radius in <c>shootTime</c>.</summary>
    private static Vector2 Nearby(SkillCast cast) => cast.Caster.Position + cast.Skill.shootTime * Chance.InCircle;

    private static void WarnAndCall(
        SkillCast cast,
        Func<Vector2> drawPlace,
        float markSize,
        float seconds,
        Func<Vector2, IEnumerator<Wait>> call
    )
    {
        cast.Play(Skill2);
        for (var i = 0; i < cast.Count; i++)
        {
            var place = EnemySkillsUtilities.CheckBlock(cast.Caster, drawPlace());
            EnemySkillsUtilities.Spawn_Warning(place, markSize, seconds, () => cast.Run(call(place)));
        }
    }

    private static void RaiseEscort(SkillCast cast)
    {
        if (cast.Caster.escortSpawner is { } own)
        {
            own.Init(cast);
            return;
        }
        Templates.Spawn(BossEffects.EscortSpawner, cast.Caster.Node).Require<SkillEscortSpawner>().Init(cast);
        KeepOnly(cast.Caster, EnemySkillIds.SandStorm);
    }

    private static void KeepOnly(AIComponent boss, int skillId) =>
        boss.enemySkills = [boss.enemySkills.FindLast(skill => skill.id == skillId) ?? new EnemySkill()];

    /// <summary>Gives up its skills for strength and speed, for the rest of its life.</summary>
    private static IEnumerator<Wait> Frenzy(SkillCast cast)
    {
        yield return Wait.For(Empower(cast, Skill2, RunAmok));
        yield return Wait.Until(() => !cast.CasterLives);

        void RunAmok(AIComponent boss)
        {
            cast.Play(Run);
            boss.enemySkills.Clear();
        }
    }

    private static IEnumerator<Wait> ShowTrueForm(SkillCast cast) =>
        Empower(
            cast,
            transform,
            boss =>
            {
                boss.targetPlayer = true;
                KeepOnly(boss, EnemySkillIds.Slam);
            }
        );

    /// <summary>A second's show, which warns of worse to come.</summary>
    private static IEnumerator<Wait> Bristle(SkillCast cast, string state)
    {
        cast.Sound(SoundName.Boss_Rage);
        using var shown = cast.HoldShownSpeed(0);
        yield return cast.Pose(state, 0, 1);
    }

    /// <summary>After a <see cref="Bristle"/>, the skill's damage and speed are factors of the boss's own for life.</summary>
    private static IEnumerator<Wait> Empower(SkillCast cast, string state, Action<AIComponent> change)
    {
        var boss = cast.Caster;
        yield return Wait.For(Bristle(cast, state));
        if (!cast.CasterLives)
            yield break;
        boss.damageToPlayer *= cast.Skill.damage;
        boss.SetMoveSpeed(boss.baseMaxMoveSpeed * cast.Skill.speed);
        change(boss);
    }

    /// <summary>Cast once; from then on the boss's damage is multiplied anew after every duration.</summary>
    private static IEnumerator<Wait> MountingRage(SkillCast cast)
    {
        cast.Caster.enemySkills.Remove(cast.Skill);
        while (true)
        {
            yield return Wait.Seconds(cast.Skill.duration);
            if (!cast.CasterLives)
                yield break;
            cast.Play(skill2);
            cast.Caster.damageToPlayer *= cast.Skill.damage;
        }
    }

    /// <summary>The body hops about while a head comes off it.</summary>
    private static IEnumerator<Wait> SplitHead(SkillCast cast)
    {
        cast.Run(HopAbout(cast));
        return LooseHead(cast);
    }

    private static IEnumerator<Wait> HopAbout(SkillCast cast)
    {
        var (duration, hopSpeed) = (cast.Skill.duration, cast.Skill.speed * 1.7f);
        using var shown = cast.HoldShownSpeed(0);
        yield return cast.Pose(Skill2Start, 0, 0.16f * duration);
        for (var hop = 0; hop < 3; hop++)
        {
            yield return cast.Pose(Walk2, hopSpeed, 0.12f * duration);
            yield return cast.Pose(Idle2, 0, 0.12f * duration);
        }
        cast.Play(Walk2);
    }

    /// <summary>It fights on by itself, and goes when the boss does: nothing else could kill it.</summary>
    private static IEnumerator<Wait> LooseHead(SkillCast cast)
    {
        var boss = cast.Caster;
        yield return Wait.Seconds(0.8f);
        if (!cast.CasterLives || EnemySkillsUtilities.Take(BossEffects.Head)?.Get<AIComponent>() is not { } head)
            yield break;
        (head.parentBoss, head.enemyType, head.damageToPlayer) = (boss, EnemyType.Boss, boss.damageToPlayer);
        head.enemyHealth.maxHP = HeadHP;
        head.Node.LocalScale = boss.Node.LocalScale;
        head.Position = EnemySkillsUtilities.CheckBlock(boss, boss.Position + 3.5f * cast.ToQuarry.Normalized);
        boss.bossMini = head.Node;
        using (Prop.Show(head.Node))
        {
            head.maxMoveSpeed = cast.Skill.speed * 1.5f;
            yield return cast.WhileAlive(0.18f * cast.Skill.duration);
            head.maxMoveSpeed = cast.Skill.speed;
            yield return Wait.Until(() => !cast.CasterLives);
        }
        LevelManager.Current?.MinorCheckEndWave();
    }
}
