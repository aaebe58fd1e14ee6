/*
 * Maps skill ids to the methods that carry them out, as one chain in which each call works on the
 * table returned by the one before. A method that returns nothing, such as Pods, enters through
 * Add, and a coroutine such as Rockets through Timed. Bare names after a method, such as RoyalRing
 * or Slam, are ids from EnemySkillIds. Where an id shares its name with a method of this class, as
 * BurstingCross does, it must be written with EnemySkillIds in front, because the bare name would
 * mean the method.
 */
using static kwb.EnemySkillIds;

namespace kwb;

/// <summary>The skills of bosses. This file says which id does what.</summary>
public static partial class EnemyBossSkills
{
    /// <summary>
    /// The first argument is the method and the rest are its ids, so ids listed together share one
    /// behaviour and differ only by what their cast holds. A lambda stands where a method needs
    /// more than the cast: SeekingOrbs winds up for 0.6 seconds under 1320081 and not at all under
    /// 1320083, and Ignite spares buildings only under 1320068. Arrowhead takes the shot itself as
    /// a callback, so this table gives it a plain cast.Fire while BurstingFan gives it a bursting
    /// one. The static lambdas capture nothing, so whatever varies between casts must come through
    /// their parameter.
    /// </summary>
    public static SkillTable Register(SkillTable table) =>
        table
            // Patterns of shots.
            .Add(Trident, 1320000, 1320049)
            .Add(Stream, 1320001, 1320015, 1320016)
            .Timed(Sunburst, 1320003)
            .Lasting(ShootOnTheMove, 1320007)
            .Add(NarrowFan, ChainFan, 1320014)
            .Timed(Spiral, 1320009, JitteredSpiral)
            .Timed(WideVolleys, 1320013)
            .Add(AimedRings, RoyalRing)
            .Add(Broadsides, 1320024)
            .Timed(Spray, 1320031)
            .Timed(Curtains, EnemySkillIds.Curtains)
            .Timed(
                static cast => Arrowhead(cast, (direction, delay) => cast.Fire(direction, delay)),
                EnemySkillIds.Arrowhead
            )
            .Timed(SidewaysCurtains, EnemySkillIds.SidewaysCurtains)
            .Timed(Hoops, 1320057, 1320064)
            .Timed(Scattershot, 1320058, 1320065)
            .Add(static cast => cast.Ring(cast.Aim), 1320095)
            .Add(WildFire, 1320096)
            // Shots that burst, bounce, seek or return.
            .Add(Pods, 1320020)
            .Timed(BurstingCross, EnemySkillIds.BurstingCross)
            .Timed(BurstingFan, EnemySkillIds.BurstingFan)
            .Timed(BouncingSpray, EnemySkillIds.BouncingSpray)
            .Timed(SplittingShot, EnemySkillIds.SplittingShot)
            .Add(ChargedOrbs, 1320039)
            .Timed(Rockets, EnemySkillIds.Rockets)
            .Timed(ReturningBlade, 1320070)
            .Add(static cast => SeekingOrbs(cast, windUp: 0.6f), 1320081)
            .Add(static cast => SeekingOrbs(cast, windUp: 0), 1320083)
            // Routines of several attacks, kept up for life.
            .Timed(AttackChain, ChainRun, ChainStream)
            .Timed(JugglingAct, StrollAndThrow, HopAndRing, PauseAndThrow)
            // Charges and blows.
            .Timed(Charge, 1320002)
            .Timed(AimedCharge, 1320004)
            .Timed(Stomp, 1320006)
            .Timed(Rampage, 1320011, 1320035)
            .Add(Lunges, 1320022)
            .Timed(Swoops, 1320026)
            .Timed(ThreeCharges, 1320037)
            .Timed(RollToAHalt, EnemySkillIds.RollToAHalt)
            // Leaps and dives.
            .Timed(Dive, 1320036)
            .Timed(TeleportStrike, Reposition)
            .Timed(DropFromAbove, 1320066)
            .Timed(LeapAndSlam, Slam)
            .Timed(JamTower, 1320080)
            .Timed(FallFromTheSky, EnemySkillIds.MeteorLanding)
            // Strikes on the ground.
            .Lasting(BurningTrail, 1320017)
            .Add(static cast => cast.RunEach(AcidFlask), 1320018)
            .Add(Mines, 1320019)
            .Timed(BombRun, 1320043)
            .Timed(static cast => BombsAround(cast, GetEquallySpacedPointsAroundPlayer, 0.1f), 1320044)
            .Timed(static cast => BombsAround(cast, GetRandomPointsAroundPlayer, 0.2f), 1320045)
            .Add(static cast => cast.RunEach(EnemySkillsUtilities.IE_ThrowMolotov), 1320059, 1320069)
            .Add(static cast => cast.RunEach(MortarShell), 1320060)
            .Add(static cast => Ignite(cast, sparesBuildings: false), Bombardment)
            .Add(static cast => Ignite(cast, sparesBuildings: true), 1320068)
            .Timed(MarkedStrike, 1320062)
            .Timed(RaiseSandStorm, SandStorm)
            .Timed(Barrage, 1320077)
            // Beams and grips.
            .Timed(SweepingBeam, 1320075)
            .Timed(GrabBuilding, 1320076)
            .Timed(HeldBeam, 1320078, 1320082)
            .Timed(PulsingAura, 1320079)
            .Timed(AbductCrews, 1320084)
            // Summons, and changes to the boss.
            .Lasting(SplitHead, 1320005)
            .Timed(static cast => cast.SpawnEnemyHerd(), 1320012, 1320041, 1320050)
            .Add(SowMobs, 1320030)
            .Add(CallMobs, 1320054)
            .Add(CallElites, 1320055)
            .Lasting(Frenzy, 1320063)
            .Add(CallTheCourt, 1320067)
            .Timed(ShowTrueForm, 1320071)
            .Add(RaiseEscort, 1320073)
            .Timed(MountingRage, 1320085);
}
