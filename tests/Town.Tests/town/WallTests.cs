/*
 * Plays out a night at a wall with one gate, checking who can pass, what breaks and what dawn
 * restores. xUnit makes a new instance for each fact, so the constructor gives each one its own
 * started town with the wall already chosen. The facts place enemies, crews or the hero on either
 * side of the gate's Y, let simulated time run and then compare positions, health and the gate's
 * state. The town lies at smaller Y and the enemies come from larger Y.
 */
namespace Duskmere.Game.Tests;

/// <summary>A wall right across the map's north.</summary>
public class WallTests : TownTest
{
    /// <summary>
    /// The middle of the wall. Its Y, 19, is the line that tells inside from outside in the
    /// position checks below.
    /// </summary>
    private static readonly Vector2 GateAt = new(0, 19);

    private readonly BuildingWall wall;
    private readonly BuildingGate gate;

    public WallTests()
    {
        // The town has to run before a wall can be added, and the gate can be read only from the
        // finished wall. Choosing the wall brings it to level 1, from which the preview test
        // starts.
        StartTown();
        wall = AddWall(GateAt, halfWidth: 34);
        gate = wall.listAllBuildingGates[0];
        Choose(wall);
    }

    [Fact]
    public void AWallHoldsEnemiesUntilItsGateFallsAndStandsAgainAtDawn()
    {
        Level.mainBuilding.skillAttackingSummon!.freezeTower = true;
        StartNight();
        // The four stand at x = -10, -3, 4 and 11, within the wall's half width of 34 and 11
        // beyond it, so their way to the town leads through the wall.
        var enemies = Enumerable
            .Range(0, 4)
            .Select(i => SpawnEnemy(new Vector2(i * 7 - 10, 30), hp: 100_000, damage: 60))
            .ToList();

        // The wait also ends when an enemy gets past the wall's line. If that happens while the
        // gate still stands, the next assertion fails.
        RunUntil(() => !gate.active || enemies.Exists(enemy => enemy.Position.Y < GateAt.Y), 60);
        Assert.True(gate.health.isDead);
        RunUntil(() => Level.mainBuilding.health.isDamaged, 20);

        Dawn();
        Assert.True(gate.active && gate.Node.IsActive && !gate.health.isDamaged && !gate.health.isDead);
    }

    [Fact]
    public void WhatIsHitShuddersAndComesToRestWhereItStood()
    {
        Health[] struck = [BuildPlot<BuildingTower>().health, gate.health, Level.mainBuilding.health];
        var looks = struck.SelectMany(health => health.Node.Require<Shudder>().looks).ToList();
        var places = Places();
        StartNight();
        // One blow of a single hit point per frame keeps the shudder going, so the loop ends while
        // the pieces are still out of place.
        for (var blow = 0; blow < 74; blow++)
        {
            Array.ForEach(struck, health => health.Hurt(-1));
            RunFrames();
        }
        // Counts the looks that have moved: three struck buildings, three moved looks.
        Assert.Equal(struck.Length, Places().Zip(places).Count(pair => pair.First != pair.Second));

        // The pause falls in the middle of the shudder. The comparison after dawn is exact, so no
        // remainder of the movement may stay behind.
        PauseController.SharedInstance.Pause();
        RunFor(0.5f);
        PauseController.SharedInstance.UnPause();
        Dawn();
        Assert.Equal(places, Places());

        List<Vector2> Places() => looks.ConvertAll(look => look.LocalPosition);
    }

    [Fact]
    public void OnlyWhatLayInRuinsRisesFromDustAtDawn()
    {
        // The second tower is never touched. Its absence from the expected puffs shows that a
        // standing building raises no dust.
        var (tower, _) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingTower>());
        StartNight();
        tower.health.AutoKill();
        gate.health.AutoKill();
        SkipToDawn();
        // The order counts here: the tower's puff is expected before the gate's.
        Assert.Equal([tower.Position, gate.Position], Dust());
        // Nothing falls in this second night, so its end may bring no puff, and those of the first
        // dawn must be gone.
        StartNight();
        Retreat();
        Assert.Empty(Dust());

