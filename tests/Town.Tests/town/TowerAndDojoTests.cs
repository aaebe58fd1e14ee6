/*
 * Checks how towers and dojos are chosen, previewed, upgraded and switched, and how crews fight,
 * fall, return and go home. Tests of the menu go through the steps of a visit: stepping onto a
 * plot, the menu's SelectedCallback for a preview, its ConfirmCallback for the purchase, and
 * stepping off. The others set a kind and level directly with LoadData or BuildPlot. Fights start
 * with StartNight, and the hero's gun or the keep's weapon is frozen where its damage could be
 * mistaken for that of the building under test.
 */
namespace Duskmere.Game.Tests;

/// <summary>Choosing, previewing and switching kinds, and what keeps a squad alive.</summary>
public class TowerAndDojoTests : TownTest
{
    [Fact]
    public void APreviewLeavesTheTowerAsItWas()
    {
        StartTown();
        var tower = Plot<BuildingTower>();
        Choose(tower, BuildingSkillId.ArrowTower);
        // Read before the visit, these values are what the tower must show again afterwards.
        var (rows, stats, visual) = (tower.buildingData, tower.buildingStats, tower.CurrentTower);
        var (health, reach) = (tower.health.maxHP, tower.skillAttackingSummon!.attackRange);

        StepOnto(tower);
        // Selecting without the ConfirmCallback that Choose also invokes makes this a mere
        // preview.
        Menu.SelectedCallback!(Kind(BuildingSkillId.NuclearTower));
        Assert.IsType<NuclearTower>(tower.CurrentTower);
        // As when the trader sells a card meanwhile.
        Town.Refresh();
        // Leaving the pad unconfirmed is what has to undo the preview.
        StepOff();
        RunFor(1);

        Assert.Equal((rows, stats, visual), (tower.buildingData, tower.buildingStats, tower.CurrentTower));
        Assert.Equal((health, reach), (tower.health.maxHP, tower.skillAttackingSummon!.attackRange));
        Assert.True(tower.skillAttackingSummon!.Node.IsActive);
        Assert.False(tower.attackRangeObject.IsActive);
    }

    /// <summary>Also with a switch, which keeps the level.</summary>
    [Theory]
    [InlineData(BuildingSkillId.ArrowTower, BuildingSkillId.ArrowTower)]
    [InlineData(BuildingSkillId.ArrowTower, BuildingSkillId.NuclearTower)]
    [InlineData(BuildingSkillId.MacheteDojo, BuildingSkillId.MacheteDojo)]
    [InlineData(BuildingSkillId.MacheteDojo, BuildingSkillId.CrossbowDojo)]
    public void APreviewShowsTheReachAndTheSquadThatTheChoiceBrings(int built, int chosen)
    {
        StartTown(itemLevel: 40);
        EquippedBuilding plot = built == BuildingSkillId.ArrowTower ? Plot<BuildingTower>() : Plot<BuildingDojo>();
        // The first pass fills the empty plot, the second raises the same kind, and the third
        // either raises it again or switches to the other kind.
        foreach (var kind in (int[])[built, built, chosen])
        {
            StepOnto(plot);
            Menu.SelectedCallback!(Kind(kind));
            // Has to be read between selecting and confirming, while the preview stands. A dojo
            // shows its choice as a temporary squad, a tower as the X scale of its range marker,
            // which must equal the later attack range.
            var shown = plot is BuildingDojo { tempCrewList.Count: var squad }
                ? squad
                : ((BuildingTower)plot).attackRangeObject.LocalScale.X;
            Choose(plot, kind);
            Assert.Equal(
                plot is BuildingDojo { crewList.Count: var fighters }
                    ? fighters
                    : ((BuildingTower)plot).skillAttackingSummon!.attackRange,
                shown
            );
        }
    }

    [Fact]
    public void HoweverLargeASquadIsEachFighterHasRoom()
    {
        for (var count = 2; count <= 24; count++)
        {
            var places = Enumerable
                .Range(0, count)
                .Select(man => BuildingDojoUtils.FormationOffset(man, count))
                .ToList();
            // Each fighter is compared only with those before him, so a pair is measured once and
            // the first has nobody to compare with. A squad of 24 gives 24 * 23 / 2 = 276 pairs.
            Assert.All(
                places,
                (place, man) => Assert.All(places[..man], other => Assert.InRange(place.DistanceTo(other), 1.5f, 20))
            );
        }
    }

