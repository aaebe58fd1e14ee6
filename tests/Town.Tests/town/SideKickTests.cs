/*
 * Runs the hero's companions through following, fighting, healing, dying and returning. Most tests
 * begin with NightWith, which gives the player the companions, starts a night in an empty town and
 * leads the team to the open field; those that need buildings call OwnSideKicks themselves before
 * they start the town. Team lists the companions in the order of the ids given, so an index stands
 * for a known one. Park pins a companion to a spot, while Dummy and Lost supply a target and the
 * damage it has taken.
 */
using static kwb.SideKickId;

namespace Duskmere.Game.Tests;

public class SideKickTests : TownTest
{
    private static List<SideKickController> Team => SideKickManager.Instance.listSideKick;

    [Theory]
    [InlineData(WoodKeeper)]
    [InlineData(Doggo)]
    [InlineData(Veteran)]
    [InlineData(CheerLeader)]
    [InlineData(Engineer)]
    [InlineData(HealingDrone)]
    [InlineData(Lady)]
    [InlineData(Priest)]
    public void EachFollowsWorksDiesAndReturns(int id)
    {
        NightWith(1, id);
        var unit = Assert.Single(Team);
        // Tests that the companion has kept up with the hero on the way to the field.
        Assert.InRange(unit.Position.DistanceTo(Hero.Position), 0, 3.1f);
        // As its page says.
        Assert.Equal(OwnedSideKicks.AttackOf(id, 1), unit.Power, 0.01f);
        AssertItWorks(unit);

        // A companion can be invincible for a while, and the blow below would then do nothing.
        RunUntil(() => !unit.health.isInvincible.value);
        unit.health.Hurt(-1e6f);
        // Looks half a second before the return is due and, after one more second, half a second
        // past it. With a respawn time of 10 that is at 9.5 and 10.5.
        RunFor(unit.respawnTime - 0.5f);
        Assert.Equal((false, true, false), (unit.IsActive, unit.deathStage.IsActive, unit.normalStage.IsActive));
        RunFor(1);
        AssertIsBack(unit);
        AssertItWorks(unit);
    }

    [Fact]
    public void TheyComeHomeThroughAGateThatClosedBehindTheHero()
    {
        NightWith(1, WoodKeeper, Doggo);
        var gateAt = new Vector2(0, 19);
        AddWall(gateAt, halfWidth: 34).LoadData(1, BuildingSkillId.Wall);
        // Team and hero stand 16 apart with the wall between them, to the left of its middle, so
        // they have to find a way through.
        Team.ForEach(unit => unit.Position = gateAt + new Vector2(-9, 8));
        Hero.Position = gateAt + new Vector2(-9, -8);
        RunUntil(() => Team.TrueForAll(unit => unit.Position.DistanceTo(Hero.Position) < 4), 15);
    }

    [Fact]
    public void TheAxemanGoesRoundTheHeroForAnEnemyAndFacesWhomHeStrikes()
    {
        NightWith(1, WoodKeeper);
        var unit = Team[0];
        // Places the enemy beyond the hero, at twice the companion's distance and one unit up.
        // With the axeman 2 to the right of the hero, the enemy stands 4 to the left.
        var enemy = Dummy(Hero.Position - (unit.Position - Hero.Position) * 2 + Vector2.UnitY);
        RunUntil(() => Lost(enemy) > 0, 6);
        // A negative X scale mirrors the figure, so it must be mirrored exactly when the enemy is
        // on the left.
        Assert.Equal(enemy.Position.X < unit.Position.X, unit.figure.Node.LocalScale.X < 0);
        Assert.InRange(unit.Position.DistanceTo(Hero.Position), 0, 3);
    }

