/*
 * Drives the boss skills that strike a place rather than send a plain shot. The usual course is to
 * choose a spot, mark it with a circle, wait or let something fly there, and then hurt, explode or
 * spill on that same spot, so a target that moves off in time is missed. Bombs, mines, meteors and
 * throws are started with cast.Run and go on beside the skill that started them. SpawnBullet_011
 * serves both bomb skills, and ThrowToBurst both MarkedStrike and Barrage. Props are held by
 * using, so they go when their iterator ends.
 */
using static kwb.ANIM_FIELD;
using static kwb.SkillCast;

namespace kwb;

// Skills that hit places: bombs, mines, shells, storms and burning ground.
public static partial class EnemyBossSkills
{
    private const float BombRadius = 3;
    private const float BombRingRadius = 6;

    /// <summary>
    /// Steps evenly round the circle from angle 0: a count of 4 gives 0, 90, 180 and 270 degrees.
    /// </summary>
    public static List<Vector2> GetEquallySpacedPointsAroundPlayer(Vector2 centre, float radius, int count) =>
        PointsAround(centre, radius, count, i => Maths.Direction(360f / count * i));

    /// <summary>
    /// Draws each direction separately, so points may lie close together. It has the same signature
    /// as the even version, and either can be the pattern for BombsAround.
    /// </summary>
    public static List<Vector2> GetRandomPointsAroundPlayer(Vector2 centre, float radius, int count) =>
        PointsAround(centre, radius, count, static _ => Chance.Direction);

    /// <summary>
    /// A bomb that goes off some ten seconds after it stops, and throbs faster for the last two. With a red circle it is
    /// rolled towards the end point; without, it is put there.
    /// </summary>
    public static IEnumerator<Wait> SpawnBullet_011(
        SkillCast cast,
        Vector2 start,
        Vector2 end,
        bool haveRedCircle,
        float delayTime
    )
    {
        const float RollTime = 0.5f;
        var skill = cast.Skill;
        yield return Wait.Seconds(delayTime);
        if (EnemyShootHelper.Take(BossEffects.Bomb, cast.Caster, start) is not { } bomb)
            yield break;
        bomb.SetSize(skill.size);
        // The countdown below leaves the animator at 1.5, so a bomb that is used again has to be
        // set back.
        bomb.animator!.Speed = 1;
        EnemyShootHelper.Release(bomb);
        using var held = new Prop(bomb.Node);
        // A rolled bomb takes only its direction from the end point; its distance is half a second
        // at the skill's speed, so a speed of 8 rolls it 4 units. The other kind is lobbed exactly
        // to the end point in one second.
        var rest = haveRedCircle ? start + RollTime * skill.speed * start.DirectionTo(end) : end;
        yield return haveRedCircle ? Fly(bomb.Node, rest, RollTime) : Fly(bomb.Node, rest, 1, height: 3);

        using var circle = haveRedCircle ? BossMoves.GrowingCircle(rest, BombRadius, skill.duration * 0.5f) : default;
        // Both kinds throb fast for the last 2 seconds, which makes 9.5 seconds at rest for a
        // rolled bomb and 10 for a lobbed one.
        yield return Wait.Seconds(haveRedCircle ? 7.5f : 8);
        bomb.animator.Speed = 1.5f;
        yield return Wait.Seconds(2);
        ShowExplosion(rest, BombRadius);
        // The blast uses the fixed radius of 3, whatever size the skill gives the bomb itself.
        cast.Hurt(rest, BombRadius);
    }

