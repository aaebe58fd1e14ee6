/*
 * Ties each mob skill's id to the routine that performs it, and carries out the shots, dashes and
 * blasts among them. Register pairs ids with plain methods through Add and with routines that wait
 * through Timed; a plain method that needs time starts its own routine with cast.Run. The numbers
 * come from the cast's skill row, where one column can mean different things to different skills:
 * speed is a multiplier for a run but seconds per unit for the ball lightning. Fire and Fan do not
 * check that the caster lives, so code that has waited does so before it shoots.
 */
using static kwb.ShotFlags;

namespace kwb;

/// <summary>The skills of mobs and elites. This file says which id does what, and holds the shots and blasts.</summary>
public static partial class EnemyMobSkills
{
    /// <summary>
    /// Seconds from LooseArrow's cast to its shot. Being above zero, it also makes IEShoot choose
    /// the Atk animation over Fire.
    /// </summary>
    private const float DrawTime = 0.2f;
    private const float PauseAfterDash = 1;

    /// <summary>
    /// Ids listed together share a routine and differ through their rows, though Shoot also makes
    /// IcySpit's shots slowing by its id. The lambdas fix what a row does not say: both Stream
    /// entries fire along the aim, but one counts its shots by shootTime and the other by the
    /// skill's amount. For 1310008 the damage column serves twice, as the share of hit points and
    /// as the summoned mob's damage factor.
    /// </summary>
    public static SkillTable Register(SkillTable table) =>
        table
            // Shots.
            .Add(Spit, 1310000, 1310005, EnemySkillIds.IcySpit)
            .Add(TripleSpit, 1310003)
            .Add(static cast => cast.Ring(cast.Aim), 1310004)
            .Add(static cast => cast.Ring(cast.Aim, Rotate), 1310089)
            .Add(static cast => Stream(cast, cast.Skill.shootTime, Rotate), 1310006)
            .Add(static cast => Stream(cast, cast.Count, Rotate), 1310087)
            .Timed(DashThenShoot, 1310011)
            .Timed(DashThenFan, 1310012)
            .Add(ShootAtHero, 1310014)
            .Add(static cast => ShootBulletArroundAI(cast, 3, IgnoreSkillMC), 1310019)
            .Add(static cast => ShootBulletArroundAI(cast, 6, IgnoreSkillMC), 1310020)
            .Add(static cast => ShootBulletArroundAI(cast, 9, IgnoreSkillMC), 1310021)
            .Timed(BallLightning, 1310074)
            .Add(LooseArrow, 1310079, 1310081)
            .Timed(static cast => SeekingOrb(cast, windUp: 0), 1310080)
            .Add(HurlAxe, 1310090)
            // Blasts and burning ground.
            .Add(
                static cast => cast.SpawnMolotovBurn(cast.Caster.Position, cast.Skill.pool_str),
                1310001,
                1310071,
                1310072,
                1310073
            )
            .Add(static cast => cast.Explode(cast.Caster.Position), 1310015, 1310062)
            .Add(PoundTheGround, 1310063)
            .Add(LightFuse, 1310023)
            .Add(LobGrenade, 1310024)
            .Add(IceBomb, EnemySkillIds.IceBomb)
            .Add(RushAndBurst, EnemySkillIds.RushAndBurst)
            .Add(SprintAndLightFuse, 1310084)
            // Summons.
            .Add(ShedMites, 1310002)
            .Add(static cast => CallUp(cast, hpShare: cast.Skill.damage), 1310008)
            .Add(static cast => SummonAround(cast, hpShare: 0.5f, cast.Skill.interval, copyScale: true), 1310064)
            .Add(static cast => SummonAround(cast, hpShare: 0.1f), 1310068)
            .Add(static cast => CallUp(cast, hpShare: 0.2f), 1310083)
            .Add(static cast => BurstInto(cast.Caster, EnemyIds.Slimelet, 3), 1310009)
            .Add(static cast => BurstInto(cast.Caster, EnemyIds.Grub, (int)cast.Skill.amount), 1310070)
            .Add(static cast => SummonWithWarning(cast, hpShare: 0.05f), 1310016)
            .Add(CallTheTwin, EnemySkillIds.CallTheTwin)
            .Add(static cast => SummonWithWarning(cast, hpShare: 1.8f), EnemySkillIds.RaiseGuardian)
            .Add(SummonHeir, 1310066)
            .Add(SplitUnevenly, 1310078)
            // Changes to the caster.
            .Timed(Sprint, 1310007)
            .Timed(Barge, 1310010)
            .Add(Transform, EnemySkillIds.Transform)
            .Add(WardingAura, EnemySkillIds.WardingAura)
            .Add(RaiseShield, 1310075, 1310088)
            .Add(HealingAura, 1310076)
            .Add(Enrage, EnemySkillIds.Enrage)
            .Timed(Fade, 1310085)
            .Timed(LeapToDojo, 1310086);

