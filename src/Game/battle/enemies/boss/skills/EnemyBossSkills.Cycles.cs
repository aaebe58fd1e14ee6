/*
 * Keeps a boss attacking in an endless loop that ends when it dies or a needed skill row is
 * missing. AttackChain picks between fans, runs and streams, while JugglingAct alternates a stroll
 * or a hop with a throw. Both use Borrow to run a step with another row's numbers on the same
 * caster. The steps pass the boss's pace to each other through ShownSpeed, so a step that sets it
 * to 0 has to put it back for the next.
 */
using static kwb.ANIM_FIELD;

namespace kwb;

// Routines of several attacks that a boss keeps up for life. Every cast starts one more, so each boss has only one.
public static partial class EnemyBossSkills
{
    private const int StreamShotsPerSecond = 10;
    private const int JuggleBounces = 2;

    /// <summary>How far a juggler strolls or hops between throws.</summary>
    private const float JugglerStep = 4;

    private static readonly int[] ChainLinks =
    [
        EnemySkillIds.ChainFan,
        EnemySkillIds.ChainRun,
        EnemySkillIds.ChainStream,
    ];

    public static Vector2 RandomInFenceByRadius(AIComponent boss, float radius) =>
        Fence.RandomPositionByRadius(boss, radius, margin: 0);

    /// <summary>Fans, runs of fans and homing streams at the hero, in turn: a run follows only a fan, and a fan never another.</summary>
    private static IEnumerator<Wait> AttackChain(SkillCast cast)
    {
        cast.Caster.lifeCircleSkill = null;
        yield return Wait.For(Bristle(cast, transform));
        // Barring the run at the start means that the first link is a fan or a stream.
        var barred = EnemySkillIds.ChainRun;
        while (cast.CasterLives)
        {
            // One of the three links is barred at any time, so two are left to choose from.
            var link = Chance.Pick(Array.FindAll(ChainLinks, next => next != barred));
            var isStream = link == EnemySkillIds.ChainStream;
            // After a stream the run is barred, not the stream, so streams may follow each other;
            // after a fan or a run that same link is barred.
            barred = isStream ? EnemySkillIds.ChainRun : link;

            // The stream fires the run's shots, for as long as the way to the hero would take.
            if (cast.Borrow(isStream ? EnemySkillIds.ChainRun : link) is not { } row)
                yield break;
            // A stream also needs a shown speed above 0, because HomingStream divides by it. Death
            // ends the wait as well, hence the check that follows.
            yield return Wait.Until(() => !cast.CasterLives || CanBegin());
            if (!cast.CasterLives)
                yield break;
            if (link == EnemySkillIds.ChainFan)
            {
                FanAtHero(cast);
                yield return Wait.Seconds(1);
            }
            else
                yield return Wait.For(isStream ? HomingStream(row) : RunOfFans(row));

            bool CanBegin() => !cast.CasterIsAway && (!isStream || cast.ShownSpeed > 0);
        }
    }

    /// <summary>
    /// Looks up the fan's row itself, so a run takes its speed, count and pace from its own row but
    /// its shots from the fan's. Without that row nothing is fired.
    /// </summary>
    private static void FanAtHero(SkillCast cast)
    {
        if (cast.Borrow(EnemySkillIds.ChainFan) is { } fan)
            CartwheelFan(fan, Battlefield.Hero.Position - cast.Caster.Position, ShotFlags.Boss);
    }

    private static IEnumerator<Wait> RunOfFans(SkillCast cast)
    {
        // The speed is held only while fans are fired and let go before the 1.5 seconds of rest.
        using (cast.HoldShownSpeed(cast.Skill.speed))
        {
            for (var i = 0; i < cast.Skill.shootTime && cast.CasterLives; i++)
            {
                FanAtHero(cast);
                yield return Wait.Seconds(cast.Skill.fireRate);
            }
        }
        yield return Wait.Seconds(1.5f);
    }

    private static IEnumerator<Wait> HomingStream(SkillCast cast)
    {
        var direction = cast.ToHero;
        // The time to reach the hero at the present pace: 12 units at a speed of 3 give 4 seconds.
        // Distance and direction are both fixed here, at the start.
        var seconds = direction.Length() / cast.ShownSpeed;
        var stream = cast.Run(Pour());
        yield return Wait.Seconds(seconds);
        stream.Stop();

        IEnumerator<Wait> Pour()
        {
            // Counts whole seconds only, so 3.7 seconds allow up to 30 shots. The fire rate sets
            // the pace, and Stop may end the stream sooner.
            for (var i = 0; i < (int)seconds * StreamShotsPerSecond && cast.CasterLives; i++)
            {
                if (cast.Shoot(direction.Scattered()) is { } shot)
                    shot.followerPlayer = shot.BossProjectile = true;
                yield return Wait.Seconds(cast.Skill.fireRate);
            }
        }
    }

    /// <summary>Strolls or hops, then throws; a hop lands with a ring of shots.</summary>
    private static IEnumerator<Wait> JugglingAct(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(cast.ShownSpeed);
        while (cast.CasterLives)
        {
            cast.Play(Walk);
            var strolls = Chance.Roll(0.5f);
            if (cast.Borrow(strolls ? EnemySkillIds.StrollAndThrow : EnemySkillIds.HopAndRing) is not { } step)
                yield break;
            // The stroll's time is 4 units divided by this speed, so a speed of 0 or less cannot
            // be used; a speed of 2 gives 2 seconds.
            if (strolls && step.Skill.speed <= 0)
                yield break;
            yield return strolls
                ? cast.Pose(Walk, step.Skill.speed, JugglerStep / step.Skill.speed)
                : Wait.For(HopIntoRing(step));

            // A stroll throws with its own row, whereas a hop needs a separate one for the throw.
            if ((strolls ? step : cast.Borrow(EnemySkillIds.PauseAndThrow)) is not { } throws || !cast.CasterLives)
                yield break;
            // Both idle poses set the shown speed to 0, so it is kept here and put back after the
            // throw.
            var speed = cast.ShownSpeed;
            yield return cast.Pose(Idle, 0, 0.5f);
            // Runs alongside the loop, which goes on after 1 second whether or not the throw has
            // finished.
            cast.Run(ThrowThePhoneSkill(throws, JuggleBounces));
            yield return cast.Pose(Idle, 0, 1);
            cast.ShownSpeed = speed;
        }
    }

    private static IEnumerator<Wait> HopIntoRing(SkillCast cast)
    {
        var (boss, speed) = (cast.Caster, cast.ShownSpeed);
        cast.ShownSpeed = 0;
        cast.Play(Jump);
        // A random spot within 4 units, passed through CheckBlock before the boss leaps there.
        var landing = EnemySkillsUtilities.CheckBlock(boss, RandomInFenceByRadius(boss, JugglerStep));
        yield return cast.Leap(landing, 1, ease: Ease.InOutQuad);
        if (!cast.CasterLives)
            yield break;
        cast.Play(Idle);
        // Aimed from where the boss has landed to where the quarry is now, not where it was at
        // take-off.
        cast.Ring(cast.Quarry.Position - boss.Position);
        cast.ShownSpeed = speed;
    }
}
