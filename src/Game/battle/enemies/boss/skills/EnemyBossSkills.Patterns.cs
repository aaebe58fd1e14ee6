using static kwb.ANIM_FIELD;

namespace kwb;

// Patterns of plain shots. Angles are degrees anticlockwise from the aim.
public static partial class EnemyBossSkills
{
    private const ShotFlags Heavy = ShotFlags.Rotate | ShotFlags.Boss;

    /// <summary>Shots 15 degrees apart; three are centred on the aim.</summary>
    public static void NarrowFan(SkillCast cast)
    {
        cast.Fan(cast.Aim, cast.Count, firstAngle: 15, angleStep: -15);
    }

    /// <summary>One shot from wherever a node is after a delay, with no animation and no retargeting.</summary>
    public static IEnumerator<Wait> SetData(
        SkillCast cast,
        Node origin,
        Vector2 direction,
        float delay,
        ShotFlags flags,
        bool triggerFence
    )
    {
        yield return Wait.Seconds(delay);
        if (cast.Shoot(direction, origin.Position) is not { } shot)
            yield break;
        shot.BossProjectile = (flags & ShotFlags.Boss) != 0;
        if ((flags & ShotFlags.Rotate) != 0)
            shot.Node.Right = shot.vector;
        shot.SetupReflectBullet(reflect => reflect.triggerFence = triggerFence);
    }

    private static void Trident(SkillCast cast)
    {
        cast.Fan(cast.Aim, Math.Min(cast.Count, 3), firstAngle: -15, angleStep: 15);
    }

    private static void Stream(SkillCast cast)
    {
        cast.Fan(cast.Aim, cast.Skill.shootTime, delayStep: cast.Skill.fireRate);
    }

    /// <summary>Schedules a fan for each volley, each turned on from the last.</summary>
    private static void Volleys(SkillCast cast, Vector2 direction, float firstAngle, float angleStep, float turn = 0)
    {
        for (var i = 0; i < cast.Skill.shootTime; i++)
        {
            cast.Fan(direction, cast.Count, firstAngle + i * turn, angleStep, delay: i * cast.Skill.fireRate);
        }
    }

    /// <summary>Rings that start straight up, wherever the target is.</summary>
    private static IEnumerator<Wait> Sunburst(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        yield return cast.Pose(Skill2, 0, 1.5f);
        Volleys(cast, Vector2.UnitY, 0, 20);
        for (var i = 1; i < cast.Skill.shootTime; i++)
        {
            if (cast.CasterLives)
                cast.Caster.animator.Restart(Start_S1);
            yield return Wait.Seconds(cast.Skill.fireRate);
        }
        yield return cast.Pose(Idle, 0, cast.Skill.fireRate);
        cast.Play(Walk);
    }

    private static IEnumerator<Wait> Spiral(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        yield return Wait.Seconds(0.5f);
        Volleys(cast, cast.Aim, 0, 30, turn: 10);
        yield return Wait.Seconds(cast.Skill.fireRate * cast.Skill.shootTime + 1);
    }

    private static IEnumerator<Wait> WideVolleys(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        Volleys(cast, cast.Aim, -30, 30);
        yield return cast.Pose(Skill2, 0, 2);
        cast.Play(Walk);
    }

    private static void AimedRings(SkillCast cast) => cast.EachVolley(() => cast.Ring(cast.ToQuarry));

    /// <summary>Stray shots for life. Whenever another skill has halted the boss, it adds a fan of its second skill.</summary>
    private static IEnumerator<Wait> ShootOnTheMove(SkillCast cast)
    {
        var boss = cast.Caster;
        cast.ShownSpeed = boss.baseMaxMoveSpeed;
        while (true)
        {
            yield return Wait.Seconds(cast.Skill.fireRate);
            if (!cast.CasterLives)
                yield break;
            var direction = cast.ToQuarry.Scattered();
            cast.Fire(direction);
            if (cast.ShownSpeed > 0)
                continue;
            if (boss.enemySkills is not [_, var second, ..])
                yield break;
            CartwheelFan(cast with { Skill = second }, direction, ShotFlags.None);
            yield return Wait.Seconds(1);
            cast.ShownSpeed = boss.baseMaxMoveSpeed;
        }
    }

    /// <summary>Starts on the direction and goes round; twelve shots close the circle.</summary>
    private static void CartwheelFan(SkillCast cast, Vector2 direction, ShotFlags flags)
    {
        cast.Fan(direction, cast.Count, 0, 30, flags, cast.Skill.fireRate);
    }