    [Fact]
    public void ALargeSquadComesFromBeforeItsDojo()
    {
        StartTown();
        // Set before LoadData, which makes the crew, so that the extra fighters are in it.
        Battle.addCrewPerTower = 16;
        var dojo = AddPlot("dojo", Field);
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        // No frame has run since LoadData, so these are the places where the fighters appear and
        // not where they have walked to. Before the dojo means a smaller Y.
        Assert.All(((BuildingDojo)dojo).crewList, man => Assert.InRange(dojo.Position.Y - man.Position.Y, 1.5f, 7));
    }

    [Theory]
    [InlineData(GunId.Machete, BuildingSkillId.MacheteDojo)]
    [InlineData(GunId.Crossbow, BuildingSkillId.CrossbowDojo)]
    public void WhatACrewDealsIsNotCountedForTheHerosGunOfItsKind(int gun, int crew)
    {
        // Has to precede StartTown, because the edit reaches only players created after it.
        Server.EditNewPlayers(player => Wear(player, gun, Rarity.Normal));
        StartTown();
        Choose(Plot<BuildingDojo>(), crew);
        StartNight();
        var enemy = Dummy(Plot<BuildingDojo>().Position + new Vector2(2, 2));
        // With the hero's gun frozen, the dummy's loss is not his, and the total kept under his
        // gun's id must stay at zero.
        Hero.gun.freezeGun = true;
        RunUntil(() => Lost(enemy) > 0, 10);
        Assert.Equal(0, SkillGenerator.Instance.totalSkillDamages[gun]);

        enemy.Node.Hide();
        // The counterpart: without the crew and with the gun thawed, the same total has to grow.
        // This shows that the zero above did not come from a counter that never moves.
        Plot<BuildingDojo>().DemolitionOnBuildingType();
        enemy = Dummy(Hero.Position + new Vector2(2, 0));
        Hero.gun.freezeGun = false;
        RunUntil(() => Lost(enemy) > 0, 10);
        Assert.True(SkillGenerator.Instance.totalSkillDamages[gun] > 0);
    }

    [Fact]
    public void ACrewBesideTheMainBaseComesToItsHelpOnTheFarSide()
    {
        StartTown();
        // Otherwise the keep itself could deal the damage that the test waits for.
        Level.mainBuilding.skillAttackingSummon!.freezeTower = true;
        var dojo = Plot<BuildingDojo>();
        Choose(dojo, BuildingSkillId.MacheteDojo);
        StartNight();
        var keep = Level.mainBuilding.Position;
        // The sign puts the attacker on the side away from the dojo. With the keep at X 0 and the
        // dojo at X 10 it is -1, so the attacker stands at X -6.5.
        var attacker = Dummy(keep + new Vector2(MathF.Sign(keep.X - dojo.Position.X) * 6.5f, 0));
        RunUntil(() => Lost(attacker) > 0, 20);
    }

    [Fact]
    public void ASwitchKeepsTheLevelAndTheHeavenTalentAndLeavesNothingOfTheOldKind()
    {
        StartTown(itemLevel: 20);
        // A known start, so that the 1.2 expected at the end shows what two purchases and two
        // switches have made of it.
        Battle.percentHeavenTalent = 1;
        var tower = Plot<BuildingTower>();
        Choose(tower, BuildingSkillId.SpikeTower, times: 2);
        // Counting starts after the two paid levels, so only the switches below could post a
        // level-up, and none may.
        var upgrades = Count(Notifications.BuildingLevelUp);

        Choose(tower, BuildingSkillId.NanoShieldTower);
        Assert.True(BuildingConfigs.ShareInstance.nano_health._max_nano_hp > 0);
        Choose(tower, BuildingSkillId.SpikeTower);
        // Loads the kind's data once more on top of the switch; the runes checked below must still
        // be there just once.
        BuildingConfigs.ShareInstance.ReloadMetaData(BuildingUtils.SettingOf(BuildingSkillId.SpikeTower)!.equipedData);

        Assert.Equal((2, 0), (tower.current_buildding_level, upgrades()));
        Assert.Equal(1.2f, Battle.percentHeavenTalent, 0.001f);
        // The exact list fails on a missing rune, a doubled one or one left over from the shield
        // tower.
        Assert.Equal(
            ["PF_BuildingSkill_3100004_1", "PF_BuildingSkill_3100004_2"],
            tower.Node.GetAllInChildren<BuildingRune>(true).Select(rune => rune.runeName)
        );
        Assert.IsType<SpikeAttackSummon>(Assert.Single(tower.Node.GetAllInChildren<Summon>(true)));
        StartNight();
        // The shield's capacity, which was above zero while the tower was a shield tower, must be
        // gone by nightfall.
        Assert.Equal(0, BuildingConfigs.ShareInstance.nano_health._max_nano_hp);
    }