    [Fact]
    public void TheyWalkOnAsLongAsTheHeroWalksAndStandAroundHimWhenHeStands()
    {
        NightWith(1, Veteran, Doggo, Lady);
        var unit = Team[0];
        var strides = new List<(float, string?)>();
        for (var frame = 0; frame < 120; frame++)
        {
            var before = unit.Position;
            Hero.Position -= new Vector2(0.1f, 0);
            RunFrames();
            strides.Add((unit.Position.DistanceTo(before), unit.animator.State));
        }
        // The first 60 frames are left out as time to get going. After that each step must match
        // the hero's 0.1 per frame, and the walking animation must not break off.
        Assert.All(
            strides[60..],
            stride => Assert.Equal((0.1f, ANIM_FIELD.move), (MathF.Round(stride.Item1, 2), stride.Item2))
        );
        RunFor(0.5f);
        Assert.Equal(ANIM_FIELD.Idle, unit.animator.State);
        Assert.All(Team, kick => Assert.InRange(kick.Position.DistanceTo(Hero.Position + kick.offset), 0, 0.2f));
    }

    [Fact]
    public void AnEarlyReturnRestoresTheLookAndCancelsTheRespawn()
    {
        NightWith(1, Doggo);
        var dog = Team[0];
        dog.Node.Hide();
        dog.Node.Show();
        dog.health.AutoKill();
        // The end of the wave brings the dog back before its respawn time has run out.
        this.PostNotification(Notifications.EndWave);
        AssertIsBack(dog);

        // Health below the maximum works as a marker: a respawn still pending would fill it up
        // again.
        dog.health.HP = 5;
        RunFor(dog.respawnTime + 1);
        Assert.Equal(5, dog.health.HP);
    }

    [Fact]
    public void PassivesComeOnceFromOwnLevelsAndFromTheWholeCollection()
    {
        NightWith(45, WoodKeeper, Doggo, Veteran, Lady);
        // The passives are loaded again on purpose; the sums below hold only if repeated loading
        // does not add them twice.
        SideKickManager.Instance.LoadPassiveAllSideKick();
        SideKickManager.Instance.LoadAllPassive();

        Assert.Equal(GunId.Woodkeeper + 2, Team[0].gun!.gunData.id);
        // The three fighters' level 40 adds 2, 2 and 3 to all attacks; the lady's, from the bench, 3 to all health.
        Assert.All(Team, unit => Assert.Equal(7, unit.percentDamageIncrease));
        // The 33 per cent includes the lady's 3, though she is the fourth owned and not in the
        // team of three.
        Assert.Equal(SidekickDataStat.ShareInstance.Find(Doggo, 45)!.HP * 1.33f, Team[1].health.HP, 0.01f);
        Assert.InRange(Team[0].offset.DistanceTo(Team[1].offset), 5, 5.3f);
        Assert.InRange(Team[1].offset.DistanceTo(Team[2].offset), 5, 5.3f);
    }

    [Fact]
    public void ACheerIsTakenBackFromThoseWhoHadIt()
    {
        NightWith(1, CheerLeader, Doggo, Veteran);
        var (cheer, leaves, comes) = ((SideKickCheerLeader)Team[0], Team[1], Team[2]);
        // Waits for a pause between cheers, so that the values noted next are free of the bonus.
        RunUntil(() => !cheer.areaBuffer.IsActive);
        var before = (leaves.abilityValue, comes.abilityValue);
        Park(comes, Field + new Vector2(20, 0));
        RunUntil(() => cheer.areaBuffer.IsActive, 20);
        RunFor(1.5f);
        Assert.Equal(before.Item1 * 1.2f, leaves.abilityValue, 0.01f);

        // The two change places while the cheer is on. The one who leaves must move first, since
        // he takes the other's position before it changes.
        Park(leaves, comes.Position);
        Park(comes, cheer.Position);
        RunUntil(() => !cheer.areaBuffer.IsActive);
        // Whoever got the bonus must lose it wherever he stands now, and the latecomer must not
        // have a bonus taken off that he never had.
        Assert.Equal(before, (leaves.abilityValue, comes.abilityValue));
    }

    [Fact]
    public void ThePriestKeepsOneRhythmWhateverHerPassivesAndRaisesTheFallen()
    {
        NightWith(120, Priest, Doggo);
        var priest = (SideKickPriest)Team[0];
        RunUntil(() => priest.healArea.IsActive, 20);
        Assert.True(priest.health.isInvincible.value);
        RunUntil(() => !priest.healArea.IsActive);
        var restedFrom = Clock.Time;
        Assert.False(priest.health.isInvincible.value);

        // With 99 seconds to wait for his own return, the dog can only be back in time through the
        // priest.
        Team[1].respawnTime = 99;
        Team[1].health.AutoKill();
        RunUntil(() => priest.healArea.IsActive, 20);
        // The rest is measured from the end of one healing to the start of the next, and must come
        // to one second less than her cooldown, give or take half a second.
        Assert.Equal(priest.coolDown - 1, Clock.Time - restedFrom, 0.5f);
        AssertIsBack(Team[1]);
    }