        static IEnumerable<Vector2> Dust() =>
            Scene.FindAll<OneShot>().Where(effect => effect.Node.Name == "Puff").Select(effect => effect.Position);
    }

    [Fact]
    public void AGateBreaksWithACrashLikeAnyBuilding()
    {
        var tower = BuildPlot<BuildingTower>();
        StartNight();
        List<Vector2?> crashes = [];
        // No frame runs between the kills and the assertion, so each crash has to be heard within
        // AutoKill itself.
        AudioManager.Overheard = (sound, place) =>
        {
            if (sound == SoundName.Tower_Explode)
                crashes.Add(place);
        };
        tower.health.AutoKill();
        gate.health.AutoKill();
        Assert.Equal([tower.Position, gate.Position], crashes);
    }

    [Fact]
    public void TheGateLetsTheHeroThroughAndTheWallDoesNot()
    {
        StartNight();
        Assert.True(gate.IsClosed);

        // Ten to the side of the gate there is only wall, and two seconds of walking must leave
        // the hero below it.
        Hero.Position = GateAt + new Vector2(10, -4);
        Hold(Key.W, 2);
        Assert.True(Hero.Position.Y < GateAt.Y);

        // Straight below the gate the same walk must bring him more than 3 beyond it, with the
        // gate still closed: he passes without opening it.
        Hero.Position = GateAt + new Vector2(0, -4);
        Hold(Key.W, 2);
        Assert.True(Hero.Position.Y > GateAt.Y + 3);
        Assert.True(gate.IsClosed);
    }

    [Fact]
    public void TheGateOpensForACrewAndShutsOnAnEnemy()
    {
        var crew = BuildPlot<BuildingDojo>().crewList[0];
        StartNight();
        crew.DisablePhysic();

        crew.Position = GateAt - new Vector2(0, 1.2f);
        RunFor(0.1f);
        Assert.False(gate.IsClosed);

        // The crew still stands 1.2 inside when the enemy appears 1.2 outside, so the enemy's
        // presence outweighs the crew's.
        Dummy(GateAt + new Vector2(0, 1.2f));
        RunFor(0.1f);
        Assert.True(gate.IsClosed);
    }

    [Fact]
    public void ACrewGetsAtAnEnemyBeyondTheWallWhoStaysOutside()
    {
        Level.mainBuilding.skillAttackingSummon!.freezeTower = true;
        // The dojo stands at (-14, 11) and the enemy at (-14, 22), which is 3 beyond the wall's
        // line at 19.
        var dojo = (BuildingDojo)AddPlot("dojo", GateAt + new Vector2(-14, -8));
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        StartNight();
        var enemy = Dummy(dojo.Position + new Vector2(0, 11), walks: true);
        RunUntil(() => Lost(enemy) > 0, 20);
        // Five more seconds give the walking enemy time to slip in, should the crew's way out be
        // open to it as well.
        RunFor(5);
        Assert.True(gate.active && enemy.Position.Y > GateAt.Y);
    }

    [Fact]
    public void ABlackHoleWhirlsEnemiesAlongTheWallAndNotOverIt()
    {
        StartNight();
        // The target stands 2.1 beyond the wall and the other enemy 2.2 to its right. The hero
        // shoots from inside, 7 below the target.
        var foot = GateAt + new Vector2(10, 2.1f);
        Hero.Position = foot - new Vector2(0, 7);
        var (target, caught) = (Dummy(foot), Dummy(foot + new Vector2(2.2f, 0)));
        EquipGun(GunId.BlackHoleCannon);
        RunUntil(() => caught.thisBlackhole is not null, 5);
        RunUntil(() => caught.thisBlackhole is null, 5);
        // Starting 2.2 away, the caught enemy must have been drawn at least 0.2 closer, yet must
        // not have sunk more than 0.2 towards the wall.
        Assert.True(caught.Position.X < target.Position.X + 2);
        Assert.True(caught.Position.Y > foot.Y - 0.2f);
    }

    [Fact]
    public void APreviewChangesNothingAndALevelMakesEveryPieceSturdier()
    {
        var hp = gate.health.maxHP;
        // Standing on the wall shows the look of level 2. Stepping off must leave level, health
        // and the opacity of level 1 as they were.
        StepOnto(wall);
        Assert.True(gate.renderLevels[2].Node.IsActive);
        StepOff();
        Assert.Equal((1, hp, 1f), (gate.level, gate.health.maxHP, gate.renderLevels[1].Alpha));

        Choose(wall);
        Assert.True(gate.health.maxHP > hp);
        // The tiles must gain along with the gate, or the wall would have weak spots after an
        // upgrade.
        Assert.All(wall.listAllBuildTiles, tile => Assert.Equal(gate.health.HP, tile.health.HP));
    }
}