    /// <summary>A ring that starts straight up, in steps of whole degrees.</summary>
    public static void ShootBulletArroundAI(SkillCast cast, int amountBullet, ShotFlags flags)
    {
        // The count is tested first because the whole-number division would throw on zero. Nine
        // shots stand 40 degrees apart; seven would stand 51 apart, with 54 left between the last
        // and the first.
        if (cast.Caster.Node.IsActive && amountBullet > 0)
            cast.Fan(Vector2.UnitY, amountBullet, 0, 360 / amountBullet, flags | Rotate);
    }

    /// <summary>A shot that homes on the hero and bursts where it ends.</summary>
    public static IEnumerator<Wait> SeekingOrb(SkillCast cast, float windUp)
    {
        cast.Play(ANIM_FIELD.Start_S1);
        yield return Wait.Seconds(windUp);
        if (!cast.CasterLives)
            yield break;
        // Aimed after the wind-up, at where the hero is by then, and up to 20 degrees off to
        // either side. Shoot is called directly because Fire does not hand back the projectile,
        // which is needed below. Without a shot the closing animation still plays.
        if (cast.Shoot((Battlefield.Hero.Position - cast.Muzzle).Rotated(Chance.Range(-20, 20))) is { } orb)
        {
            // Take clears this flag whenever a shot leaves the pool, so it has to be set on each
            // orb.
            orb.followerPlayer = true;
            cast.WhenGone(orb, place => cast.Burst(place));
        }
        yield return Wait.Seconds(0.3f);
        cast.Play(ANIM_FIELD.skill1End);
    }

    private static void Spit(SkillCast cast) => cast.Fire(cast.Aim);

