/*
 * Casts boss skills at a hero who stands still and compares what was seen with a table keyed by
 * skill id. Silent spawns a half-wounded boss that carries the skill, Cast sets the skill off, and
 * Watch plays on and collects the Sightings that a Case then checks. Checks are delegates joined
 * with +, so they run from left to right and the first failure hides the rest. The remaining tests
 * cover what a single cast cannot show: death in mid-skill, absence, pooled units, repeated casts
 * and long fights.
 */
using static Duskmere.Game.Tests.SkillExpectations;

namespace Duskmere.Game.Tests;

/// <summary>Every boss skill, cast by a boss that carries it, in a real battle.</summary>
public class BossSkillTests : EnemyTest
{
    /// <summary>What each skill must be seen to do to a hero who stands still, from a boss with 100 damage.</summary>
    private static readonly Dictionary<int, Case> Cases = new()
    {
        [1320000] = new(Shots(-15, 0, 15)),
        [1320001] = new(Shots(0, 0, 0, 0, 0) + Every(0.2f) + Hurts(75)),
        [1320002] = new(Paces(0, 10, 0, Walking)),
        [1320003] = new(Shots(Waves(3, 18, -90, 20)) + StartsAt(1.5f), Distance: 14, Seconds: 4),
        [1320004] = new(Paces(0, 12, Walking) + Warns),
        [1320005] = new(SharesWoundsWithHead),
        [1320006] = new(Leaves(EnemyEffects.RedCircle) + Hurts(60)),
        [1320007] = new(Sprays(2, 30) + Every(1.8f), Seconds: 4),
        [1320008] = new(Shots(Waves(1, 12, 15, -15))),
        [1320009] = new(Shots(Waves(4, 12, 0, 30, turn: 10)) + StartsAt(0.5f)),
        [1320010] = new(Shots(Waves(3, 12, 0, 30, turn: 10))),
        [1320011] = new(Paces(0, 10, Walking) + Warns),
        [1320012] = new(Summons(0.005f, Times(6, Gloomling))),
        [1320013] = new(Shots(Waves(3, 3, -30, 30))),
        [1320014] = new(Shots(15, 0, -15)),
        [1320015] = new(Shots(0, 0, 0, 0) + Every(0.25f)),
        [1320016] = new(Sprays(6, 1) + Every(0.15f)),
        [1320017] = new(Leaves(EnemyEffects.Trail)),
        [1320018] = new(Leaves(EnemyEffects.RedCircle) + Leaves(EnemyEffects.AcidGround)),
        [1320019] = new(Hurts(3 * 45), Distance: 2.5f, Seconds: 8),
        [1320020] = new(Shots(Waves(2, 8, 0, 45)) + StartsAt(1.8f), Seconds: 3.5f),
        [1320022] = new(Hurts(40) + Sounds(SoundName.Rocket_Explode) + EndsAt(2), Distance: 7, Seconds: 1),
        [1320023] = new(Shots(Waves(1, 12, 0, 30))),
        [1320024] = new(Shots(Waves(8, 2, 90, 180))),
        [1320026] = new(Paces(0, 10, 0, 10, 0, 10, Walking) + Warns),
        [1320027] = new(Sprays(4 + 4 * 4, 180), Distance: 14),
        [1320028] = new(Sprays(5 + 5 * 5, 180), Distance: 14),
        [1320029] = new(Sprays(4, 30) + Every(0.3f)),
        [1320030] = new(Summons(0.01f, Times(3, 1210006))),
        [1320031] = new(Sprays(10, 30) + Every(0.12f)),
        [1320032] = new(Shots(Waves(2, 10, 63, -14))),
        [1320033] = new(KeepsFiring, Seconds: 12),
        [1320034] = new(KeepsFiring, Seconds: 12),
        [1320035] = new(Paces(0, 10, Walking) + Warns),
        [1320036] = new(Hurts(60) + EndsAt(0) + KeepsItsWounds, Seconds: 2.1f),
        [1320037] = new(Paces(0, 10, 0, 10, 0, 10, Walking) + Warns),
        [1320038] = new(Shots([0, 0, .. Waves(1, 8, 0, 45)]) + StartsAt(0.6f), Distance: 14),
        [1320039] = new(Shots(Waves(2, 10, 0, 36)) + StartsAt(1)),
        [1320041] = new(Summons(0.005f, Times(5, 1210003))),
        [1320042] = new(Shots(Waves(1, 5, -40, 20)) + (seen => Assert.Equal(0, seen.Shots[0].Angle, 1f))),
        [1320043] = new(Bombs(4) + Warns),
        [1320044] = new(Bombs(6, distance: 6)),
        [1320045] = new(Bombs(4, distance: 6)),
        [1320046] = new(Sprays(3 + 3 * 6, 180) + StartsAt(1.5f), Distance: 14, Seconds: 3.3f),
        [1320047] = new(Paces(Walking, 0)),
        [1320048] = new(Shots(Waves(2, 10, 63, -14))),
        [1320049] = new(Shots(-15, 0, 15)),
        [1320050] = new(Summons(0.005f, Times(9, EnemyIds.Mite))),
        [1320051] = new(KeepsFiring, Seconds: 12),
        [1320052] = new(KeepsFiring, Seconds: 12),
        [1320053] = new(KeepsFiring, Seconds: 12),
        [1320054] = new(Summons(0.01f, Times(4, 1210002))),
        [1320055] = new(Summons(0.075f, 1220000)),
        [1320056] = new(Hurts(50) + EndsAt(3), Seconds: 3.5f),
        [1320057] = new(Sprays(12, 1) + StartsAt(0.5f)),
        [1320058] = new(Sprays(10, 25)),
        [1320059] = new(Leaves(EnemyEffects.BurningGround) + HurtsOften(10)),
        [1320060] = new(Leaves(EnemyEffects.BurningGround)),
        [1320061] = new(Burns, Distance: 5),
        [1320062] = new(Leaves(BossEffects.Splash) + Hurts(70)),
        [1320063] = new(Empowered(1.4f, 1.7f), Distance: 20, Seconds: 1.5f),
        [1320064] = new(Sprays(12, 1) + Slows),
        [1320065] = new(Sprays(10, 30) + Slows),
        [1320066] = new(Leaves(BossEffects.WebCircle) + Hurts(80) + EndsAt(0) + KeepsItsWounds, Seconds: 5.15f),
        [1320067] = new(Summons(0.05f, Times(4, Gloomling))),
        [1320068] = new(Burns, Distance: 5),
        [1320069] = new(Leaves(EnemyEffects.BurningGround) + HurtsOften(10)),
        [1320070] = new(Hurts(50) + (_ => Assert.Empty(HostileShots)), Distance: 14, Seconds: 2),
        [1320071] = new(Empowered(1.25f, 1.3f, EnemySkillIds.Slam) + ChangesLook, Distance: 20, Seconds: 1.5f),
        [1320072] = new(
            Leaves(EnemyEffects.Blast) + Sounds(SoundName.Rocket_Explode) + EndsAt(0) + KeepsItsWounds,
            Seconds: 4.45f
        ),
        [1320073] = new(Summons(0.33f, Times(2, EnemyIds.Shellback)) + HasOnly(EnemySkillIds.SandStorm)),
        [1320074] = new(_ => Assert.True(Battlefield.Hero.disableMove.value), Seconds: 2),
        [1320075] = new(seen => Assert.InRange(seen.HeroDamage, 2 * 20, 2 * 40)),
        [1320076] = new(seen => Assert.True(seen.Caster.IsAway && seen.Summons is [{ enemyHealth.maxHP: Sturdy / 2 }])),
        [1320077] = new(Hurts(9 * 15), Seconds: 3.2f),
        [1320078] = new(Hurts(5 * 20) + Sounds(SoundName.Death_Ray), Distance: 14, Seconds: 3.5f),
        [1320079] = new(Hurts(3 * 30), Seconds: 3.4f),
        [1320080] = new(seen => Assert.True(TowerOf(seen.Caster).skillAttackingSummon!.freezeTower)),
        [1320081] = new(Leaves(EnemyEffects.Blast) + StartsAt(0.6f)),
        [1320082] = new(Hurts(5 * 25), Distance: 14, Seconds: 3.5f),
        [1320083] = new(Leaves(EnemyEffects.Blast) + Sprays(2, 25)),
        [1320084] = new(seen => Assert.Contains(seen.Objects, name => name.Contains("Lure"))),
        [1320085] = new(seen => Assert.Equal(121, seen.Caster.damageToPlayer, 0.1f), Seconds: 31),
        [1320095] = new(Shots(Waves(1, 6, 0, 60))),
        [1320096] = new(Sprays(10, 180) + Every(0.12f) + (seen => Assert.Equal(0, seen.Shots[0].Angle, 1f))),
        [1320097] = new(Hurts(80 + 40) + KeepsItsWounds + HasOnly(1320095, 1320096), Distance: 4, Seconds: 7.5f),
        [1320098] = new(_ => Assert.True(LevelManager.Current!.mainBuilding.health.isDead), Seconds: 0.1f),
    };