    /// <summary>Rounds of meteors, the first of each on the nearest ally, until the boss dies or finds none in range.</summary>
    public static IEnumerator<Wait> MeteoriteFall(SkillCast cast)
    {
        var boss = cast.Caster;
        while (cast.CasterLives)
        {
            yield return Wait.Seconds(cast.Skill.interval);
            for (var i = 0; i < cast.Count && cast.CasterLives; i++)
            {
                // The first meteor needs an ally within the boss's skill_range, and without one
                // the whole skill ends, not just the round. The others fall 5 to 25 units from the
                // boss in random directions and always have a spot.
                var aim =
                    i == 0
                        ? AIUtilities.FindClosestTargetForSkill(boss, boss.Position, boss.skill_range)?.Position
                        : boss.Position + Chance.Range(5, 25) * Chance.Direction;
                if (aim is not { } spot)
                    yield break;
                // Not waited for: a meteor takes the duration plus 0.2 seconds to land, so the
                // next is marked while this one is still falling.
                cast.Run(Meteorite(cast, spot));
                yield return Wait.Seconds(cast.Skill.duration);
            }
        }
    }

    /// <summary>The end of a meteor battle that has run out of time. It has no caster, and its damage is no factor.</summary>
    public static IEnumerator<Wait> Cataclysm(Vector2 centre, float size, float damage)
    {
        const int Everyone = 512;
        using var blast = Prop.Show(EnemyEffects.Blast, centre, 10);
        Town.PlayAt(SoundName.Rocket_Explode, centre);
        // The damage falls at once over the given size, while the blast is drawn at a fixed 10.
        // The wait below only keeps the blast on show.
        EnemyHelper.HurtAlliesOnArea(sender: null, centre, size, damage, Everyone);
        yield return Wait.Seconds(EnemySkillsUtilities.BlastTime);
    }

    /// <summary>
    /// A negative count is treated as zero and gives an empty list, because Enumerable.Range throws
    /// on one.
    /// </summary>
    private static List<Vector2> PointsAround(Vector2 centre, float radius, int count, Func<int, Vector2> direction) =>
        [.. Enumerable.Range(0, Math.Max(count, 0)).Select(i => centre + radius * direction(i))];

    private static IEnumerator<Wait> Meteorite(SkillCast cast, Vector2 spot)
    {
        using var circle = EnemySkillsUtilities.Mark(spot, cast.Skill.size);
        yield return Wait.Seconds(cast.Skill.duration);
        // Appears 18 units above the spot and drops in 0.2 seconds, so the circle is the real
        // warning. If there is no rock to show, nothing explodes.
        using var rock = Prop.Show(cast.Skill.pool_str, spot + new Vector2(0, 18));
        if (rock.Node is null)
            yield break;
        yield return Fly(rock.Node, spot, 0.2f);
        cast.Explode(spot);
    }

    /// <summary>A charge that rolls bombs out to both sides.</summary>
    private static IEnumerator<Wait> BombRun(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        cast.Play(Idle);
        yield return cast.Telegraph(1);
        // Taken after the one-second warning, so it is square to where the target is by then. Its
        // length does not matter, as rolled bombs use only the direction.
        var aside = (cast.Quarry.Position - cast.Caster.Position).Rotated(90);
        cast.ShownSpeed = cast.Skill.speed;
        cast.Play(Smash);
        cast.Sound(SoundName.Boss_Charge);
        // Each pass drops a pair, so the amount is halved and an odd one rounds up: 10 gives 5
        // pairs, 5 gives 3. With 10, the passes add up to exactly the skill's duration.
        for (var i = 0; i < cast.Skill.amount * 0.5f && cast.CasterLives; i++)
        {
            var from = cast.Caster.Position;
            cast.Run(SpawnBullet_011(cast, from, from + aside, haveRedCircle: true, 0));
            cast.Run(SpawnBullet_011(cast, from, from - aside, haveRedCircle: true, 0));
            yield return Wait.Seconds(cast.Skill.duration / 5);
        }
        yield return cast.Pose(Walk, cast.Skill.speed, 0.3f);
    }

