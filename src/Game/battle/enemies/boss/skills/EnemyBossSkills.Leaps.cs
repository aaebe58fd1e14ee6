/*
 * Runs boss skills as iterators that hand back a Wait at each pause and resume when it ends. A
 * skill settles on a spot, takes the boss from where it stood, then brings it down there or beside
 * it. The boss can die during a pause, so CasterLives is asked again before it lands or strikes.
 * Changes meant to last only as long as the skill, such as absence, a halt, marks and props, are
 * held by using, so an early yield break undoes them just as a normal end does.
 */
using static kwb.ANIM_FIELD;
using static kwb.SkillCast;

namespace kwb;

// Skills that take the boss off the field and bring it back elsewhere. One that dies meanwhile stays gone.
public static partial class EnemyBossSkills
{
    private static readonly Vector2 TowerPerch = new(3, 3);
    private static readonly Vector2 CraterOffset = new(0, -3);

    /// <summary>Sinks, and erupts where the hero stood.</summary>
    private static IEnumerator<Wait> Dive(SkillCast cast)
    {
        using var shown = cast.HoldShownSpeed(0);
        yield return cast.Pose(Down, 0, 0.5f);
        if (!cast.CasterLives)
            yield break;
        // The spot is fixed here, after the half-second sinking pose, so a hero who keeps moving
        // during the skill's duration can get clear of it.
        var spot = Battlefield.Hero.Position;
        using (cast.Vanish())
        using (QuakeWarning(cast, spot, 0.5f))
            yield return Wait.Seconds(cast.Skill.duration);
        if (!cast.CasterLives)
            yield break;
        cast.Caster.Position = spot;
        cast.Sound(SoundName.Boss_Stomp);
        cast.Hurt(spot, cast.Skill.size * QuakeReach);
        using var shockwave = Prop.Show(cast.Caster.explosion);
        yield return cast.Pose(Up, 0, 0.5f);
    }

    /// <summary>
    /// The strike is a callback for the teleport to call, so it asks for itself whether the boss is
    /// still alive at that moment.
    /// </summary>
    private static IEnumerator<Wait> TeleportStrike(SkillCast cast) =>
        cast.IESkill_Teleport(() =>
        {
            if (!cast.CasterLives)
                return;
            cast.Sound(SoundName.Boss_Stomp);
            cast.Hurt(cast.Caster.Position, cast.Skill.size);
            cast.Play(Idle);
        });

    /// <summary>
    /// Moves the circle onto the hero for the given seconds, as long as the boss lives. Callers
    /// check CasterLives again before the blow, since the wait may have been cut short by its
    /// death.
    /// </summary>
    private static Wait FollowHero(SkillCast cast, Node circle, float seconds) =>
        Over(seconds, _ => circle.Position = Battlefield.Hero.Position, () => cast.CasterLives);

    private static IEnumerator<Wait> LeapAndSlam(SkillCast cast)
    {
        const float DropHeight = 12;
        var boss = cast.Caster;
        cast.Play(skill2Start);
        yield return Wait.Seconds(0.4f);
        if (!cast.CasterLives)
            yield break;

        using var airborne = cast.Airborne();
        using var away = cast.Vanish();
        yield return Wait.Seconds(0.9f);
        // The circle follows the hero for 0.6 seconds, then lies still for 1.4 while the boss is
        // away and 1 more while it falls, which leaves the hero 2.4 seconds to get out.
        using var circle = EnemySkillsUtilities.Mark(Battlefield.Hero.Position, cast.Skill.size);
        yield return FollowHero(cast, circle.Node!, 0.6f);
        yield return Wait.Seconds(1.4f);
        if (!cast.CasterLives)
            yield break;

        var spot = circle.Node!.Position;
        boss.Position = spot + new Vector2(0, DropHeight);
        // The boss itself is seen falling here, so its absence ends now and not with the using
        // above. It is moved over the spot first, or it would reappear where it took off.
        boss.IsAway = false;
        cast.Play(skill2End);
        yield return cast.Leap(spot, 1, ease: Ease.InQuad);
        if (cast.CasterLives)
            cast.Explode(spot);
    }

    /// <summary>Climbs out of sight and stalks the hero from above; a double does the falling.</summary>
    private static IEnumerator<Wait> DropFromAbove(SkillCast cast)
    {
        const float DropHeight = 10;
        var boss = cast.Caster;
        cast.Play(Start_S1);
        yield return Wait.Seconds(0.5f);
        if (!cast.CasterLives)
            yield break;
        using var rooted = cast.StandStill();
        using var away = cast.Vanish();
        yield return Wait.Seconds(1);

        using var circle = Prop.Show(BossEffects.WebCircle, Battlefield.Hero.Position, cast.Skill.size);
        yield return FollowHero(cast, circle.Node!, 2.5f);
        if (!cast.CasterLives)
            yield break;
        var spot = circle.Node!.Position;
        // The boss stays away while this double, drawn at its size, falls for one second onto the
        // last place of the circle.
        using var twin = Prop.Show(BossEffects.FallingSpider, spot + new Vector2(0, DropHeight), boss.size);
        twin.Node!.Children[0].Require<Animator>().Restart(Skill1End);
        yield return Fly(twin.Node, spot, 1, ease: Ease.InQuad);
        if (!cast.CasterLives)
            yield break;
        cast.Explode(spot);
        // Set before the iterator ends and the absence is undone, so that the boss comes back
        // where its double landed.
        boss.Position = spot;
        // Five seconds have gone by since the cast (0.5 + 1 + 2.5 + 1), so they are taken off: a
        // cooldown of 12 leaves 7.
        boss.ReloadIEUsingSkill(cast.Skill.cooldown - 5);
    }