    [Fact]
    public void TheVeteranCountsOnlyTheCrewsThatAreNearNow()
    {
        OwnSideKicks(20, Veteran);
        StartTown();
        BuildPlot<BuildingDojo>(1, BuildingSkillId.MacheteDojo);
        // Gives the dojo time to send out its crews.
        RunFor(6);
        var (veteran, crews) = (Team[0], AIController.SharedInstance.listCrews);
        Assert.NotEmpty(crews);
        Park(veteran, crews[0].Position);
        // Ten per cent for each crew nearby: three crews would make 30.
        Assert.Equal(10 * crews.Count, veteran.percentDamageIncrease);

        SideKickManager.Instance.BoostAllSideKickAtkBase(15);
        // Out of the crews' reach their share has to go, while the 15 from the boost stays.
        Park(veteran, crews[0].Position + new Vector2(0, 40));
        Assert.Equal(15, veteran.percentDamageIncrease);
    }

    [Theory, InlineData(1, 2), InlineData(60, 4)]
    public void TheEngineersWrenchesBounceFromEnemyToEnemy(int level, int victims)
    {
        NightWith(level, Engineer);
        // Six enemies stand half a unit apart, more than a wrench can visit, so the number of
        // bounces sets the limit and not the size of the crowd.
        var crowd = Enumerable.Range(0, 6).Select(i => Dummy(Team[0].Position + new Vector2(3 + i / 2f, 0))).ToList();
        RunUntil(() => crowd.Exists(enemy => Lost(enemy) > 0), 5);
        RunFor(1);
        // Total damage divided by the power of one hit gives the number of hits: 2 at level 1 and
        // 4 at level 60.
        Assert.Equal(victims, crowd.Sum(Lost) / Team[0].Power, 0.01f);
    }

    [Fact]
    public void TheEngineerRepairsOncePerVisitAndHisDroneStopsAtTheBuilding()
    {
        OwnSideKicks(1, Engineer);
        StartTown();
        var house = BuildPlot<BuildingHouse>();
        StartNight();
        var engineer = (SideKickEngineer)Team[0];
        Park(engineer, house.Position + new Vector2(0, -8));
        engineer.numberAffective3 = 900;
        house.health.HP = 10;
        RunUntil(() => house.health.HP > 10);
        // Two more seconds give a second repair the chance to show; the health may have grown by
        // one repair only.
        RunFor(2);
        Assert.Equal(10 + engineer.abilityValue, house.health.HP);
        Assert.True(Scene.Find<DroneEngineerSkill>()!.CheckDistanceValue());
    }

    [Fact]
    public void TheEngineerTurnsToTheNextBuildingWhenHisChoiceFalls()
    {
        OwnSideKicks(1, Engineer);
        StartTown();
        var (house, tower) = (BuildPlot<BuildingHouse>(), AddPlot("tower", Field));
        tower.LoadData(1, BuildingSkillId.LightningTower);
        StartNight();
        var engineer = (SideKickEngineer)Team[0];
        Park(engineer, house.Position + new Vector2(0, -8));
        house.health.HP = 10;
        // The house may fall only once he has chosen it, or the test would not show that he gives
        // up a choice already made.
        RunUntil(() => engineer.buildingBaseWasChoose == house);
        house.health.AutoKill();
        Park(engineer, tower.Position + new Vector2(0, -3));
        tower.health.HP = 10;
        RunUntil(() => tower.health.HP > 10);
    }