    [Fact]
    public void ARegeneratingTowerGoesOnMendingAfterItFell()
    {
        StartTown(itemLevel: 20);
        var tower = BuildPlot<BuildingTower>(1, BuildingSkillId.SpikeTower);
        StartNight();
        tower.health.AutoKill();
        Dawn();
        // After its fall and the dawn the tower is put at 1 HP, and eight seconds of daylight must
        // add nothing.
        tower.health.HP = 1;
        RunFor(8);
        Assert.Equal(1, tower.health.HP);

        StartNight();
        RunFor(8);
        // Eight seconds of night bring two rounds of mending, each 4 percent of maxHP cut to a
        // whole number. With a maxHP of 1010 that is 40 a round, so 1 + 2 * 40 = 81.
        Assert.Equal(1 + 2 * (int)(tower.health.maxHP * 0.04f), tower.health.HP);
    }

    [Fact]
    public void ALuckyTowerRisesAgainAndIsUntouchableForAWhile()
    {
        StartTown();
        var tower = BuildPlot<BuildingTower>();
        var body = tower.Node.Require<BuildingCollider>();
        // A rate of 1 makes the revival certain, so the test does not hang on a dice roll.
        Battle.buildingReviveRate = 1;
        StartNight();

        tower.health.AutoKill();
        RunFor(0.3f);
        Assert.True(tower.IsActive && body.isInvincible && tower.skillAttackingSummon!.Node.IsActive);
        // The protection has to last beyond 0.3 seconds and be over by 7.3. The collider must then
        // be enabled, or the tower would stay out of reach.
        RunFor(7);
        Assert.False(body.isInvincible);
        Assert.True(tower.Node.Require<Collider>().Enabled);
    }

    [Theory]
    [InlineData(5, true, new[] { BuildingSkillId.ArrowTower })]
    [InlineData(20, true, new[] { BuildingSkillId.ArrowTower, BuildingSkillId.RocketTower })]
    [InlineData(6, false, new[] { BuildingSkillId.CrossbowDojo, BuildingSkillId.HealingDroneDojo })]
    [InlineData(7, false, new[] { BuildingSkillId.CrossbowDojo, BuildingSkillId.HealingDroneDojo })]
    [InlineData(10, false, new[] { BuildingSkillId.CrossbowDojo })]
    public void TheTutorialsOffersMakeDoWithTwoItems(int lesson, bool isTower, int[] offered)
    {
        StartTown();
        var kinds = isTower ? BuildingConfigs.ShareInstance.tower_skills : BuildingConfigs.ShareInstance.dojo_skills;
        // Shortens the shared list in place to its first two kinds, so the offers have to be made
        // from these. It needs at least two entries, since a negative count throws.
        kinds.RemoveRange(2, kinds.Count - 2);
        PlayerDataPrefabs.NumberTutBattle = lesson;

        var offers = isTower ? Plot<BuildingTower>().Offers : Plot<BuildingDojo>().Offers;

        Assert.Equal(offered, offers.Select(offer => offer.id));
    }

