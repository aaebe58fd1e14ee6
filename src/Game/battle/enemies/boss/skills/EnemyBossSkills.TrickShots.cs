/*
 * Fires boss shots whose effect goes on after they leave the muzzle. A routine takes a direction
 * from its cast and fires with cast.Shoot, which may give no projectile, so what follows is tied
 * to a shot that exists. MakeBouncing then sets up the reflection, while ShootBursting leaves a
 * callback for the place where the shot ends. SwellThenRing serves skills that first set an object
 * down and fire a ring later. Register binds these routines to skill ids.
 */
using static kwb.ANIM_FIELD;
using static kwb.SkillCast;

namespace kwb;

// Shots that do something more after they have left: burst, bounce, seek or come back.
public static partial class EnemyBossSkills
{
    private const float BounceSpeedFactor = 1.5f;
    private const float BladeReach = 18;

    /// <summary>A series of throws that bounce off the fence and come back.</summary>
    public static IEnumerator<Wait> ThrowThePhoneSkill(SkillCast cast, int bounceAmount)
    {
        // Read once, so the whole series keeps to one line even if the quarry moves. Here
        // shootTime counts throws and fireRate is the pause after each.
        var direction = cast.ToQuarry;
        for (var i = 0; i < cast.Skill.shootTime && cast.CasterLives; i++)
        {
            cast.Play(Attack);
            if (cast.Shoot(direction) is { } shot)
            {
                shot.vector *= BounceSpeedFactor;
                MakeBouncing(cast, shot, direction, bounceAmount);
                shot.SetLifeTime(5);
            }
            yield return Wait.Seconds(cast.Skill.fireRate);
        }
    }

    private static IEnumerator<Wait> BouncingSpray(SkillCast cast)
    {
        for (var i = 0; i < cast.Skill.shootTime && cast.CasterLives; i++)
        {
            // Scattered anew for each shot, and the same value goes to the reflection as its
            // starting direction.
            var direction = cast.Aim.Scattered();
            if (cast.Shoot(direction) is { } shot)
                MakeBouncing(cast, shot, direction, bounces: 1);
            yield return Wait.Seconds(cast.Skill.fireRate);
        }
    }

    private static void MakeBouncing(SkillCast cast, Projectile shot, Vector2 direction, int bounces)
    {
        shot.BossProjectile = true;
        // Set before the reflection is configured, because the callback copies shot.speed. A skill
        // speed of 10 gives 15 to both.
        shot.speed = cast.Skill.speed * BounceSpeedFactor;
        shot.SetMultiBounce(bounces);
        shot.SetupReflectBullet(reflect =>
        {
            (reflect.directionStart, reflect.speed, reflect.boss) = (direction, shot.speed, cast.Caster);
            (reflect.eIsBounce, reflect.bounceBack, reflect.followBoss) = (true, true, false);
        });
    }

    /// <summary>Fires a shot that breaks up where it ends, into splinters that carry its damage.</summary>
    private static void ShootBursting(SkillCast cast, Vector2 direction, Action<IAI, EnemySkill, float, Vector2> burst)
    {
        // The damage is read when the shot is gone, not when it is fired, so the splinters carry
        // whatever it has by then.
        if (cast.Shoot(direction) is { } shot)
            cast.WhenGone(shot, place => burst(cast.Caster, cast.Skill, shot.damage, place));
    }

    private static IEnumerator<Wait> BurstingCross(SkillCast cast)
    {
        // One random heading turns the whole cross: a Count of 4 adds 0, 90, 180 and 270 degrees.
        // Not being an iterator, the method fires during the call itself, before Recover's routine
        // is stepped.
        var direction = Chance.Direction;
        for (var i = 0; i < cast.Count; i++)
            ShootBursting(cast, direction.Rotated(90 * i), EnemyShootHelper.ShootFourDirections);
        return Recover(cast);
    }

    private static IEnumerator<Wait> BurstingFan(SkillCast cast) =>
        Arrowhead(
            cast,
            (direction, delay) =>
                cast.After(delay, () => ShootBursting(cast, direction, EnemyShootHelper.ShootFourDirections))
        );