    /// <summary>Stands for the boss's own speed among <see cref="Paces"/>.</summary>
    private const float Walking = -1;

    /// <summary>
    /// Taken from the game's own list of skills and not from the table, so a new boss skill without
    /// a case fails the theory instead of going untested.
    /// </summary>
    public static TheoryData<int> Ids => [.. SkillEnemySummon.KnownIds.Where(id => id >= EnemySkillIds.FirstBossSkill)];

    /// <summary>
    /// Runs each skill twice: the first cast is watched to its end and checked, the second is cut
    /// short by the boss's death. The night is then ended to see that neither cast left anything on
    /// the map or on the hero.
    /// </summary>
    [Theory, MemberData(nameof(Ids))]
    public void TheSkillActsAndLeavesNothingBehind(int id)
    {
        Assert.True(Cases.ContainsKey(id), $"Skill {id} needs a case: what must it be seen to do?");
        var expected = Cases[id];
        // A shot that hits at once goes back to its pool, and would not be counted.
        Chance.Seed(1);
        // The check for 1320080 reads freezeTower from the building that the boss targets, so a
        // tower has to stand before the cast. For other skills tower stays null, and the last
        // assertion then looks at the hero alone.
        var tower = id is 1320076 or 1320080 ? BuildPlot<BuildingTower>() : null;
        // The lair lies 3 units from Field, which is the distance that EndsAt(3) expects of
        // 1320056. It must be set before the cast; other skills get an empty list.
        Level.specialSpawnPoints = id == 1320056 ? [Level.Node.AddChild("Lair", Field + new Vector2(0, 3))] : [];
        var first = Cast(id, expected.Distance);
        expected.Check(Watch(first, expected.Seconds));
        if (id == EnemySkillIds.Cataclysm)
            return;

        // The first boss is not killed by the test, so it is still up to the end of the night to
        // clear it away along with whatever its skill made.
        var second = Cast(id, expected.Distance);
        // Long enough for a skill to be under way and, for many, too short for it to finish, so
        // the kill has to undo a half-done state such as a hold on the hero's movement.
        RunFor(0.9f);
        second.enemyHealth.AutoKill(null);
        RunFrames(3);
        AssertTheNightEndsClean();
        Assert.False(Hero.disableMove.value || tower is { skillAttackingSummon.freezeTower: true });
    }

