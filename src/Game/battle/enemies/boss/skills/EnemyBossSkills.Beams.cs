using static kwb.ANIM_FIELD;
using static kwb.SkillCast;

namespace kwb;

// Skills that hold something in place for a while: beams, an aura, a light and a hand.
public static partial class EnemyBossSkills
{
    private const float SweepReach = 10;
    private const int SweepHitsPerSecond = 60;

    /// <summary>Where the sweeping beam leaves its boss, for each unit of his size.</summary>
    private static readonly Vector2 Eye = new(0, 0.75f);

    /// <summary>Its end burns along the hero's row, from the boss's right to its left.</summary>
    private static IEnumerator<Wait> SweepingBeam(SkillCast cast)
    {
        var row = cast.Skill;
        cast.Play(skill);
        var start = new Vector2(cast.Caster.Position.X + SweepReach, Battlefield.Hero.Position.Y);
        using var held = Prop.Show(row.pool_str, start);
        if (held.Node is not { } end)
            yield break;
        cast.Sound(SoundName.Death_Ray);
        var line = end.GetInChildren<LineRenderer>();
        line?.Width = row.size;
        var hits = 0;
        yield return Over(row.duration, Sweep, () => cast.CasterLives);

        void Sweep(float t)
        {
            end.Position = start - new Vector2(2 * SweepReach * t, 0);
            line?.Set(cast.Caster.Position + Eye * cast.Caster.size, end.Position);
            for (; hits < (int)(t * row.duration * SweepHitsPerSecond); hits++)
                cast.Hurt(end.Position, row.size);
        }
    }

    private static IEnumerator<Wait> HeldBeam(SkillCast cast)
    {
        var boss = cast.Caster;
        using var rooted = cast.StandStill();
        boss.dontLookAtPlayer = true;
        using var staring = cast.Afterwards(() => boss.dontLookAtPlayer = false);
        cast.Play(Start_S1);
        using (Prop.Show(boss.arrowAttack))
            yield return Wait.Seconds(0.8f);
        if (!cast.CasterLives)
            yield break;

        using var beam = Prop.Show(cast.Skill.pool_str, cast.Muzzle);
        if (beam.Node is null)
            yield break;
        cast.Sound(SoundName.Death_Ray);
        beam.Node.Up = cast.ToHero;
        beam.Node.GetInChildren<AimedBeam>()?.SetAimedBeam(cast.Skill, cast.Skill.damage * boss.damageToPlayer);
        yield return cast.WhileAlive(cast.Skill.duration);
        cast.Play(skill1End);
    }

    private static IEnumerator<Wait> PulsingAura(SkillCast cast)
    {
        using var rooted = cast.StandStill();
        using var aura = Prop.Show(cast.Skill.pool_str, cast.Caster.Position, cast.Skill.size);
        if (aura.Node is null)
            yield break;
        for (var i = 0; i < cast.Count; i++)
        {
            yield return cast.WhileAlive(cast.Skill.fireRate);
            if (!cast.CasterLives)
                yield break;
            cast.Play(skill2);
            aura.Node.Get<Animator>()?.Restart(Play);
            cast.Sound(SoundName.Boss_Stomp);
            cast.Hurt(cast.Caster.Position, cast.Skill.size);
        }
        yield return cast.WhileAlive(cast.Skill.duration);
        cast.Play(move);
    }

    /// <summary>A light that draws in the crews around the target. Killing the boss in time saves them.</summary>
    private static IEnumerator<Wait> AbductCrews(SkillCast cast)
    {
        var spot = cast.Quarry.Position;
        yield return Wait.Frame;
        cast.Play(skill);
        using var rooted = cast.StandStill();
        using var light = Prop.Show(cast.Skill.pool_str, cast.Muzzle);
        if (light.Node is not { } cone)
            yield break;
        cast.Sound(SoundName.Black_Hole_Cannon);
        cone.Up = spot - cast.Muzzle;
        EnemyHelper.ProcessArea(
            spot,
            cast.Skill.size,
            Layers.Feet,
            EnemyHelper.MostVictims,
            ally =>
            {
                if (ally.Get<CrewController>() is { IsActive: true } crew)
                    cast.Run(DrawIn(cast, crew));
            }
        );
        yield return Over(cast.Skill.duration, _ => cone.Position = cast.Muzzle, () => cast.CasterLives);
        cast.Play(move);
    }

    private static IEnumerator<Wait> DrawIn(SkillCast cast, CrewController crew)
    {
        var (from, to, scale) = (crew.Position, cast.Muzzle, crew.Node.LocalScale);

        // By another light: noting its size now would leave it small for good.
        if (crew.checkAbsorb)
            yield break;
        Hold(true);
        var isTaken = false;
        using (new Undo(() => Hold(false)))
        {
            yield return Over(
                cast.Skill.duration,
                t => (crew.Position, crew.Node.LocalScale) = (Vector2.Lerp(from, to, t), scale * (1 - t)),
                IsDrawn
            );
            isTaken = IsDrawn();
        }
        if (isTaken)
            crew.OnDead();

        // One that fell on the way may be back at its dojo already, and free.
        bool IsDrawn() => cast.CasterLives && crew is { IsActive: true, checkAbsorb: true };

        void Hold(bool held)
        {
            crew.SetAbsorbed(held);
            crew.Node.LocalScale = scale;
        }
    }

    /// <summary>
    /// The boss is gone for as long as its hand, which has half its hit points, crushes a building, and comes back rested.
    /// The skill's cool-down is the time in which it can be felled.
    /// </summary>
    private static IEnumerator<Wait> GrabBuilding(SkillCast cast)
    {
        var (boss, row) = (cast.Caster, cast.Skill);
        if (Templates.Find(RESOURCE_STR.Enemys + row.pool_str) is { } template)
            ObjectPooler.SharedInstance.AddObject(row.pool_str, template);
        yield return Wait.Frame;
        if (!cast.CasterLives || AnyBuilding(EnemyUtils.IsNotWall) is not { } building)
            yield break;
        if (
            ObjectPooler.SharedInstance.GetPooledObject(row.pool_str)?.Get<HandAttack>()
            is not { healthHand: { } health } hand
        )
            yield break;

        using var away = cast.Vanish();
        (hand.Position, hand.Node.LocalScale) = (cast.Muzzle, boss.Node.LocalScale);
        health.maxHP = MathF.Max(boss.enemyHealth.maxHP / 2, 1);
        hand.Init(boss, boss.damageToPlayer * (row.damage + 1), row.interval);
        hand.Enabled = true;
        using var held = Prop.Show(hand.Node);
        hand.Get<AIComponent>()?.is_moving_ai = false;

        // A little in front of the building, so that it is drawn over it.
        yield return Fly(hand.Node, building.Position - new Vector2(0, 0.1f), BossMoves.ThrowTime);
        hand.animator?.Play(Start_S1);
        yield return Wait.Until(() => health.isDead || !cast.CasterLives);
        hand.Enabled = false;
        hand.animator?.Play(Idle);
        if (!cast.CasterLives)
            yield break;
        yield return Fly(hand.Node, cast.Muzzle, row.duration);
        if (cast.CasterLives)
            boss.enemyHealth.HP = boss.enemyHealth.maxHP;
    }
}