    private static void TripleSpit(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.skill);
        EnemyBossSkills.NarrowFan(cast);
    }

    /// <summary>
    /// With no angle step the shots follow one another along the aim read at the start, even if the
    /// target moves. Three shots at a fireRate of 0.2 leave after 0, 0.2 and 0.4 seconds.
    /// </summary>
    private static void Stream(SkillCast cast, int count, ShotFlags flags) =>
        cast.Fan(cast.Aim, count, flags: flags, delayStep: cast.Skill.fireRate);

    private static void LooseArrow(SkillCast cast) => cast.Fire(cast.Aim, DrawTime, Rotate);

    private static void HurlAxe(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.collision);
        cast.Run(EnemyBossSkills.SetData(cast, cast.Caster.specialPoint, cast.Aim, 0, Rotate, triggerFence: true));
    }

    private static void ShootAtHero(SkillCast cast)
    {
        // Aims at the hero, whatever target the cast was given.
        if (cast.CasterLives)
            cast.Fire(Battlefield.Hero.Position - cast.Caster.Position);
    }

    private static IEnumerator<Wait> DashThenShoot(SkillCast cast)
    {
        if (cast.Target is null)
            yield break;
        yield return Wait.For(Dash(cast, effect: null));
        // The direction is worked out after the dash, since both the caster and its target may
        // have moved.
        if (cast.CasterLives)
            cast.Fire(cast.Target.Position - cast.Caster.Position, flags: Rotate);
    }

    private static IEnumerator<Wait> DashThenFan(SkillCast cast)
    {
        yield return Wait.For(Dash(cast, cast.Caster.vfxSkill));
        // Three shots go at -30, 0 and 30 degrees from the line to the hero. The fan is centred
        // only for that count: a fourth shot would go at 60.
        if (cast.CasterLives)
            cast.Fan(
                Battlefield.Hero.Position - cast.Caster.Position,
                cast.Count,
                firstAngle: -30,
                angleStep: 30,
                Rotate,
                delayStep: cast.Skill.fireRate
            );
    }

    private static IEnumerator<Wait> Dash(SkillCast cast, Node? effect)
    {
        // Only the first wait lies inside the two using blocks, so the held speed and the effect
        // end with the dash and do not last through the pause. A caller resumes after the skill's
        // duration plus one second.
        using (cast.HoldShownSpeed(cast.Skill.speed))
        using (Prop.Show(effect))
            yield return Wait.Seconds(cast.Skill.duration);
        yield return Wait.Seconds(PauseAfterDash);
    }

    /// <summary>Once a life. Its speed is in seconds per unit.</summary>
    private static IEnumerator<Wait> BallLightning(SkillCast cast)
    {
        // The target is tested first, so that a cast without one does not use up the single
        // chance.
        if (cast.Target is null || !SpendOnce(cast))
            yield break;
        cast.Play(ANIM_FIELD.skill);
        yield return Wait.Seconds(0.5f);
        var goal = cast.Target.Position;
        if (cast.Shoot(goal - cast.Muzzle) is not { } ball)
            yield break;
        // Set by the callback when the ball goes before its flight is over. The ball may then
        // already be back in its pool and in use as another shot, so it must not be hidden below.
        var hasBurst = false;
        cast.WhenGone(
            ball,
            place =>
            {
                hasBurst = true;
                cast.Explode(place, EnemyEffects.SparkBlast);
            }
        );
        using var circle = EnemySkillsUtilities.Mark(goal, cast.Skill.size);
        // The flight time grows with the distance from the caster: 0.1 seconds per unit over 8
        // units takes 0.8 seconds. The circle stays until the routine ends.
        yield return SkillCast.Fly(ball.Node, goal, cast.Skill.speed * cast.Caster.Position.DistanceTo(goal));
        if (!hasBurst)
            ball.Node.Hide();
    }

    private static void PoundTheGround(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.collision);
        cast.Explode(cast.Caster.Position, EnemyEffects.Quake);
    }

    private static void LobGrenade(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.Start_S1);
        cast.Run(cast.ThrowGrenade(0.3f, () => cast.Play(ANIM_FIELD.move)));
    }

    private static void LightFuse(SkillCast cast)
    {
        cast.Play(ANIM_FIELD.Start_S1);
        // The circle and the explosion run side by side, tied only by the same skill duration.
        // Changing the time of one alone would let the ring fill before or after the blast.
        cast.Run(ShowFuse(cast));
        cast.Run(cast.IESkill_ExplosionNew(cast.Skill.duration, cast.SelfDestruct));
    }

    /// <summary>The red circle under it fills its ring as the fuse burns down.</summary>
    private static IEnumerator<Wait> ShowFuse(SkillCast cast)
    {
        using var circle = EnemySkillsUtilities.Mark(cast.Caster.Position, 0);
        yield return SkillCast.Over(
            cast.Skill.duration,
            t =>
            {
                // Moved at every step because the caster can be running, as it is after
                // SprintAndLightFuse. The circle goes when the fuse ends or the caster dies.
                circle.Node!.Position = cast.Caster.Position;
                circle.Widen(t * cast.Skill.size);
            },
            () => cast.CasterLives
        );
    }

    private static void SprintAndLightFuse(SkillCast cast)
    {
        BreakIntoRun(cast);
        LightFuse(cast);
    }

    private static void BreakIntoRun(SkillCast cast)
    {
        // The skill's speed multiplies the base speed, not the current one, so repeated casts do
        // not add up: a base of 2 and a factor of 1.5 give 3 each time.
        cast.Caster.SetMoveSpeed(cast.Caster.baseMaxMoveSpeed * cast.Skill.speed);
        cast.Caster.isAtk = false;
    }

    private static void IceBomb(SkillCast cast)
    {
        // Kept because the frozen ground is laid after the caster has destroyed itself, when its
        // own position can no longer be relied on.
        var place = cast.Caster.Position;
        cast.Play(ANIM_FIELD.Start_S1);
        cast.Explode(
            place,
            EnemyEffects.FrostBlast,
            () =>
            {
                cast.SelfDestruct();
                cast.Run(cast.SlowGround(place, EnemyEffects.FrozenGround));
            }
        );
    }

    /// <summary>Speeds up, and bursts once an ally is near or it dies. The blast slows the guns that it catches.</summary>
    private static void RushAndBurst(SkillCast cast)
    {
        const float burstRange = 3;
        var (caster, skill, place) = (cast.Caster, cast.Skill, cast.Caster.Position);
        BreakIntoRun(cast);
        caster.skill_range = burstRange;
        // Tested once per cast; nothing here waits for an ally to come near. A living caster with
        // nobody within 3 units only speeds up, and the blast is left to a later cast. A dead one
        // goes straight on to it.
        if (!caster.enemyHealth.isDead && caster.FindSkillTarget(burstRange) is null)
            return;
        cast.Explode(
            place,
            onFinish: () =>
            {
                // From here on only the place and skill noted at the start are used, so the slowed
                // area lies where the cast was made.
                cast.SelfDestruct();
                EnemyHelper.ProcessArea(place, skill.size, Layers.Feet, EnemyHelper.MostVictims, SlowAttack);
            }
        );

        // For the hero, the node that was hit may be a child of the one with the controller, so
        // the parents are searched; a crew member's controller is looked for on the node itself.
        void SlowAttack(Node ally)
        {
            if (ally.Tag == GAME_TAGE.Player)
                ally.GetInParents<PlayerController>()?.SlowAttack(skill.interval, skill.duration);
            else
                ally.Get<CrewController>()?.SlowAttack(skill.interval, skill.duration);
        }
    }
}