    /// <summary>
    /// The seconds differ by skill so that the kill falls in a chosen phase of each. HeroDamage
    /// counts from the start of the night, so a hit before the death fails the test just as a late
    /// one does.
    /// </summary>
    [Theory]
    [InlineData(1320005, 2)]
    [InlineData(1320036, 0.2f)]
    [InlineData(1320066, 3)]
    [InlineData(1320072, 2)]
    [InlineData(1320076, 2)]
    [InlineData(1320097, 1)]
    public void ABossThatDiesMidSkillStaysGoneAndHurtsNobody(int id, float seconds)
    {
        BuildPlot<BuildingHouse>();
        var boss = Cast(id, 14);
        RunFor(seconds);
        boss.enemyHealth.AutoKill(null);
        // Watching goes on for 6 seconds after the death, which gives delayed hits, shots and
        // returns time to show themselves.
        var seen = Watch(boss, 6);
        Assert.Empty(Enemies);
        Assert.Equal(0, seen.HeroDamage);
    }

    /// <summary>Stunned and aflame as it goes: neither may show above it, or hold it under.</summary>
    [Theory]
    [InlineData(1320036), InlineData(1320056), InlineData(1320066), InlineData(1320072), InlineData(1320076)]
    public void ABossThatLeavesTakesEverythingAlongAndComesBackWhole(int id)
    {
        BuildPlot<BuildingHouse>();
        Level.specialSpawnPoints = [Level.Node.AddChild("Lair", Field + new Vector2(0, 3))];
        var boss = Cast(id, 14);
        // Measured before the boss leaves, as the size to which it must return, give or take 30
        // percent.
        var height = boss.sprite.Bounds.Height;
        StunSystem.SharedInstance.Stun(boss, 0, 6);
        FlameSystem.SharedInstance.Flame(boss.enemyHealth, 1, 9, null, false, Color.Clear);
        Assert.True(IsSeen());
        RunUntil(() => boss.IsAway, 3);
        RunFrames(2);
        Assert.False(IsSeen());
        // This boss stays away until its hand is destroyed. The pattern fails while there is no
        // hand or the hand has no health yet, so polling goes on; once it matches, Fell kills the
        // hand and returns true, which ends the wait.
        if (id == 1320076)
            RunUntil(() => Scene.FindAll<HandAttack>() is [{ healthHand: { } hand }] && Fell(hand), 5);
        RunUntil(() => !boss.IsAway, 6);
        // Gives the return time to finish before visibility and height are compared.
        RunFor(1.2f);
        Assert.True(IsSeen());
        Assert.Equal(height, boss.sprite.Bounds.Height, 0.3f * height);

        bool IsSeen()
        {
            // Paints the boss's node alone into a fresh list, so a single quad means that the boss
            // or something attached to it, such as a flame, can be seen.
            var list = new DrawList();
            new WorldPainter().Draw(list, [boss.Node], Camera.Main!.ViewMatrix, Color.White);
            return list.Quads.Length > 0;
        }

        static bool Fell(Health hand)
        {
            hand.AutoKill(null);
            return true;
        }
    }

