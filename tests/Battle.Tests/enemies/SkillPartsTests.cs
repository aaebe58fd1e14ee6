/*
 * Exercises single routines and components of skills, among them teleports, auras, ice, fires,
 * mines and warning rings, on the battlefield that EnemyTest provides. A typical test roots an
 * enemy at a chosen distance, starts one part directly or through a cast built by CastOf, steps
 * the simulated clock with RunFor or RunUntil and then reads hero damage, slows or the objects
 * left behind. Hero damage adds up over a test, so later expectations include earlier hits. The
 * waits are tuned to skill durations and intervals, so changing one shifts the numbers after it.
 */
namespace Duskmere.Game.Tests;

/// <summary>The routines and components that skills are made of, where no mob's skill shows them.</summary>
public class SkillPartsTests : EnemyTest
{
    /// <summary>
    /// Aims the cast at the hero, so that a test can call one routine such as SpawnMolotovBurn with
    /// a made-up skill instead of a row of the catalogue.
    /// </summary>
    private static SkillCast CastOf(AIComponent caster, EnemySkill skill) =>
        new(SkillEnemySummon.Instance, skill, caster, Battlefield.Hero.Node);

    /// <summary>
    /// No point leaves nowhere to go, one point can be travelled to once, and three always leave
    /// another to choose.
    /// </summary>
    [Theory, InlineData(0), InlineData(1), InlineData(3)]
    public void ATeleportAlwaysFinishesAndTheCasterCountsThroughout(int points)
    {
        // The points lie five units apart, so a jump from one to another clears the one-unit
        // threshold checked below.
        Level.specialSpawnPoints =
        [
            .. Enumerable.Range(0, points).Select(i => Level.Node.AddChild("Point", new(5 * i, 20))),
        ];
        var caster = Rooted(Gloomling, distance: 12);
        // The wound is compared at the end: six teleports must neither heal the caster nor swap
        // its health for a fresh one.
        caster.enemyHealth.TakeDamage(10);
        var cast = CastOf(caster, new EnemySkill { size = 4, duration = 1 });
        for (var round = 0; round < 6; round++)
        {
            var (from, finished) = (caster.Position, false);
            cast.Run(cast.IESkill_Teleport(() => finished = true));
            // The run also stops as soon as the spawner's count of living mobs is not 1. A caster
            // that drops out of the count in mid-teleport thus leaves finished false and fails the
            // next assertion.
            RunUntil(() => finished || AIController.SharedInstance.hordeSpawner.CountAllActiveMob() != 1, 3);
            Assert.True(finished);
            // With three points each round must move the caster, so its present point may not be
            // picked again. With one point only round 0 moves it, and with none it stays put yet
            // the callback still runs.
            Assert.Equal(points > 1 || (points == 1 && round == 0), caster.Position.DistanceTo(from) > 1);
        }
        Assert.Equal(Sturdy - 10, caster.enemyHealth.HP);
    }

    [Theory]
    [InlineData(1310000), InlineData(1310001), InlineData(1310008), InlineData(1310023), InlineData(1310024)]
    [InlineData(1310066), InlineData(1310069), InlineData(1310076), InlineData(1310080), InlineData(1320012)]
    public void ASkillWhoseObjectIsUnknownDoesNothing(int id)
    {
        var caster = Rooted(Gloomling, distance: 3);
        new EnemySkill
        {
            // The path names no known object, while amount, size and damage are filled in, so that
            // a partly executed skill would show as litter or damage.
            id = id,
            pool_str = "../../secrets",
            amount = 2,
            size = 5,
            damage = 1,
        }.Apply(caster, Hero.Node);
        RunFor(3);
        Assert.Equal(["Gloomling"], Litter);
        // The caster's speed must be back at its base: a skill that gives up may not leave its
        // caster halted.
        Assert.Equal((0, caster.baseMaxMoveSpeed), (HeroDamage, caster.maxMoveSpeed));
    }

    /// <summary>
    /// Pulses must stop with the bearer's death and start again when the same pooled unit is
    /// reused.
    /// </summary>
    [Fact]
    public void AHealingAuraPulsesInEveryLife()
    {
        const int mender = 1210043;
        var first = Rooted(mender, distance: 3);
        RunFor(0.2f);
        first.enemyHealth.AutoKill(null);
        RunFor(2);
        // Only 20 after 2.2 seconds, although the second life below deals 40 in 1.7, shows that
        // the pulses ended with the first death.
        Assert.Equal(20, HeroDamage, 0.01f);
        // The spawn has to hand back the very same object, or the rest would not test a second
        // life.
        Assert.Same(first, Rooted(mender, distance: 3));
        RunFor(1.7f);
        // The total is 60: 20 from the first life and 40 from the second.
        Assert.Equal(60, HeroDamage, 0.01f);
    }