    /// <summary>Two shots along one line, of which one splits in eight.</summary>
    private static IEnumerator<Wait> SplittingShot(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        // Aimed before the wind-up, so the hero has 0.6 seconds to step off the line that both
        // shots take.
        var direction = cast.ToHero;
        yield return cast.Pose(Skill_01, 0, 0.6f);
        cast.Fire(direction);
        ShootBursting(cast, direction, EnemyShootHelper.ShootEightDirections);
        yield return Wait.Seconds(0.4f);
    }

    private static IEnumerator<Wait> Rockets(SkillCast cast)
    {
        if (!cast.CasterLives)
            yield break;
        using var shown = cast.HoldShownSpeed(cast.Skill.speed);
        yield return Rush(cast, Walk, 1.5f);
        // Spread about the sideways direction: a Count of 3 gives -30, 0 and 30 degrees.
        for (var i = 0; i < cast.Count; i++)
            ShootBursting(cast, Sideways(cast).Rotated(30 * i - 30), Shrapnel);
        yield return cast.Pose(Rocket, 0, 0.5f);
        GoToTarget(cast, cast.Caster.baseMaxMoveSpeed);

        static void Shrapnel(IAI owner, EnemySkill skill, float damage, Vector2 place) =>
            EnemyShootHelper.ShootSixDirections_bullet008(owner, skill, damage, place, rotate: true);
    }

    /// <summary>The ring leaves the boss, not the pod; the second row gives nothing but its number of shots.</summary>
    private static void Pods(SkillCast cast) =>
        SwellThenRing(cast, EnemySkillIds.PodRing, (_, _, direction) => cast.Shoot(direction));

    /// <summary>
    /// Unlike Pods, this hands SetData the borrowed row and the swollen object.
    /// </summary>
    private static void ChargedOrbs(SkillCast cast) =>
        SwellThenRing(
            cast,
            EnemySkillIds.OrbRing,
            (ring, orb, direction) => cast.Run(SetData(ring, orb, direction, 0, ShotFlags.Boss, triggerFence: false))
        );

    /// <summary>Each volley sets the skill's object down, which after its duration gives way to a ring of another row.</summary>
    private static void SwellThenRing(SkillCast cast, int ringId, Action<SkillCast, Node, Vector2> fire)
    {
        // Without the borrowed row there are no volleys at all, not even the swelling object.
        if (cast.Borrow(ringId) is { } row)
            cast.EachVolley(() => cast.Run(Swell(row)));

        IEnumerator<Wait> Swell(SkillCast ring)
        {
            // Held until the ring has been fired, since fire is given its node.
            using var pod = cast.Produce(cast.Muzzle, cast.Skill.size);
            if (pod.Node is null)
                yield break;
            yield return Wait.Seconds(cast.Skill.duration);
            // The step comes from the row's amount: 8 gives 45 degrees, so shots leave at 0, 45,
            // 90 and so on from the aim.
            for (var i = 0; i < ring.Count; i++)
                fire(ring, pod.Node, cast.Aim.Rotated(360 / ring.Skill.amount * i));
        }
    }

    /// <summary>Flies to where the hero stands, and back at half its damage.</summary>
    private static IEnumerator<Wait> ReturningBlade(SkillCast cast)
    {
        // At exactly 18 the hero is already too far, and the skill ends before any pose.
        if (cast.ToHero.Length() >= BladeReach)
            yield break;
        using var rooted = cast.StandStill();
        using var shown = cast.HoldShownSpeed(0);
        yield return cast.Pose(skill1Start, 0, 0.2f);
        // Fired without a direction, because Fly carries the node both ways.
        if (cast.Shoot(Vector2.Zero) is not { } blade)
            yield break;
        using var held = new Prop(blade.Node);
        yield return Fly(blade.Node, Battlefield.Hero.Position, BossMoves.ThrowTime);
        // Halved only after the way out has ended: 40 going out, 20 coming back.
        blade.damage /= 2;
        // Scheduled before the return flight is awaited, so that the closing animation plays
        // during it.
        cast.After(0.68f, () => cast.Play(skill1End));
        yield return Fly(blade.Node, cast.Muzzle, BossMoves.ThrowTime);
    }

    private static void SeekingOrbs(SkillCast cast, float windUp) =>
        cast.RunEach(orb => EnemyMobSkills.SeekingOrb(orb, windUp));
}
