/*
 * Lets enemies use each known mob skill and compares what is seen with a table of expectations.
 * SetOff finds a kind that bears the skill, places it and brings about the condition the skill
 * waits for; Watch then gathers Sightings for the case's seconds, and the case's Check judges
 * them. Checks are delegates joined with +, so they run from left to right and the first failure
 * ends the row. The remaining tests cover situations that a standing hero cannot show, such as a
 * target that falls or a hero who steps aside.
 */
using static Duskmere.Game.Tests.SkillExpectations;

namespace Duskmere.Game.Tests;

/// <summary>Every mob skill, set off by an enemy that carries it, in a real battle.</summary>
public class MobSkillTests : EnemyTest
{
    /// <summary>
    /// What each skill must be seen to do to a hero who stands still, from a caster with 100 damage. What one cannot stage
    /// has a test of its own below. One that needs a building within its reach adds it there with <c>AddPlot</c>, since
    /// <c>BuildPlot</c> takes the first plot of the map.
    /// </summary>
    private static readonly Dictionary<int, Case> Cases = new()
    {
        [1310000] = new(Shots(0) + Hurts(30)),
        [1310001] = new(Leaves(EnemyEffects.AcidGround) + HurtsOften(10), Distance: 1.5f),
        [1310002] = new(Summons(0.05f, EnemyIds.Mite, EnemyIds.Mite)),
        [1310003] = new(Shots(15, 0, -15)),
        [1310004] = new(Shots(0, 60, 120, 180, 240, 300) + Hurts(25)),
        [1310005] = new(Shots(0) + Hurts(50)),
        [1310006] = new(Shots(0, 0, 0) + Every(0.25f) + Hurts(60)),
        [1310007] = new(Reaches(7.5f) + (seen => Assert.Equal(4, seen.Caster.agent!.Speed))),
        [1310008] = new(Summons(0.4f, Gloomling, Gloomling)),
        [1310009] = new(Summons(0.5f, EnemyIds.Slimelet, EnemyIds.Slimelet, EnemyIds.Slimelet)),
        [1310010] = new(
            seen => Assert.True(seen.Caster is { explosion.IsActive: true, animator.Speed: 1.5f }),
            Seconds: 1
        ),
        [1310011] = new(Shots(0) + StartsAt(2.2f)),
        [1310012] = new(Shots(-30, 0, 30) + StartsAt(2.3f) + Every(0.12f)),
        [1310014] = new(Shots(0) + Hurts(35)),
        [1310015] = new(Leaves(EnemyEffects.Blast) + Hurts(25), Distance: 2.8f),
        [1310016] = new(Leaves(EnemyEffects.RedCircle) + Summons(0.05f, EnemyIds.Mite, EnemyIds.Mite, EnemyIds.Mite)),
        [1310017] = new(Summons(0.75f, Gloomling) + (seen => Assert.Equal(0, seen.Caster.remainLimitSkill))),
        [1310018] = new(Summons(1.8f, 1210007)),
        [1310019] = new(RingFromUp(3)),
        [1310020] = new(RingFromUp(6)),
        [1310021] = new(RingFromUp(9)),
        [1310022] = new(ChangesLook + (seen => Assert.Empty(seen.Caster.enemySkills)), Hits: 1),
        [1310023] = new(Hurts(150) + IsSpent, Distance: 4),
        [1310024] = new(Leaves(EnemyEffects.LandingMark) + Leaves(EnemyEffects.Blast) + Hurts(60)),
        [1310062] = new(Hurts(20), Distance: 4),
        [1310063] = new(Hurts(20), Distance: 4),
        [1310064] = new(Summons(0.5f, Gloomling, Gloomling) + AtCastersScale),
        [1310065] = new(Shots(0) + Hurts(25) + Slows),
        [1310066] = new(Summons(0.5f, EnemyIds.SlimeRegent) + AtCastersScale),
        [1310067] = new(Leaves(EnemyEffects.FrozenGround) + Hurts(8) + Slows, Distance: 2),
        [1310068] = new(Summons(0.1f, EnemyIds.Mite, EnemyIds.Mite), Seconds: 6.5f),
        [1310069] = new(seen => Assert.Equal(-65, seen.Caster.ModifyReciveDamage(-100), 0.01f)),
        [1310070] = new(Summons(0.5f, EnemyIds.Grub, EnemyIds.Grub, EnemyIds.Grub, EnemyIds.Grub)),
        [1310071] = new(Leaves(EnemyEffects.AcidGround)),
        [1310072] = new(Leaves(EnemyEffects.BurningGround) + HurtsOften(12), Distance: 1.5f),
        [1310073] = new(Leaves(EnemyEffects.BurningGround) + HurtsOften(12), Distance: 2.8f),
        [1310074] = new(Leaves(EnemyEffects.SparkBlast) + Hurts(50)),
        [1310075] = new(ChangesLook + IsUnhurt, Hits: 5),
        [1310076] = new(
            HurtsOften(20) + (seen => Assert.True(seen.Caster.enemyHealth.HP > Sturdy / 2)),
            Distance: 4,
            Hits: 1
        ),
        [1310077] = new(Reaches(6) + (seen => Assert.Equal(400, seen.Caster.damageToPlayer)), Seconds: 0.5f),
        [1310078] = new(Summons(0.5f, EnemyIds.HeavyHalf, EnemyIds.SwiftHalf) + IsUnevenSplit),
        [1310079] = new(Shots(0) + StartsAt(0.2f) + Hurts(35)),
        [1310080] = new(Leaves(EnemyEffects.Blast) + Hurts(60)),
        [1310081] = new(Shots(0) + StartsAt(0.2f) + Hurts(30)),
        [1310082] = new(Reaches(5.95f) + Hurts(15) + IsSpent, Waits: true),
        [1310083] = new(Summons(0.2f, EnemyIds.Mite, EnemyIds.Mite, EnemyIds.Mite)),
        [1310084] = new(Hurts(200) + IsSpent, Distance: 1.2f),
        [1310085] = new(seen => Assert.Null(AIController.SharedInstance.GetClosestAI(Field, 20)), Distance: 7),
        [1310086] = new(seen => Assert.True(seen.Caster.targetBuilding is BuildingDojo { health.isDamaged: true })),
        [1310087] = new(Shots(0, 0, 0, 0) + Every(0.15f) + Hurts(48)),
        [1310088] = new(ChangesLook + IsUnhurt, Hits: 10),
        [1310089] = new(Shots(0, 45, 90, 135, 180, 225, 270, 315)),
        [1310090] = new(Shots(0) + Hurts(40)),
    };