    [Fact]
    public void AWardEndsForThoseWhoLeaveItAndForAllWhenItsBearerDies()
    {
        // The leaver at 13 and the stayer at 7 each stand three units from the warden at 10, on
        // opposite sides.
        var (warden, leaver, stayer) = (Rooted(EnemyIds.Warden, 10), Rooted(Gloomling, 13), Rooted(Gloomling, 7));
        RunFor(0.1f);
        Assert.Equal((0.35f, 0.35f), (leaver.enemyReduceReciveDamage, stayer.enemyReduceReciveDamage));
        // Ten units from the warden he is out of the ward. The short run lets that be noticed
        // while the bearer is still alive.
        leaver.Position = Field;
        RunFor(0.1f);
        warden.enemyHealth.AutoKill(null);
        RunFrames(2);
        // Both ways out are checked here: the leaver lost the reduction by walking off, the stayer
        // through the warden's death.
        Assert.Equal((0, 0), (leaver.enemyReduceReciveDamage, stayer.enemyReduceReciveDamage));
    }

    [Fact]
    public void MeltingIceFreesEveryCrewOnIt()
    {
        var crews = CrewsAt(Field);
        var speed = crews[0].agent.Speed;
        var ice = Prop.Show(EnemyEffects.FrozenGround, Field);
        ice.Node!.Require<IceFreeze>().SetValueIceFreeze(new EnemySkill { percentSlowSpeed = 0.5f });
        RunFor(0.1f);
        Assert.All(crews, crew => Assert.Equal(speed / 2, crew.agent.Speed));
        // No frame runs between this and the next check, so disposing of the ice must itself
        // restore the speed of every crew.
        ice.Dispose();
        Assert.All(crews, crew => Assert.Equal(speed, crew.agent.Speed));
    }

    [Fact]
    public void GroundSlowsTheHeroForAsLongAsHeStandsOnAnyOfIt()
    {
        const int frostKeg = 1210034;
        // The hero stands between the two patches, within reach of both. They are laid a second
        // apart, so they also expire a second apart.
        foreach (var side in (float[])[-2, 2])
        {
            Rooted(frostKeg, side).enemyHealth.AutoKill(null);
            RunFor(1);
        }
        // Two overlapping patches still give 0.65, not 0.65 times 0.65: the slows do not multiply.
        Assert.Equal(0.65f, Hero.percentSlow);
        // Here he is two units from the second patch's centre but six from the first, so leaving
        // one patch must not lift the slow of the other.
        Hero.Position = Field + new Vector2(4, 0);
        RunFor(0.1f);
        Assert.Equal(0.65f, Hero.percentSlow);
        Hero.Position = Field;
        RunFor(1.5f);
        // The first patch is gone and the second remains, which is enough to keep him slowed. A
        // second later that one has expired too, and a factor of 1 means full speed.
        Assert.Equal((1, 0.65f), (Litter.Count, Hero.percentSlow));
        RunFor(1);
        Assert.Equal((0, 1), (Litter.Count, Hero.percentSlow));
    }

    [Fact]
    public void ABeamHitsEachOneInItOnceAnInterval()
    {
        // Two crews and the hero, each with a counter of its own that onHurt raises.
        var hits = CrewsAt(Field)
            .Select(crew => crew.health)
            .Append(Hero.playerHealth)
            .ToDictionary(health => health, _ => 0);
        foreach (var health in hits.Keys)
            health.onHurt.Add(() => hits[health]++);
        var beam = Place(new AimedBeam(), Field);
        beam.Node.Add(new CircleCollider { Radius = 3, Mask = Layers.Player });
        beam.SetAimedBeam(new EnemySkill { size = 1, interval = 0.5f }, 10);
        RunFor(2.2f);
        // The 2.2 seconds hold four full intervals of 0.5. Each target gets all four hits, so the
        // interval is kept per target and not shared among them.
        Assert.Equal([4, 4, 4], hits.Values);
    }