    private static IEnumerator<Wait> BombsAround(
        SkillCast cast,
        Func<Vector2, float, int, List<Vector2>> pattern,
        float stagger
    )
    {
        using var shown = cast.HoldShownSpeed(0);
        var points = pattern(cast.Quarry.Position, BombRingRadius, (int)cast.Skill.amount);
        foreach (var (i, point) in points.Index())
            cast.Run(SpawnBullet_011(cast, cast.Caster.Position, point, haveRedCircle: false, i * stagger));
        // The boss stands for a time that grows with the number of bombs, whatever the stagger: 5
        // bombs give 1.2 seconds.
        yield return cast.Pose(Idle, 0, (points.Count + 1) * 0.2f);
        yield return cast.Pose(Walk, 0, 0.3f);
    }

    private static IEnumerator<Wait> BurningTrail(SkillCast cast)
    {
        var fumes = Templates.Spawn(BossEffects.TrailFumes, cast.Caster.Node);
        fumes.Position = cast.Caster.Position - Vector2.UnitY;
        // The fumes are destroyed when this iterator ends, which the loop brings about once the
        // boss is dead.
        using var held = new Undo(fumes.Destroy);
        while (cast.CasterLives)
        {
            yield return Wait.Seconds(1);
            // While the boss is off the field it leaves no fire, but the trail goes on and resumes
            // when it is back.
            if (!cast.CasterIsAway)
                cast.SpawnMolotovBurn(cast.Caster.Position, EnemyEffects.Trail);
        }
    }

    private static IEnumerator<Wait> AcidFlask(SkillCast cast)
    {
        using var flask = cast.Produce(cast.Muzzle);
        if (flask.Node is null)
            yield break;
        var landing = cast.Quarry.Position + 5 * Chance.InCircle;
        using var circle = EnemySkillsUtilities.Mark(landing, cast.Skill.size);
        yield return BossMoves.Throw(flask.Node, landing);
        cast.Spill(landing, EnemyEffects.AcidGround);
    }

    private static void Mines(SkillCast cast) => cast.EachVolley(() => cast.Run(Mine(cast)));

    /// <summary>Goes off when it is stepped on, or else when its time is up.</summary>
    private static IEnumerator<Wait> Mine(SkillCast cast)
    {
        var skill = cast.Skill;
        using var mine = cast.Produce(cast.Muzzle, skill.size);
        if (mine.Node is not { } node)
            yield break;
        node.Get<AOEDamage>()?.Setup(skill.damage * cast.Caster.damageToPlayer, skill.size);
        var warning = cast.Run(EnemySkillsUtilities.Warn(node.Position, skill.size, skill.duration));
        // The mine's node going inactive means it was stepped on; the warning running out means
        // its time is up. Whichever comes first ends the wait.
        yield return Wait.Until(() => !warning.IsRunning || !node.IsActive);
        warning.Stop();
        // Only a mine that ran out of time explodes here. One that was stepped on has already gone
        // off, and would otherwise strike twice.
        if (node.IsActive)
            cast.Explode(node.Position);
    }

    /// <summary>Leaves the screen upwards and comes down near the boss, in flames.</summary>
    private static IEnumerator<Wait> MortarShell(SkillCast cast)
    {
        var boss = cast.Caster;
        cast.Play(Skill2);
        yield return Wait.EndOfFrame;
        using var shell = cast.Produce(cast.Muzzle);
        if (shell.Node is null)
            yield break;
        yield return Fly(shell.Node, boss.Position + new Vector2(Chance.Range(-8, 8), 80), BossMoves.ThrowTime);
        cast.Play(move);
        if (!cast.CasterLives)
            yield break;
        // Chosen once the shell has gone up, from where the boss is now, so the shell follows a
        // boss that has walked on. It lands within the boss's size of a point 0.9 below it.
        var landing = boss.Position + boss.size * Chance.InCircle - new Vector2(0, 0.9f);
        using var circle = EnemySkillsUtilities.Mark(landing, cast.Skill.size);
        yield return Fly(shell.Node, landing, 1.2f);
        cast.Spill(landing, EnemyEffects.BurningGround);
    }