    /// <summary>
    /// Taken from the skills the game knows, not from the table, so a new mob skill without a case
    /// fails instead of going unnoticed. Boss skills begin at FirstBossSkill and are left out.
    /// </summary>
    public static TheoryData<int> Ids => [.. SkillEnemySummon.KnownIds.Where(id => id < EnemySkillIds.FirstBossSkill)];

    [Theory, MemberData(nameof(Ids))]
    public void TheSkillActsAndLeavesNothingBehind(int id)
    {
        Assert.True(Cases.ContainsKey(id), $"Skill {id} needs a case: what must it be seen to do?");
        var (expected, skill) = (Cases[id], Catalogue.EnemySkillDict[id]);
        // This skill leaps at a dojo, so one has to stand before the caster appears.
        if (id == 1310086)
            BuildPlot<BuildingDojo>();
        // Listening starts before the caster is placed, since a death skill can already go off
        // inside SetOff. The flag also tells a skill that was never used from one that did the
        // wrong thing.
        var isUsed = false;
        SkillEnemySummon.Instance.onCast.Add(cast => isUsed |= cast.Skill.id == id);
        var seen = Watch(SetOff(skill, expected), expected.Seconds);
        Assert.True(
            isUsed,
            $"Its bearer never used skill {id}: see EnemySkill.condition_type. Does the case give it enough Seconds, and "
                + "a Distance within its skill_range, but not so near that it strikes instead?"
        );
        expected.Check(seen);

        // A second bearer is killed 0.35 seconds in, possibly halfway through its skill. What it
        // had begun must not be left over when the night ends.
        var second = SetOff(skill, expected);
        RunFor(0.35f);
        second.enemyHealth.AutoKill(null);
        RunFrames(3);
        AssertTheNightEndsClean();
    }

    [Theory, InlineData(1310002), InlineData(1310070)]
    public void ABroodHitsAsHardAsItsParentAllows(int id)
    {
        SetOff(Catalogue.EnemySkillDict[id], Cases[id]);
        RunUntil(() => HeroDamage > 0, 10);
        // With a parent of 100 damage, the first harm must lie between 5 and 100: the young may
        // neither be harmless nor hit harder than the parent.
        Assert.InRange(HeroDamage, Damage / 20, Damage);
    }

    [Fact]
    public void ALeaperKeepsToItsDojoAndWalksOnWhenAnotherFellsThat()
    {
        var dojo = BuildPlot<BuildingDojo>();
        // Sturdy enough to outlive the leap, and set to draw mobs within 9, so the dojo's own pull
        // and the leaper's choice meet on the same building.
        dojo.health.maxHP = Sturdy;
        (dojo.CurrentData.draw_enemy_range, dojo.CurrentData.draw_types) = (9, ["Mob"]);
        var leaper = SetOff(Catalogue.EnemySkillDict[1310086], Cases[1310086]);
        RunFor(2);
        var landing = leaper.Position;
        // Both the building and its health are compared, as the leaper keeps the two separately
        // and they could drift apart.
        Assert.Equal((dojo, dojo.health), (leaper.targetBuilding, leaper.targetMove));

        // The dojo falls by another cause than the leaper. A unit that still clung to it would
        // stay at its landing place and never get more than 1 away.
        dojo.health.AutoKill();
        RunUntil(() => leaper.Position.DistanceTo(landing) > 1, 5);
    }