    /// <summary>A fire, a mine and ice, each two units wide to either side.</summary>
    [Fact]
    public void TheGroundTouchesTheHeroOnlyWhereHeStandsOnIt()
    {
        var fire = CastOf(
            Rooted(Gloomling, 12),
            new EnemySkill
            {
                size = 2,
                duration = 99,
                damage = 0.1f,
                interval = 0.1f,
            }
        );
        // Four directions are tried, because an area that is off centre or too long on one axis
        // would pass in some and fail in others.
        for (var way = 0; way < 360; way += 90)
        {
            // Just outside the radius of 2: no burn, no slow, and the mine stays armed.
            Hero.Position = Field + 2.1f * Maths.Direction(way);
            fire.SpawnMolotovBurn(Field, EnemyEffects.BurningGround);
            var mine = Place(new AOEDamage { damage = 25, aoe = 2 }, Field);
            using var ice = Prop.Show(EnemyEffects.FrozenGround, Field, 2);
            RunFor(0.3f);
            Assert.Equal((0, true, 1), (HeroDamage, mine.Node.IsActive, Hero.percentSlow));

            Hero.Position = Field + 1.9f * Maths.Direction(way);
            RunFor(0.3f);
            // The mine alone takes exactly 25, so anything above that proves that the fire burned
            // him as well.
            Assert.True(HeroDamage > 25 && !mine.Node.IsActive && Hero.percentSlow < 1);
            // The fire would last 99 seconds and reach into the next direction, so it is put out
            // here. The ice is disposed of at the end of each turn by its using declaration.
            MolotovFactory.SharedInstance.DisableEnemyMolotovs();
            // Full health brings HeroDamage back to 0, which the next turn expects.
            Hero.playerHealth.HP = Sturdy;
        }
    }

    /// <summary>Puffballs, the two kegs and Blast Hounds, of which the later ones are pooled units in their second life.</summary>
    [Theory, InlineData(1210025), InlineData(1210030), InlineData(1210034), InlineData(1210047)]
    public void ABurstReachesAsFarAsTheRingThatWarnsOfIt(int id)
    {
        // The ring's vertical scale is taken as the reach; the burst is then tried a tenth of a
        // unit to either side of it.
        var ring = EnemyEffects.ReachOf(Rooted(id, 20))!.Scale.Y;
        // The miss has to be measured first, since damage adds up and a hit before it would leave
        // more than 0.
        Assert.Equal(0, DamageAt(ring + 0.1f));
        Assert.True(DamageAt(ring - 0.1f) > 0);

        float DamageAt(float distance)
        {
            // Units left from an earlier measurement are killed first and given half a second to
            // burst, so that their blasts are not mixed with the one measured.
            Enemies.ForEach(enemy => enemy.enemyHealth.AutoKill());
            RunFor(0.5f);
            Rooted(id, distance).enemyHealth.AutoKill();
            RunFor(0.1f);
            return HeroDamage;
        }
    }

    [Fact]
    public void ACrowdsRingsShowTheirCommonOutline()
    {
        const int puffball = 1210025;
        var first = Rooted(puffball, 8);
        var alone = Dashes();
        var second = Rooted(puffball, 10);
        RunFor(0.5f);
        // Two equal circles with different centres hide less than half of each other's outline.
        // The first ring therefore keeps at least half its dashes but must lose three or more.
        Assert.InRange(Dashes(), alone / 2, alone - 3);
        second.enemyHealth.AutoKill();
        RunFor(1);
        Assert.Equal(alone, Dashes());

        // Draws the first puffball's ring alone into a fresh list; the quads counted are what is
        // left of it after the overlap with its neighbours.
        int Dashes()
        {
            var list = new DrawList();
            new WorldPainter().Draw(list, [EnemyEffects.ReachOf(first)!], Camera.Main!.ViewMatrix, Color.White);
            return list.Quads.Length;
        }
    }

    [Fact]
    public void AShotThatSplintersOnTheHeroHitsHimWithOneOfThem()
    {
        var skill = new EnemySkill
        {
            speed = 8,
            size = 1.5f,
            duration = 1,
            amount = 4,
        };
        var boss = Rooted(Gloomling, 12);
        EnemyShootHelper.ShootEightDirections(boss, skill, 10, Hero.Position);
        RunFor(0.5f);
        // All eight shots start on the hero. One hits for 10 and the other seven fly on, still
        // within their lifetime of one second.
        Assert.Equal((10, 7), (HeroDamage, HostileShots.Count()));
        EnemyShootHelper.ShootFourDirections(boss, skill, 10, Hero.Position);
        RunFor(0.5f);
        Assert.Equal(20, HeroDamage);
    }