    [Fact]
    public void AfterTheLessonsAnEmptyDojosMenuOpensOnSwordsmenWhateverTheLoadout()
    {
        StartTown();
        PlayerDataPrefabs.NumberTutBattle = 20;
        var kinds = BuildingConfigs.ShareInstance.dojo_skills;
        // Moves the swordsmen's kind to the end of the list, so that the menu cannot open on it
        // merely because it comes first.
        kinds.RemoveAll(kind => kind.id == BuildingSkillId.MacheteDojo);
        kinds.Add(Kind(BuildingSkillId.MacheteDojo));
        Hero.playerWood.GainWood(1000);
        var dojo = Plot<BuildingDojo>();
        StepOnto(dojo);
        RunFor(0.6f);
        PushKey(Key.Enter);
        RunFor(0.1f);
        Assert.Equal(BuildingSkillId.MacheteDojo, dojo.currentSkill!.id);
    }

    [Fact]
    public void ATowerCanBeUpgradedThoughTheTutorialDoesNotOfferItsKindYet()
    {
        StartTown();
        PlayerDataPrefabs.NumberTutBattle = 25;
        var tower = Plot<BuildingTower>();
        // Looked up after the lesson is set, because the offers depend on it. The kind is then
        // loaded directly at level 1, as the menu would not offer it.
        var late = BuildingConfigs.ShareInstance.tower_skills.Find(kind => !tower.Offers.Contains(kind))!;
        tower.LoadData(1, late.id);
        Hero.playerWood.GainWood(1000);
        StepOnto(tower);
        Tap("btn_price");
        Assert.Equal((2, late.id), (tower.current_buildding_level, tower.currentSkill!.id));
    }

    [Fact]
    public void ASquadKeepsItsLevelWhenTheMenuIsClosed()
    {
        StartTown();
        var dojo = BuildPlot<BuildingDojo>(3);

        StepOnto(dojo);
        Menu.SelectedCallback!(Kind(BuildingSkillId.CrossbowDojo));
        // The preview's crew takes the place of the real one in the shared list, which is why
        // closing the menu has to put the old squad back.
        Assert.All(AIController.SharedInstance.listCrews, crew => Assert.IsType<CrossbowCrew>(crew));
        StepOff();

        Assert.Equal([3, 3, 3, 3, 3], dojo.crewList.Select(crew => crew.gun.weaponLevel));
        // Also fails if a previewed fighter stays registered or a real one is listed twice.
        Assert.Equal(dojo.crewList, AIController.SharedInstance.listCrews);
    }

    [Fact]
    public void FallenCrewsReturnOneAfterAnotherAndCured()
    {
        StartTown();
        var dojo = BuildPlot<BuildingDojo>();
        var (first, second, wait) = (dojo.crewList[0], dojo.crewList[1], dojo.CurrentData.crewRespawnTime);
        // Noted before the slowdown, as the speed that the fighter must have again on his return.
        var speed = first.agent.Speed;
        StartNight();
        first.ActiveCrewMoveSlow(0.5f, 60, false);
        first.ApplyIncreaseReciveDamage(1, 60, false);

        first.health.AutoKill();
        second.health.AutoKill();
        // Built while two fighters are down, to show that a new dojo does not take them over for
        // its own squad.
        var other = BuildPlot<BuildingDojo>();
        Assert.Empty(other.crewList.Intersect(dojo.crewList));

        RunFor(wait + 0.1f);
        // The waits follow one another: with a wait of 10 seconds the first is back at 10 and the
        // second only at 20, though both fell together.
        Assert.Equal((true, false), (first.IsActive, second.IsActive));
        // A hit of -10 that comes back as -10 shows that the raised damage did not survive his
        // death.
        Assert.Equal((speed, -10), (first.agent.Speed, first.ModifyReciveDamage(-10)));
        RunFor(wait);
        Assert.True(second.IsActive);
    }

    [Fact]
    public void ABotThatReturnsAtOnceDoesNotWaitBehindTheOthers()
    {
        StartTown();
        var dojo = BuildPlot<BuildingDojo>(level: 3, BuildingSkillId.ExplosiveDojo);
        StartNight();
        var (first, second) = (dojo.crewList[0], dojo.crewList[1]);
        first.health.AutoKill();
        // Raised between the two deaths, so the first bot has already begun its ordinary wait and
        // only the second is sure to return at once.
        Town.Bonus.EXPLOSIVE_CREW_Spawn_Percent = 1;
        second.health.AutoKill();
        RunFor(0.2f);
        Assert.Equal((false, true), (first.IsActive, second.IsActive));
    }