    [Fact]
    public void ATowerUnderTheEngineersRepairHitsHarder()
    {
        OwnSideKicks(20, Engineer);
        StartTown();
        var tower = AddPlot("tower", Field);
        tower.LoadData(1, BuildingSkillId.LightningTower);
        RunFor(6);
        StartNight();
        // The hero is kept from acting and the engineer loses his gun, so that what the enemy
        // loses comes from the tower alone.
        Hero.disableAction.Flip();
        var enemy = Dummy(tower.Position + new Vector2(3, 0));
        var engineer = (SideKickEngineer)Team[0];
        engineer.gun!.Node.Destroy();
        // Lets shots already on their way land before the first hit is measured.
        RunFor(3);
        var plain = NextHit();

        Park(engineer, tower.Position + new Vector2(0, -3));
        tower.health.HP = 10;
        RunUntil(() => engineer.buildingBaseWasChoose == tower);
        // The ability value is a percentage: at 20 a hit of 50 becomes 60.
        Assert.Equal(plain * (1 + engineer.abilityValue / 100), NextHit(), 0.1f);

        // Waits until the enemy's loss grows and returns the difference, which is one hit as long
        // as a single source does the damage.
        float NextHit()
        {
            var before = Lost(enemy);
            RunUntil(() => Lost(enemy) > before);
            return Lost(enemy) - before;
        }
    }

    [Fact]
    public void TheDroneDoesNotRaiseAPatientThatFell()
    {
        NightWith(1, HealingDrone, Doggo);
        var dog = Team[1];
        Park(dog, Team[0].Position + Vector2.UnitX);
        dog.health.HP = 1;
        // The line between drone and patient shows that healing has begun, so the dog falls in the
        // middle of it.
        RunUntil(() => Team[0].Node.GetInChildren<LineRenderer>() is not null, 20);
        dog.health.AutoKill();
        RunFor(5);
        Assert.True(dog.health.isDead);
    }

    [Fact]
    public void TheDogsBiteHealsHim()
    {
        NightWith(1, Doggo);
        var dog = Team[0];
        dog.health.HP = 10;
        Dummy(dog.Position + new Vector2(3, 0));
        RunUntil(() => dog.health.HP > 10);
        // A fifth of the bite's power comes back as health: with a power of 50 he goes from 10 to
        // 20.
        Assert.Equal(10 + dog.Power / 5, dog.health.HP, 0.01f);
    }

    private static void AssertIsBack(SideKickController unit)
    {
        Assert.Equal(unit.health.maxHP, unit.health.HP);
        Assert.Equal(
            (true, false, false),
            (unit.normalStage.IsActive, unit.deathStage.IsActive, unit.loadingBarHolder.IsActive)
        );
    }

    /// <summary>A night in which the team has walked after the hero, who holds his fire, to the open field.</summary>
    private void NightWith(int level, params int[] ids)
    {
        // The companions must be owned before the town starts, since the start brings the team in.
        OwnSideKicks(level, ids);
        StartEmptyTown();
        StartNight();
        Hero.gun.freezeGun = true;
        Hero.Position = Field;
        // Time for the team to catch up with the hero, who was set down on the field in one step.
        RunFor(10);
    }

    /// <summary>
    /// Switches the companion's own walking off before moving him, so that he stays where he is
    /// put. The short run lets effects that depend on distance notice the new place.
    /// </summary>
    private void Park(SideKickController unit, Vector2 at)
    {
        (unit.activeOnJumpad, unit.agent.Enabled, unit.Position) = (true, false, at);
        RunFor(0.1f);
    }

    private void AssertItWorks(SideKickController unit)
    {
        // A companion without a gun is judged by healing: the hero is brought down to 10 and must
        // gain at least one ability value within 20 seconds.
        if (unit.gun is null)
        {
            Hero.playerHealth.HP = 10;
            RunUntil(() => Hero.playerHealth.HP >= 10 + unit.abilityValue, 20);
            return;
        }
        // Half a unit inside the attack range, so that the companion can strike.
        var enemy = Dummy(unit.Position + new Vector2(unit.attackRange - 0.5f, 0));
        RunFor(10);
        // In shots: it hits, and not every frame.
        Assert.InRange(Lost(enemy) / unit.Power, 2, 30);
        // Removes the target, so that a second call after the companion's return starts with a
        // fresh one.
        enemy.enemyHealth.AutoKill();
    }
}