    /// <summary>Advances, firing to both sides.</summary>
    private static void Broadsides(SkillCast cast)
    {
        if (cast.Borrow(EnemySkillIds.BroadsideGuns) is { } guns)
            cast.EachVolley(() => cast.Run(Advance(guns)));

        IEnumerator<Wait> Advance(SkillCast broadside)
        {
            var heading = cast.Quarry.Position - cast.Caster.Position;
            using var shown = cast.HoldShownSpeed(cast.Skill.speed);
            broadside.EachVolley(() =>
            {
                for (var i = 0; i < broadside.Count; i++)
                    broadside.Fire(heading.Rotated(i == 0 ? 90 : -90));
            });
            yield return Wait.Seconds(cast.Skill.fireRate);
        }
    }

    private static IEnumerator<Wait> Spray(SkillCast cast)
    {
        if (!cast.CasterLives)
            yield break;
        cast.Play(Attack);
        for (var i = 0; i < cast.Skill.shootTime; i++)
            cast.Fire(cast.Aim.Scattered(), i * cast.Skill.fireRate, Heavy);
        yield return Wait.Seconds(cast.Skill.fireRate * cast.Skill.shootTime);
        cast.Play(Walk);
    }

    private static IEnumerator<Wait> Curtains(SkillCast cast)
    {
        yield return Wait.For(DrawCurtains(cast, cast.Aim, delay: 0));
        cast.Play(Walk);
    }

    private static IEnumerator<Wait> SidewaysCurtains(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        yield return Wait.For(DrawCurtains(cast, Sideways(cast), delay: 0.1f));
        yield return Wait.Seconds(0.2f);
        GoToTarget(cast, cast.Caster.baseMaxMoveSpeed);
    }

    /// <summary>Close fans; ten shots are centred on the direction.</summary>
    private static IEnumerator<Wait> DrawCurtains(SkillCast cast, Vector2 direction, float delay)
    {
        cast.Play(Attack);
        for (var i = 0; i < cast.Skill.shootTime && cast.CasterLives; i++)
        {
            cast.Fan(direction, cast.Count, 63, -14, Heavy, delay);
            yield return Wait.Seconds(cast.Skill.fireRate);
        }
    }

    /// <summary>Left or right, whichever side the target is on.</summary>
    private static Vector2 Sideways(SkillCast cast) => new(cast.Quarry.Position.X - cast.Caster.Position.X, 0);

    /// <summary>A fan of five whose middle leaves first and whose edges last.</summary>
    private static IEnumerator<Wait> Arrowhead(SkillCast cast, Action<Vector2, float> fireAfter)
    {
        for (var i = 0; i < cast.Count; i++)
            fireAfter(cast.Aim.Rotated(-40 + 20 * i), MathF.Abs(0.2f - 0.1f * i));
        return Recover(cast);
    }

    private static IEnumerator<Wait> Recover(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        yield return Wait.Seconds(2);
        cast.Play(Walk);
    }

    /// <summary>Each volley is a hoop of shots, of the skill's interval in radius, that all fly the same way.</summary>
    private static IEnumerator<Wait> Hoops(SkillCast cast) =>
        WindUpVolleys(
            cast,
            (shot, delay) =>
            {
                var angle = 360 / cast.Skill.amount * shot;
                var start = EnemySkillsUtilities.GetPointOnCircle(cast.Muzzle, cast.Skill.interval, angle);
                cast.Run(cast.IESkill_Shoot(start, cast.Aim, delay, ShotFlags.Boss, true));
            }
        );

    /// <summary>Bursts within a cone of the skill's interval in degrees.</summary>
    private static IEnumerator<Wait> Scattershot(SkillCast cast) =>
        WindUpVolleys(
            cast,
            (shot, delay) =>
                cast.Fire(
                    cast.ToQuarry.Rotated(cast.Skill.interval * Chance.Range(-0.5f, 0.5f)),
                    delay + 0.1f * shot,
                    Heavy
                )
        );

    /// <summary>Halfway through the wind-up, schedules each shot by its number and its volley's delay.</summary>
    private static IEnumerator<Wait> WindUpVolleys(SkillCast cast, Action<int, float> schedule)
    {
        cast.Play(Start_S1);
        yield return Wait.Seconds(cast.Caster.animator.Length * 0.5f);
        for (var volley = 0; volley < cast.Skill.shootTime; volley++)
        {
            for (var shot = 0; shot < cast.Count; shot++)
                schedule(shot, volley * cast.Skill.fireRate);
        }
        yield return Wait.Seconds(0.3f);
        cast.Play(Idle);
    }

    /// <summary>One shot at the target, and the rest anywhere.</summary>
    private static void WildFire(SkillCast cast)
    {
        for (var i = 0; i < cast.Count; i++)
            cast.Fire(cast.Aim.Rotated(i == 0 ? 0 : Chance.Range(0, 360)), i * cast.Skill.fireRate);
    }
}