    [Fact]
    public void ABombBotDoesNotFollowAFallenTargetsUnitToItsNextLife()
    {
        StartTown();
        var dojo = (BuildingDojo)AddPlot("dojo", Field);
        dojo.LoadData(1, BuildingSkillId.ExplosiveDojo);
        StartNight();
        var (target, bot) = (Dummy(Field + new Vector2(-8, -3)), dojo.crewList[0]);
        // The bot switches its physics off when it is committed to its target; only from then on
        // does the test move the target.
        RunUntil(() => !bot.enablePhysic, 15);

        target.Node.Hide();
        // The same unit appears again 40 units off. A bot that still followed it would end far
        // outside the 12 units allowed below.
        target.Position = Field + new Vector2(40, 0);
        target.Node.Show();
        RunUntil(() => !bot.IsActive, 5);

        Assert.InRange(bot.Position.DistanceTo(Field), 0, 12);
        Assert.Equal(0, Lost(target));
    }

    [Fact]
    public void ACrewChasesWithinItsLeashAndThenGoesHome()
    {
        StartTown();
        var dojo = (BuildingDojo)AddPlot("dojo", Field);
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        StartNight();
        var (intruder, passerBy) = (Dummy(Field + new Vector2(-8, -3), hp: 60), Dummy(Field + new Vector2(24, 0)));

        RunUntil(() => intruder.enemyHealth.isDead, 15);
        // Time to walk back after the kill. The passer-by, 24 units from the dojo, must not have
        // tempted anyone in the meantime.
        RunFor(6);

        Assert.Equal(0, Lost(passerBy));
        Assert.All(dojo.crewList, crew => Assert.InRange(crew.Position.DistanceTo(crew.end_spawn_position), 0, 1.5f));
    }

    [Fact]
    public void WhoeverLivesToSeeTheDawnWalksHomeHealed()
    {
        StartTown();
        var dojo = (BuildingDojo)AddPlot("dojo", Field);
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        StartNight();
        var crew = dojo.crewList[0];
        crew.Position = Field + new Vector2(-8, -6);
        crew.health.HP = 1;
        // Wraps the frame step to record the crew's longest move within one frame. A jump home
        // would show as about 10 units, as he starts that far from the dojo.
        var (longest, last, frame) = (0f, crew.Position, RunFrame);
        RunFrame = () =>
        {
            frame();
            (longest, last) = (MathF.Max(longest, crew.Position.DistanceTo(last)), crew.Position);
        };
        SkipToDawn();
        RunFor(4);
        // The upper bound rules out a jump, the lower one a crew that never moved.
        Assert.InRange(longest, 0.01f, 1);
        Assert.InRange(crew.Position.DistanceTo(crew.end_spawn_position), 0, 1);
        Assert.Equal(crew.health.maxHP, crew.health.HP);
    }