    /// <summary>An entrance, used once: it crashes down where it was put, and brings a shower of meteors with it.</summary>
    private static IEnumerator<Wait> FallFromTheSky(SkillCast cast)
    {
        var (boss, skill, spot) = (cast.Caster, cast.Skill, cast.Caster.Position);
        // Removed before the first pause, so the entrance cannot be picked from the list a second
        // time.
        boss.enemySkills.Remove(skill);
        using (cast.Vanish())
        {
            yield return Wait.Seconds(0.5f);
            using var circle = EnemySkillsUtilities.Mark(spot, skill.size);
            yield return Wait.Seconds(1);
            // These two bosses have a look of their own, named by the skill's pool_str, an
            // underscore and the boss's id; the others use pool_str alone.
            var look = boss.id is EnemyIds.FrostMeteor or EnemyIds.VoidMeteor
                ? $"{skill.pool_str}_{boss.id}"
                : skill.pool_str;
            using var twin = Prop.Show(look, spot, boss.size);
            if (twin.Node is null || !cast.CasterLives)
                yield break;
            // Runs beside the animation with the fall time as its delay, so the blast comes at the
            // impact while the wait below lasts for the whole clip.
            cast.Run(cast.IESkill_Explosion(spot, BossEffects.MeteorFallTime));
            yield return Wait.Seconds(twin.Node.Children[0].Require<Animator>().Length);
        }
        if (!cast.CasterLives)
            yield break;
        Templates.Spawn(BossEffects.Crater, LevelManager.Current!.Node).Position = spot + CraterOffset;
        boss.Position = spot;
        boss.targetPlayer = true;
        yield return Wait.Seconds(1);
        if (!cast.CasterLives || boss.FindSkill(EnemySkillIds.MeteorShower) is not { } shower)
            yield break;
        // The shower leaves the list and is kept in endlessSkill instead. It then runs on its own,
        // with a copy of the cast that carries the shower's numbers, and this entrance ends
        // without waiting for it.
        boss.enemySkills.Remove(shower);
        boss.endlessSkill = shower;
        cast.Run(MeteoriteFall(cast with { Skill = shower }));
    }

    /// <summary>Perches beside a tower, which cannot shoot until the boss leaves or dies.</summary>
    private static IEnumerator<Wait> JamTower(SkillCast cast)
    {
        const float Hop = 0.3f;
        var boss = cast.Caster;
        var pick = AnyBuilding(static building => building.buildingType == BUILDING_TYPE.TOWER);
        // Drawing no tower, or the one it already targets, ends the skill before anything has been
        // changed.
        if (pick is not BuildingTower tower || tower == boss.targetBuilding)
            yield break;
        boss.targetBuilding = tower;
        // Runs however the skill ends. The test keeps it from making the boss leave a different
        // building that it has targeted since.
        using var leave = cast.Afterwards(() =>
        {
            if (boss.targetBuilding == tower)
                AIUtilities.LeaveBuilding(boss);
        });
        cast.Play(skill1Start);
        yield return Wait.Seconds(Hop);
        if (!IsPerched())
            yield break;

        boss.Position = tower.Position + TowerPerch;
        // The first hop of 0.3 seconds has already passed, so the reload is that much shorter.
        boss.ReloadIEUsingSkill(cast.Skill.cooldown - Hop);
        using var rooted = cast.StandStill();
        cast.Play(skill1End);
        yield return Wait.Seconds(Hop);
        if (!IsPerched())
            yield break;

        cast.Play(skill2);
        using var silence = tower.Silence();
        using var curse = Prop.Show(BossEffects.TowerCurse, tower.Position);
        // Counted from here, after both hops. The tower stays silenced until this time, or until
        // the boss dies or changes its target.
        var until = Clock.Time + cast.Skill.cooldown;
        yield return Wait.Until(() => Clock.Time >= until || !IsPerched());

        bool IsPerched() => cast.CasterLives && boss.targetBuilding == tower;
    }

    /// <summary>
    /// Picks at random among the active buildings that meet the condition, or gives null when there
    /// are none, so Chance.Pick is not handed an empty list.
    /// </summary>
    private static BuildingBase? AnyBuilding(Func<BuildingBase, bool> condition)
    {
        List<BuildingBase> standing = [];
        BuildingFinder.ActionOnActiveConditionBuildings(condition, standing.Add);
        return standing.Count > 0 ? Chance.Pick(standing) : null;
    }
}