    [Fact]
    public void BallLightningStrikesNobodyBesideItsCircle()
    {
        SetOff(Catalogue.EnemySkillDict[1310074], Cases[1310074]);
        // He steps aside only once the warning circle lies there, so the strike is already aimed
        // at his old place. Had he stayed, it would cost him 50.
        RunUntil(() => Litter.Contains(EnemyEffects.RedCircle));
        // His head is still over it.
        Hero.Position = Field - new Vector2(0, 3.5f);
        RunUntil(() => Litter.Contains(EnemyEffects.SparkBlast));
        Assert.Equal(0, HeroDamage);
    }

    [Fact]
    public void OneThatDiesFrozenTakesItsLastSkillAlong()
    {
        // Looks up a mob by its skill 1310009, which otherwise leaves three Slimelets.
        var slime = Rooted(Catalogue.listMob.First(mob => mob.skillID == 1310009).id);
        FreezeSystem.SharedInstance.Freeze(slime, 2);
        slime.enemyHealth.AutoKill(null);
        RunFrames(3);
        // Neither the dead unit nor any young may remain.
        Assert.Empty(Enemies);
    }

    /// <summary>
    /// Returns the caster ready to be watched; for a death skill it may already be dead by then.
    /// The order matters: it is placed first, then wounded, then killed if the skill asks for it.
    /// </summary>
    private AIComponent SetOff(EnemySkill skill, Case how)
    {
        // Mobs are searched before elites and the first bearer is taken. A skill that nobody
        // carries ends here with an exception.
        var carrier = Catalogue
            .listMob.Concat<LesserEnemy>(Catalogue.listElite)
            .First(kind => kind.skillID == skill.id);
        var caster = Rooted(carrier.id, how.Distance);
        // Each hit takes half of Sturdy, so one leaves the caster at half, while five or ten would
        // kill it several times over unless its skill steps in.
        for (var i = 0; i < how.Hits; i++)
            caster.enemyHealth.TakeDamage(Sturdy / 2);
        // Death skills need a death. A case with Waits keeps its caster alive, so that the skill
        // has to fire in its other way.
        if (skill.condition_type == EnemySkill.OnDeath && !how.Waits)
            caster.enemyHealth.AutoKill(null);
        return caster;
    }

    /// <summary>
    /// The caster used itself up, so its node must be switched off at the end of the watch.
    /// </summary>
    private static Action<Sightings> IsSpent => seen => Assert.False(seen.Caster.Node.IsActive);
    /// <summary>
    /// Full hit points in spite of the hits dealt before: the change of look must also have healed
    /// or shielded it.
    /// </summary>
    private static Action<Sightings> IsUnhurt => seen => Assert.Equal(Sturdy, seen.Caster.enemyHealth.HP);

    /// <summary>
    /// Passes when there are no summons at all, so it belongs behind a Summons check, which fails
    /// first in that case.
    /// </summary>
    private static Action<Sightings> AtCastersScale =>
        seen => Assert.All(seen.Summons, unit => Assert.Equal(seen.Caster.Node.LocalScale, unit.Node.LocalScale));

    /// <summary>
    /// The heavy half comes first, with about 140 damage and a speed of 1.65, the swift one second,
    /// with about 60 and 3.85. Damage is rounded to tens. Speeds are doubled before rounding, since
    /// 1.65 and 3.85 lie midway between two tenths and could be rounded either way.
    /// </summary>
    private static Action<Sightings> IsUnevenSplit =>
        seen =>
            Assert.Equal(
                [(140, 3.3), (60, 7.7)],
                seen.Summons.Select(half =>
                    (Math.Round(half.damageToPlayer / 10) * 10, Math.Round(2 * half.agent!.Speed, 1))
                )
            );

    /// <summary>
    /// Shots counts its angles from the line of aim, while the ring starts straight up whatever the
    /// aim, so the aim's angle is taken off. Three shots give 90, 210 and 330 before that. The
    /// division is a whole-number one, which is exact for 3, 6 and 9.
    /// </summary>
    private static Action<Sightings> RingFromUp(int count) =>
        seen => Shots([.. Enumerable.Range(0, count).Select(i => 90 + i * 360 / count - seen.Aim.Angle)])(seen);

    /// <summary>
    /// Compares the highest speed seen during the watch, so a short dash counts even if the caster
    /// is slow again at the end.
    /// </summary>
    private static Action<Sightings> Reaches(float speed) => seen => Assert.Equal(speed, seen.TopSpeed, 0.01f);

    /// <param name="Check">What must have been seen. What else a skill does gets a field in <see cref="Sightings"/>.</param>
    /// <param name="Distance">From the hero.</param>
    /// <param name="Seconds">Of watching; by default just under the shortest cool-down.</param>
    /// <param name="Hits">Dealt to the caster first, each of half its hit points.</param>
    /// <param name="Waits">A death skill that also fires in life is left to do so.</param>
    private sealed record Case(
        Action<Sightings> Check,
        float Distance = 6,
        float Seconds = 2.8f,
        int Hits = 0,
        bool Waits = false
    );
}