    [Fact]
    public void TwoDronesShareTwoPatients()
    {
        StartTown();
        AddPlot("dojo", Field).LoadData(2, BuildingSkillId.HealingDroneDojo);
        BuildingBase[] patients =
        [
            AddPlot("tower", Field + new Vector2(15, 0)),
            AddPlot("tower", Field + new Vector2(0, -13)),
        ];
        foreach (var tower in patients)
        {
            tower.LoadData(3, BuildingSkillId.ArrowTower);
            tower.health.HP = 1;
        }

        StartNight();
        RunFor(7);

        // Both must have gained something without being full. If both drones tended one tower, the
        // other would still be at 1.
        Assert.All(patients, tower => Assert.InRange(tower.health.HP, 2, tower.health.maxHP - 1));
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void AFallenSpikeTowerBlowsUpFromItsFirstPerkOn(int itemLevel, bool blowsUp)
    {
        StartTown(itemLevel);
        var tower = AddPlot("tower", Field);
        tower.LoadData(3, BuildingSkillId.SpikeTower);
        StartNight();
        var enemy = Dummy(Field + new Vector2(0, 8));
        // Two frames let the fight settle but are too short for the tower's own attacks to hurt
        // the enemy, as the case without a blast confirms.
        RunFrames(2);

        tower.health.AutoKill();

        // Read without another frame, so the blast has to strike within the call that kills the
        // tower.
        Assert.Equal(blowsUp, Lost(enemy) > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFallenShinobiBlowsUpIfItsBlastHasARecord(bool hasRecord)
    {
        StartTown();
        // Removed before the dojo is built, so the whole life of the squad runs without the
        // record. The fall must then pass without a blast and without an error.
        if (!hasRecord)
            GameDataManager.buildingSkill.activeSkillsDict.Remove(BuildingSkillId.ShinobiBlast);
        var dojo = BuildPlot<BuildingDojo>(3, BuildingSkillId.ShinobiDojo);
        StartNight();
        dojo.crewList.ForEach(crew => crew.skillAttackingSummon!.freezeTower = true);
        // Moves the first fighter to the field and puts the dummy on the same spot, well inside
        // any blast.
        var enemy = Dummy(dojo.crewList[0].Position = Field);

        dojo.crewList[0].health.AutoKill();
        RunFor(0.9f);
        Assert.Equal(0, Lost(enemy));
        // The blast is delayed: nothing at 0.9 seconds after the death, damage by 1.1.
        RunFor(0.2f);
        Assert.Equal(hasRecord, Lost(enemy) > 0);
    }

    [Fact]
    public void ATowerIsSilentInAllItsWeaponsUntilTheLastBossHasLeftIt()
    {
        const int JamTower = 1320080;
        // A ray and a surge both come within this time.
        const float Volleys = 8;
        StartTown();
        var tower = BuildPlot<BuildingTower>(skillId: BuildingSkillId.DeathRayTower);
        tower.health.maxHP = 100_000;
        Level.mainBuilding.skillAttackingSummon!.freezeTower = Hero.gun.freezeGun = true;
        StartNight();
        var skill = GameDataManager.enemy.EnemySkillDict[JamTower];
        // 24 seconds outlast the 17 during which a boss is alive, so the skill is not cast a
        // second time and the silence under test comes from one cast each.
        skill.cooldown = 3 * Volleys;
        var bosses = new[] { Boss(), Boss() };
        RunFor(1);
        var enemy = SpawnDummy(tower.Position + new Vector2(-2, 0));
        AssertStruck(false);
        // One boss is still alive, so his hold on the tower must outlast the other's death.
        bosses[0].enemyHealth.AutoKill(null);
        AssertStruck(false);
        bosses[1].enemyHealth.AutoKill(null);
        AssertStruck(true);

        AIComponent Boss()
        {
            var boss = SpawnEnemy(
                Field,
                GameDataManager.enemy.listBoss.First(kind => kind.skills.Contains(JamTower)).id
            );
            // Keeps the boss from casting by himself; the skill is then triggered by hand.
            boss.is_silent = true;
            SkillEnemySummon.Instance.ActiveSkill(skill, boss, Hero.Node);
            return boss;
        }

        // The loss adds up from the dummy's arrival, so checks for no damage have to come before
        // the one that expects it. A stun can pass between two checks, so it is sampled every 0.1
        // seconds and remembered.
        void AssertStruck(bool struck)
        {
            var stunned = false;
            for (var time = 0f; time < Volleys; time += 0.1f)
            {
                RunFor(0.1f);
                stunned |= enemy.isStun;
            }
            Assert.Equal((struck, struck), (Lost(enemy) > 0, stunned));
        }
    }

    [Fact]
    public void AnArrowTowerSoundsOnlyWhenItShoots()
    {
        StartTown();
        var tower = AddPlot("tower", Field);
        tower.LoadData(1, BuildingSkillId.ArrowTower);
        var twang = ((BuildingTower)tower).skillAttackingSummon!.soundName;
        StartNight();
        // What is out of his sight is hardly heard.
        (Hero.Position, Hero.gun.freezeGun) = (Field + new Vector2(0, -8), true);
        // The wait ends at the first sound or after three seconds; the assertion below tells which
        // of the two it was.
        var quietUntil = Clock.Time + 3;
        RunUntil(() => IsHeard() || Clock.Time > quietUntil);
        Assert.False(IsHeard());

        Dummy(Field + new Vector2(4, 0));
        RunUntil(IsHeard, 3);

        bool IsHeard() => AudioManager.Instance.GetAudioSource(twang) is not null;
    }
}