    /// <summary>
    /// Interrupts a firing chain with a skill that takes the boss off the field, and checks that
    /// the chain adds no shots during the absence.
    /// </summary>
    [Fact]
    public void ABossFiresNothingFromBelow()
    {
        var boss = Cast(EnemySkillIds.ChainRun, 14);
        RunUntil(() => HostileShots.Any(), 8);
        SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[1320036], boss, Hero.Node);
        RunUntil(() => boss.IsAway, 2);
        // Shots already in flight may go on, so the set is taken once, at the start of the
        // absence. On each later frame the live shots must be a subset of it.
        for (var fired = HostileShots.ToHashSet(); boss.IsAway; RunFrames())
            Assert.Subset(fired, HostileShots.ToHashSet());
    }

    [Fact]
    public void AMineThatHasGoneOffWarnsNoMore()
    {
        // At a distance of 1 the boss is close enough for a mine to go off within the second that
        // follows. The damage assertion proves that one did, without which a missing circle would
        // mean nothing.
        Cast(1320019, 1);
        RunFor(1);
        Assert.True(HeroDamage > 0);
        Assert.DoesNotContain(EnemyEffects.RedCircle, Litter);
    }

    /// <summary>
    /// The numbers index Catalogue.listBoss as well, so that list must be at least as long as
    /// BossLooks.All.
    /// </summary>
    public static TheoryData<int> Bosses => [.. Enumerable.Range(0, BossLooks.All.Length)];

    /// <summary>Left to choose its own skills, which then overlap. Nothing that cannot be killed may outlive it.</summary>
    [Theory, MemberData(nameof(Bosses))]
    public void EveryBossFightsAndCanBeBeaten(int index)
    {
        var tower = BuildPlot<BuildingTower>();
        // Keeps the main building standing through 30 seconds of attacks, so that its fall cannot
        // cut the fight short.
        Level.mainBuilding.health.maxHP = 100 * Sturdy;
        var boss = SpawnEnemy(Field + new Vector2(6, 0), Catalogue.listBoss[index].id, Sturdy, damage: 20);
        for (var second = 0; second < 30; second++)
        {
            // Puts the hero back within 5 units once a second, so that a boss that moves off still
            // has a target. While it is away its position is no guide, and the hero stays put.
            Hero.Position = boss.IsAway ? Hero.Position : boss.Position + new Vector2(-5, 0);
            RunFor(1);
        }
        Assert.True(HeroDamage > 0 || Level.mainBuilding.health.isDamaged || tower.health.HP < tower.health.maxHP);

        // Enemies with a parent boss are left out, since they have to fall with that boss. Further
        // rounds catch whatever appears after a kill, and ToList keeps the loop from walking a
        // collection that the kills change.
        for (var round = 0; round < 4; round++)
        {
            foreach (var enemy in Enemies.Where(enemy => enemy.parentBoss is null).ToList())
                enemy.enemyHealth.AutoKill(null);
            RunFor(1);
        }
        Assert.Empty(Enemies);
    }

    [Fact]
    public void RageEndsWithTheBossAndNotOnItsPooledUnit()
    {
        var boss = Cast(1320085, 14);
        boss.enemyHealth.AutoKill(null);
        // The pause lets the dead unit go back to its pool, so that the next spawn can take it up
        // again.
        RunFor(1.1f);
        var next = Silent(1320085, 14);
        RunFor(16);
        // Without the same instance the damage check would prove nothing, because a fresh unit
        // never had the rage. The 16 seconds before it give a leftover timer time to raise the
        // damage above 100.
        Assert.Same(boss, next);
        Assert.Equal(Damage, next.damageToPlayer);
    }

    [Fact]
    public void ALooseHeadFallsWithItsBoss()
    {
        var boss = Cast(1320005, 14);
        RunFor(2);
        // No frame is run between the kill and the assertion, so the remains have to appear within
        // the kill itself.
        boss.enemyHealth.AutoKill();
        Assert.Contains(
            ObjectPooler.SharedInstance.GetAllPooledObjects(BossEffects.HeadRemains)!,
            remains => remains.IsActive
        );
    }

    [Fact]
    public void EachHandThatIsShotDownBringsTheBossBackWhole()
    {
        var house = BuildPlot<BuildingHouse>();
        // The hand wears the house down in each round, so it gets enough health to outlast all
        // three.
        house.health.maxHP = Sturdy;
        var boss = Cast(1320076, 14);
        for (var grab = 1; grab <= 3; grab++)
        {
            var before = house.health.HP;
            RunFor(2.5f);
            Assert.True(boss.IsAway && house.health.HP < before);
            Scene.FindAll<HandAttack>().Single().healthHand!.AutoKill(null);
            RunFor(1.2f);
            // Away is false and health is back at the full 100,000, although the boss was spawned
            // with half of that.
            Assert.Equal((false, Sturdy), (boss.IsAway, boss.enemyHealth.HP));
            // Dropping health to 1 makes the next refill visible; otherwise a boss that was
            // already whole would pass without being healed.
            boss.enemyHealth.HP = 1;
            SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[1320076], boss, Hero.Node);
        }
        // Shooting down a hand must not count as a kill.
        Assert.Equal(0, MapInitializer.instance.EnemyKilled);
    }

    /// <summary>
    /// Measures the effect of one cast, casts three more times and measures again. The limit of 1.3
    /// times leaves room for chance but not for a second helping: a boss and one head count 2, so
    /// the limit is 2.6 and a third enemy fails.
    /// </summary>
    [Theory, InlineData(1320005), InlineData(1320007), InlineData(1320017), InlineData(1320063)]
    public void ALastingSkillDoesNotPileUp(int id)
    {
        var boss = Cast(id, 14);
        RunFor(6);
        var once = Pressure();
        for (var again = 0; again < 3; again++)
            SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[id], boss, Hero.Node);
        RunFor(6);
        Assert.InRange(Pressure(), 1, 1.3f * once);

        // What counts as piling up depends on the skill. For 1320007 the measurement itself plays
        // 9 seconds of battle, so it is taken once before and once after the repeated casts.
        float Pressure() =>
            id switch
            {
                1320005 => Enemies.Count,
                1320007 => Watch(boss, 9).Shots.Count,
                1320017 => Scene.FindAll<MolotovBurn>().Count,
                _ => boss.damageToPlayer,
            };
    }

    [Fact]
    public void OnlyAFanLeadsToTheChainsRun()
    {
        // Without its row the fan ends a chain, so what is left is streams and whatever follows them.
        Catalogue.EnemySkillDict.Remove(EnemySkillIds.ChainFan);
        var (boss, run) = (Silent(EnemySkillIds.ChainRun, 5), Catalogue.EnemySkillDict[EnemySkillIds.ChainRun]);
        // Starts twenty chains at once, so that one watch covers many of the choices a chain can
        // make.
        for (var chain = 0; chain < 20; chain++)
            SkillEnemySummon.Instance.ActiveSkill(run, boss, Hero.Node);
        var seen = Watch(boss, 5);
        Assert.NotEmpty(seen.Shots);
        // Paces holds each speed the boss was given, so a run, however short, would leave its
        // speed there.
        Assert.DoesNotContain(run.speed, seen.Paces);
    }

    /// <summary>Her other skills halt her time and again, which may hold up a stream of the chain but never end it.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void TheHollowQueenNeverRests(int seed)
    {
        Chance.Seed(seed);
        // Neither side may fall during the two minutes, as that would end the fight before the
        // chain has been observed.
        Level.mainBuilding.health.maxHP = Hero.playerHealth.maxHP = 1000 * Sturdy;
        var queen = SpawnEnemy(Field + new Vector2(10, 0), EnemyIds.HollowQueen, Sturdy, Damage);
        var run = Catalogue.EnemySkillDict[EnemySkillIds.ChainRun];
        // Counting starts at the skill's cooldown, so the wait before the first chain is not taken
        // for a rest. If the last sign came in second 30, the test fails in second 50.
        for (var (second, busy) = (1, (int)run.cooldown); second <= 120; second++)
        {
            Hero.Position = queen.IsAway ? Hero.Position : queen.Position + new Vector2(-8, 0);
            RunFor(1);
            // Two signs show that the chain is alive: the queen moves at the run's speed, or a
            // shot that follows the hero is in the air.
            if (queen.maxMoveSpeed == run.speed || HostileShots.Any(static shot => shot.followerPlayer))
                busy = second;
            Assert.True(second - busy < 20, $"Her chain has rested since second {busy}.");
        }
    }

    [Theory, InlineData(1320029), InlineData(1320031)]
    public void AThrowComesBackFromTheFenceOfAnOpenMap(int id)
    {
        BlockPlayerMovement.ShareInstance.fence = Rect.Around(Field, new Vector2(30));
        var boss = Silent(id, 10);
        // The hero stands far down the field only while the skill is cast, to aim the throw at the
        // fence there. He then returns to Field, and a ball with a positive Y has turned round.
        Hero.Position = Field + new Vector2(0, -20);
        SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[id], boss, Hero.Node);
        Hero.Position = Field;
        RunUntil(() => HostileShots.Any(), 1);
        var ball = HostileShots.First();
        RunUntil(() => ball.vector.Y > 0, 3.8f);
    }

    [Fact]
    public void TheJugglerFightsInARingThatTurnsHisThrowsBack()
    {
        // Kept from before the ring goes up, because the juggler's death has to bring back exactly
        // this area.
        var open = Fence.Area;
        var juggler = SpawnEnemy(Field + new Vector2(14, 0), 1230009, Sturdy, Damage);
        RunUntil(() => Scene.FindAll<FencePost>().Count > 0, 3);
        Assert.True(Fence.Area!.Value.Contains(juggler.Position) && Fence.Area.Value.Contains(Hero.Position));

        // It holds the hero, wherever he runs.
        foreach (var way in (Key[])[Key.S, Key.A, Key.W, Key.D])
        {
            Hold(way, 4);
            Assert.True(Fence.Area.Value.Contains(Hero.Position));
            // The juggler is allowed one unit beyond the ring, while the hero must stay strictly
            // inside it.
            Assert.True(Fence.Area.Value.Grown(1).Contains(juggler.Position));
        }

        // He throws to the left, where the hero steps out of the way.
        HashSet<Projectile> thrown = [];
        var centre = Fence.Area.Value.Center;
        // Runs on each frame and pins both fighters, so that a fresh throw starts towards the
        // left. The hero steps 8 units aside once a throw is in the air, or it could end on him.
        // Success needs one projectile that was seen flying left and now flies right.
        RunUntil(
            () =>
            {
                var throws = HostileShots.Where(shot => shot.IsMultiBounce).ToList();
                juggler.Position = centre + new Vector2(6, 0);
                Hero.Position = centre + new Vector2(-6, throws.Count > 0 ? 8 : 0);
                thrown.UnionWith(throws.Where(shot => shot.vector.X < 0));
                return throws.Exists(shot => shot.vector.X > 0 && thrown.Contains(shot));
            },
            20
        );

        juggler.enemyHealth.AutoKill(null);
        RunFrames(3);
        Assert.Equal((false, open, 0), (Hero.isBossSpawning, Fence.Area, Scene.FindAll<FencePost>().Count));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void TheLightTakesCrewsUnlessTheBossDiesFirst(bool bossDies)
    {
        var crew = CrewsAt(Field)[0];
        // Noted before the slow is applied, so the final comparison also demands that the slow has
        // worn off.
        var (scale, speed) = (crew.Node.LocalScale, crew.agent.Speed);
        crew.ActiveCrewMoveSlow(0.5f, 1, false);
        var boss = Cast(1320084, 12);
        RunFor(1);
        // Field is where the crew stood with its agent disabled, so a shift of more than 4 towards
        // the boss comes from the pull.
        Assert.True(crew.gun.freezeGun && crew.Position.X > Field.X + 4);
        if (bossDies)
            boss.enemyHealth.AutoKill(null);
        RunFor(1.3f);
        // The crew is still active only if the boss died. Gun, scale and speed must be restored in
        // both cases, so that a crew that was taken does not keep the light's changes.
        Assert.Equal(
            (bossDies, false, scale, speed),
            (crew.IsActive, crew.gun.freezeGun, crew.Node.LocalScale, crew.agent.Speed)
        );
    }

    [Fact]
    public void ABombGoesOffTenSecondsAfterItLands()
    {
        var cast = new SkillCast(
            SkillEnemySummon.Instance,
            Catalogue.EnemySkillDict[1320044],
            Silent(1320044, 14),
            null
        );
        // Runs the bullet's routine directly, without the rest of the skill, so that a single bomb
        // with a known landing point accounts for the damage.
        cast.Run(EnemyBossSkills.SpawnBullet_011(cast, cast.Muzzle, Field + new Vector2(2, 0), false, 0));
        // The blast has to come between 10.8 and 11.2 seconds, which is the flight of about one
        // second plus the ten on the ground.
        RunFor(10.8f);
        Assert.Equal(0, HeroDamage);
        RunFor(0.4f);
        Assert.Equal(70, HeroDamage, 0.5f);
    }

    /// <summary>A wounded boss that carries the skill and uses none by itself.</summary>
    private AIComponent Silent(int skillId, float distance)
    {
        // First throws if no boss carries the skill. Health is set to half, 50,000, so that checks
        // can tell a boss that kept its wounds from one that was healed.
        var boss = Rooted(Catalogue.listBoss.First(kind => kind.skills.Contains(skillId)).id, distance);
        (boss.is_silent, boss.isFightFar, boss.enemyHealth.HP) = (true, false, Sturdy / 2);
        return boss;
    }

    private AIComponent Cast(int id, float distance)
    {
        var boss = Silent(id, distance);
        // This skill is not cast by hand: its case expects the boss to go through it unprompted.
        if (id == 1320097)
            return boss;

        // The meteor has begun its entrance.
        if (boss.IsAway)
            SkillEnemySummon.Instance.KillAllEnemies();
        // Cataclysm is cast without a caster, yet the boss is still returned, because Watch reads
        // its state on each frame.
        var caster = id == EnemySkillIds.Cataclysm ? null : boss;
        SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[id], caster, Hero.Node);
        return boss;
    }

    /// <summary>
    /// The false lets subclasses of BuildingTower pass; a boss with another target, or none, fails
    /// here.
    /// </summary>
    private static BuildingTower TowerOf(AIComponent boss) => Assert.IsType<BuildingTower>(boss.targetBuilding, false);

    private static int[] Times(int count, int id) => [.. Enumerable.Repeat(id, count)];

    /// <summary>
    /// Lists the expected angles wave by wave: i % count is the place within a wave and i / count
    /// the wave's number. With Waves(3, 12, 0, 30, turn: 10), shot 13 is place 1 of wave 1, so 30 +
    /// 10 = 40 degrees.
    /// </summary>
    private static float[] Waves(int waves, int count, float first, float step, float turn = 0) =>
        [.. Enumerable.Range(0, waves * count).Select(i => first + i % count * step + i / count * turn)];

    private static Action<Sightings> Warns => seen => Assert.True(seen.ShowedArrow);
    private static Action<Sightings> Burns => seen => Assert.True(seen.HeroDamage >= 5);
    private static Action<Sightings> KeepsItsWounds => seen => Assert.Equal(Sturdy / 2, seen.Caster.enemyHealth.HP);

    /// <summary>
    /// Whole seconds divided by 4 give the slots 0, 1 and 2 over a 12-second watch; a shot at 7.9
    /// falls in slot 1. A slot without shots breaks the sequence.
    /// </summary>
    private static Action<Sightings> KeepsFiring =>
        seen => Assert.Equal([0, 1, 2], seen.Shots.Select(shot => (int)shot.Time / 4).Distinct());

    /// <summary>
    /// Acts as well as checks: it takes 500 from the only summon and expects the boss to drop from
    /// 50,000 to 49,500.
    /// </summary>
    private static Action<Sightings> SharesWoundsWithHead =>
        seen =>
        {
            Assert.Single(seen.Summons).enemyHealth.TakeDamage(500);
            Assert.Equal(Sturdy / 2 - 500, seen.Caster.enemyHealth.HP);
        };

    /// <summary>
    /// The count is exact, while the angles need only lie within the given width on either side of
    /// the aim, for skills that scatter by chance.
    /// </summary>
    private static Action<Sightings> Sprays(int count, float widestAngle) =>
        seen =>
        {
            Assert.Equal(count, seen.Shots.Count);
            Assert.All(seen.Shots, shot => Assert.InRange(MathF.Abs(shot.Angle), 0, widestAngle + 0.5f));
        };

    /// <summary>
    /// Compares the whole sequence of speeds. Watch notes a speed only when it changes, so Paces(0,
    /// 10, Walking) means one halt, one run and a return to the boss's own pace, however long each
    /// lasts.
    /// </summary>
    private static Action<Sightings> Paces(params float[] speeds) =>
        seen =>
            Assert.Equal(speeds.Select(speed => speed == Walking ? seen.Caster.baseMaxMoveSpeed : speed), seen.Paces);

    /// <summary>
    /// Measured from Field, where the hero stands, once the watch is over.
    /// </summary>
    private static Action<Sightings> EndsAt(float distanceFromHero) =>
        seen => Assert.Equal(distanceFromHero, seen.Caster.Position.DistanceTo(Field), 0.6f);

    /// <summary>
    /// Looks at the bombs still live when the watch ends instead of at the Sightings, so one that
    /// has already gone off is not counted.
    /// </summary>
    private static Action<Sightings> Bombs(int count, float? distance = null) =>
        _ =>
        {
            Assert.Equal(count, HostileShots.Count());
            if (distance is { } radius)
                Assert.All(HostileShots, bomb => Assert.Equal(radius, bomb.Position.DistanceTo(Field), 0.1f));
        };

    /// <summary>
    /// Order matters, and with no ids the boss must have no skills left, which is what Empowered
    /// asks for when no kept skills are named.
    /// </summary>
    private static Action<Sightings> HasOnly(params int[] ids) =>
        seen => Assert.Equal(ids, seen.Caster.enemySkills.Select(skill => skill.id));

    /// <summary>
    /// With 1.4 for damage the boss must deal 140. The top speed is expected at half the boosted
    /// pace: base speed times the factor, divided by 2.
    /// </summary>
    private static Action<Sightings> Empowered(float damage, float speed, params int[] keptSkills) =>
        HasOnly(keptSkills)
        + (seen => Assert.Equal(Damage * damage, seen.Caster.damageToPlayer, 0.1f))
        + Reaches(seen => seen.Caster.baseMaxMoveSpeed * speed / 2);

    /// <summary>
    /// Takes a function because the expected speed depends on the caster, which does not exist when
    /// the table is built.
    /// </summary>
    private static Action<Sightings> Reaches(Func<Sightings, float> speed) =>
        seen => Assert.Equal(speed(seen), seen.TopSpeed, 0.01f);

    /// <param name="Check">What must have been seen.</param>
    /// <param name="Distance">From the hero.</param>
    /// <param name="Seconds">Of watching.</param>
    private sealed record Case(Action<Sightings> Check, float Distance = 6, float Seconds = 2.8f);
}