    [Fact]
    public void FiresOnOneSpotBurnAsTheStrongestOfThem()
    {
        const int cinderBat = 1210039;
        // The ten fires start within 0.7 seconds of one another, so they overlap in place and
        // time.
        for (var i = 0; i < 10; i++)
        {
            Rooted(cinderBat, 1).enemyHealth.AutoKill(null);
            RunFor(0.07f);
        }
        RunFor(1.35f);
        // Five ticks of 12, as from a single fire; ten fires adding up would give far more.
        Assert.Equal(5 * 12, HeroDamage, 0.01f);

        var blaze = new EnemySkill
        {
            size = 2,
            duration = 9,
            damage = 0.5f,
            interval = 0.5f,
        };
        CastOf(Rooted(Gloomling, 12), blaze).SpawnMolotovBurn(Field, EnemyEffects.BurningGround);
        RunFor(0.9f);
        // The stronger blaze takes over with two ticks of 50. The tolerance of 12.01 leaves room
        // for one weaker tick more or less.
        Assert.Equal(5 * 12 + 2 * 50, HeroDamage, 12.01f);
    }

    [Fact]
    public void AMineWaitsForAnAllyAndGoesOffOnce()
    {
        var mine = Place(new AOEDamage { damage = 25, aoe = 2 }, Field + new Vector2(5, 0));
        RunFor(1);
        Assert.Equal(0, HeroDamage);
        // The mine ignored him at five units, beyond its reach of 2. One second on top of it costs
        // exactly 25, so it does not strike twice.
        Hero.Position = mine.Position;
        RunFor(1);
        Assert.Equal((25, false), (HeroDamage, mine.Node.IsActive));
    }

    [Fact]
    public void AnEscortIsToppedUpToThree()
    {
        var boss = Rooted(1220000, distance: 12);
        boss.Node.Add<SkillEscortSpawner>()
            .Init(
                CastOf(
                    boss,
                    new EnemySkill
                    {
                        pool_str = $"{Gloomling}",
                        cooldown = 1.9f,
                        spread = 4,
                    }
                )
            );
        RunFor(0.5f);
        // The boss itself is among the enemies, hence the 1 added to the escort.
        Assert.Equal(1 + 2, Enemies.Count);
        RunFor(4);
        // Two further cooldowns of 1.9 seconds have passed by now, yet just one escort was added,
        // which shows the limit of three.
        Assert.Equal(1 + 3, Enemies.Count);
        Assert.All(Enemies, escort => Assert.InRange(escort.Position.DistanceTo(boss.Position), 0, 7.5f));
    }

    [Fact]
    public void HitsAndDeathsAreHeard()
    {
        foreach (var health in new[] { Rooted(Gloomling).enemyHealth, Hero.playerHealth })
        {
            // Damage is passed as a negative number. The light blow gives the sound of a hit, the
            // next one kills and gives the sound of a death.
            health.Hurt(-1, Color.Clear, true, null);
            health.Hurt(-10 * Sturdy, Color.Clear, true, null);
        }
        Assert.All(
            [SoundName.Hit_Monster_Blood, SoundName.Enemy_Die, SoundName.Player_Get_Hit, SoundName.Player_Die],
            sound => Assert.NotNull(AudioManager.Instance.GetAudioSource(sound))
        );
    }

    [Fact]
    public void AnArenaFencesTheHeroInUntilItIsHidden()
    {
        var arena = Templates.Get("Prefabs/ArenaBoss").Copy(Field).Require<ArenaBoss>();
        Assert.Empty(Posts());
        RunFor(2);
        Assert.Equal(Rect.Around(Field, new Vector2(29, 19)), Fence.Area);
        // The outline of 30 by 20 units holds 2 * (30 + 20) = 100 posts, with none doubled at the
        // corners. The area inside is half a unit smaller on each side, hence 29 by 19.
        Assert.Equal(100, Posts().Distinct().Count());
        Assert.Equal(Field + new Vector2(-15, -10), Posts()[30]);

        arena.SpawnArenaVerticalByRange();
        arena.SpawnVerticalFence();
        // Just two rows of 16 remain, so the second layout replaces the hundred posts instead of
        // adding to them.
        Assert.Equal([16, 16], Posts().CountBy(post => post.Y).Select(row => row.Value));

        arena.Node.Hide();
        Assert.False(Hero.isBossSpawning);

        List<Vector2> Posts() => Scene.FindAll<FencePost>().ConvertAll(post => post.Position);
    }

    [Fact]
    public void APlaceBeyondTheFenceComesBackToTheEdgeItCrossed()
    {
        var caster = Rooted(Gloomling, distance: 0);
        caster.Position = new Vector2(20, 30);
        // Without limits the place may be anywhere within the radius.
        Assert.All(Places(), place => Assert.InRange(place.DistanceTo(caster.Position), 0, 50));
        (Hero.limitBottomLeftRange, Hero.limitTopRightRange) = (new(10, 20), new(22, 32));
        // From the lower left corner the way through the fence ends at its right or top edge, so
        // each place must be pulled back to x = 22 or y = 32.
        caster.Position = Hero.limitBottomLeftRange;
        Assert.All(
            Places(),
            place => Assert.True(Fence.Area!.Value.Contains(place) && (place.X == 22 || place.Y == 32))
        );

        // The places are random, so thirty are drawn for each check.
        Vector2[] Places() =>
            [.. Enumerable.Range(0, 30).Select(_ => EnemyBossSkills.RandomInFenceByRadius(caster, 50))];
    }