    /// <summary>Sets the allies around the boss alight, for the skill's interval.</summary>
    private static void Ignite(SkillCast cast, bool sparesBuildings)
    {
        var (boss, skill) = (cast.Caster, cast.Skill);
        var damage = skill.damage * boss.damageToPlayer;
        foreach (var ally in AIUtilities.FindAreaTargetForSkil(boss.Position - new Vector2(0, 0.2f), skill.size))
        {
            // Passes over allies without Health, and over buildings too when they are to be
            // spared.
            if (!(sparesBuildings && ally.Get<BuildingCollider>() is not null) && ally.Get<Health>() is { } health)
                FlameSystem.SharedInstance.Flame(health, damage, skill.interval, null, false, Color.Clear);
        }
    }

    private static IEnumerator<Wait> MarkedStrike(SkillCast cast)
    {
        var spot = Battlefield.Hero.Position;
        using var circle = BossMoves.GrowingCircle(spot, cast.Skill.size, 1);
        // Runs beside the throw: the boss is held still for the 1.8 seconds of its two poses,
        // while the throw starts after 1.3. The spot stays where the hero was at the start.
        cast.Run(WindUp());
        yield return Wait.Seconds(1.3f);
        yield return Wait.For(ThrowToBurst(cast, cast.Muzzle, spot, BossEffects.Splash));

        IEnumerator<Wait> WindUp()
        {
            using var shown = cast.HoldShownSpeed(0);
            yield return cast.Pose(Start_S1, 0, 1);
            yield return cast.Pose(Skill1End, 0, 0.8f);
        }
    }

    private static IEnumerator<Wait> Barrage(SkillCast cast)
    {
        yield return Wait.Frame;
        if (!cast.CasterLives)
            yield break;
        for (var i = 0; i < cast.Skill.shootTime; i++)
        {
            // Declared inside the loop, so each volley aims at where the hero is by then and its
            // throws keep their own spot.
            var spot = Battlefield.Hero.Position;
            cast.Run(MarkTheSpot(spot));
            cast.RunEach(_ => ThrowToBurst(cast, cast.Muzzle + 2 * Chance.InCircle, spot, EnemyEffects.Blast));
            yield return Wait.Seconds(cast.Skill.fireRate);
        }

        // One mark serves all the throws of a volley, so it is timed by itself and not held by any
        // of them.
        IEnumerator<Wait> MarkTheSpot(Vector2 spot)
        {
            using var circle = EnemySkillsUtilities.Mark(spot, cast.Skill.size);
            yield return Wait.Seconds(BossMoves.ThrowTime);
        }
    }

    /// <summary>
    /// Throws the skill's own projectile and explodes where it lands; when none can be produced,
    /// nothing happens.
    /// </summary>
    private static IEnumerator<Wait> ThrowToBurst(SkillCast cast, Vector2 from, Vector2 to, string effect)
    {
        using var thing = cast.Produce(from);
        if (thing.Node is null)
            yield break;
        yield return BossMoves.Throw(thing.Node, to);
        cast.Explode(to, effect);
    }

    /// <summary>The storm stays until something walks into it.</summary>
    private static IEnumerator<Wait> RaiseSandStorm(SkillCast cast)
    {
        // The local is called row because skill, in the next line, names an animation state, which
        // a local of that name would hide.
        var (row, spot) = (cast.Skill, Battlefield.Hero.Position);
        cast.Play(skill);
        // The circle's radius is the storm's reach scaled by the same size as the storm below, so
        // it shows the ground that will be covered.
        using (BossMoves.GrowingCircle(spot, SandStormsControl.Reach * row.size, row.duration * 0.3f))
            yield return Wait.Seconds(1);
        using var held = Prop.Show(BossEffects.SandStorm, spot, row.size);
        Town.PlayAt(SoundName.Boss_Charge, spot);
        var storm = held.Node!.Require<SandStormsControl>();
        storm.timeDuration = row.duration;
        storm.animSandStorm.Play(Active);
        // The iterator has to stay alive until the storm's node goes inactive, because ending it
        // would dispose of the storm.
        yield return Wait.Until(() => !storm.Node.IsActive);
    }
}