    [Theory, InlineData(1320033), InlineData(1320051), InlineData(1320059)]
    public void ASkillWithoutSpeedEndsAndLeavesItsCasterWalking(int id)
    {
        // A skill that waits for a distance to be covered would never end at speed 0, so each must
        // have another way to finish.
        foreach (var row in Catalogue.EnemySkillDict.Values)
            row.speed = 0;
        var caster = Rooted(1220000, distance: 8);
        // For this skill the caster's own speed is taken away as well, so that it cannot supply
        // the missing one.
        if (id == 1320033)
            caster.maxMoveSpeed = caster.baseMaxMoveSpeed = 0;
        Catalogue.EnemySkillDict[id].Apply(caster, Hero.Node);
        RunFor(40);
        // Six more seconds are watched to show that nothing is still firing after the forty.
        Assert.Empty(Watch(caster, 6).Shots);
        Assert.Equal([caster.Node.Name], Litter);
        Assert.Equal(caster.baseMaxMoveSpeed, caster.maxMoveSpeed);
    }

    /// <summary>A beam, an aura and a light.</summary>
    [Theory, InlineData(1320078), InlineData(1320079), InlineData(1320084)]
    public void ABossStandsForItsSkillWhateverSlowsItAndWalksOnAfterwards(int id)
    {
        var boss = SpawnEnemy(Field + new Vector2(9, 0), 1230000, Sturdy, Damage);
        (boss.is_silent, boss.targetPlayer) = (true, true);
        RunFor(1);
        SkillEnemySummon.Instance.ActiveSkill(Catalogue.EnemySkillDict[id], boss, Hero.Node);
        RunFrames(3);
        // Taken three frames into the skill, when the boss should already be standing.
        var place = boss.Position;
        // This slow runs out while the skill is still going on, and neither its start nor its end
        // may set the boss walking.
        SlowSystem.SharedInstance.ApplyImpact(boss, 0.2f, 0.5f);
        BurialSystem.SharedInstance.ApplyImpact(boss, 1);
        RunFor(1.2f);
        // This one outlasts the skill, so the boss must walk on at half speed rather than at its
        // full speed.
        SlowSystem.SharedInstance.ApplyImpact(boss, 0.5f, 30);
        RunFor(0.5f);
        Assert.Equal(place, boss.Position);

        RunFor(4);
        Assert.NotEqual(place, boss.Position);
        Assert.Equal(boss.SlowedSpeed(0.5f), boss.agent!.Speed);
    }

    [Fact]
    public void TheSweepingBeamHurtsAsOftenAtAnyFrameRate()
    {
        var caster = Rooted(1220000, distance: 8);
        // At a quarter of the time scale the same sweep is spread over four times as many frames,
        // and damage counted per frame would be about four times as high.
        Assert.Equal(Sweep(1), Sweep(0.25f), 4f);
        // Guards against two sweeps that agree because both missed.
        Assert.True(HeroDamage > 0);

        float Sweep(float timeScale)
        {
            var before = HeroDamage;
            Clock.Scale = timeScale;
            Catalogue.EnemySkillDict[1320075].Apply(caster, Hero.Node);
            RunFor(4 / timeScale);
            return HeroDamage - before;
        }
    }

    [Fact]
    public void ABossRewardIsScatteredAndCountedButNotInATrial()
    {
        var stage = SelectedMap.Stage;
        (stage.dropDesign, stage.dropDesignBonus, stage.dropEquipment1, stage.dropEquipment2) = (2, 1, 1, 0);
        foreach (var mode in (PlayMode[])[PlayMode.Trials, PlayMode.Normal])
        {
            GameDataManager.Instance.playMode = mode;
            AIPooling.SharedInstance.RewardKillBoss(Hero.Node);
        }
        var map = MapInitializer.instance;
        // The trial adds nothing: the normal kill alone gives 2 + 1 designs and 1 + 0 pieces of
        // equipment, which makes four pickups.
        Assert.Equal((3, 1, 4), (map.numberDesignDrop, map.numberEquipmentDrop, Scene.FindAll<RewardPickup>().Count));
    }
}
