/*
 * Checks how the map acts on the hero and the view: borders, ponds, fading buildings, the camera,
 * gates, sandstorms and the pad that starts the night. The tests set the hero's position directly
 * and then let time pass, or hold a movement key where the collision itself is in question.
 */
namespace Duskmere.Game.Tests;

public class MapTests : DrivenGame
{
    [Fact]
    public void TheHeroStopsAtTheWoodsAndAtAPond()
    {
        StartBattle();
        Hero.Position = new Vector2(24, -10);
        Hold(Key.D, 3);
        Assert.InRange(Hero.Position.X, 26, 30);

        var pond = BlockPlayerMovement.ShareInstance.holes[0];
        // The walk starts 7 units right of the pond's centre and heads left into it. The outline
        // is shrunk by 0.3 for the check, so standing slightly over the edge is tolerated.
        Hero.Position = Polygons.Bounds(pond).Center + new Vector2(7, 0);
        Hold(Key.A, 0.6f);
        Assert.False(Polygons.Contains(MapLayout.Grown(pond, -0.3f), Hero.Position));
    }

    /// <summary>
    /// A spot 4 units above the castle's position is behind it and fades it. One further up and to
    /// the side, or in front, does not.
    /// </summary>
    [Theory]
    [InlineData(0, 4, true)]
    [InlineData(4, 7, false)]
    [InlineData(0, -4, false)]
    public void TheCastleAndItsTorchesFadeOnlyForWhoIsBehindThem(float x, float y, bool fades)
    {
        StartEmptyTown();
        Level.mainBuilding.LoadData(1, 0);
        Hero.Position = Level.mainBuilding.Position + new Vector2(x, y);
        RunFor(1);
        var body = Level.mainBuilding.levelPrefabs[2].Node.Find(Figure.Body)!;
        Assert.Equal(fades, body.Require<SortGroup>().Alpha < 1);
        // The flames hang two levels below the body, so they share its fading.
        Assert.All(
            Level.mainBuilding.levelPrefabs[2].Node.Require<LightEffectBuilding>().nightActive,
            flame => Assert.Equal((body, DrawLayer.Standing), (flame.Parent!.Parent, flame.Require<Visual>().Layer))
        );
    }

    [Theory]
    [InlineData(MapType.open, 9, -9)]
    [InlineData(MapType.vertical, 0, -9)]
    [InlineData(MapType.square, 7, -1)]
    public void TheCameraFollowsTheHeroAsTheMapsShapeLetsIt(MapType shape, float x, float y)
    {
        StartBattle();
        // The shape is changed on the stage and a new battle started, so that the camera is set up
        // with it. An open map follows the hero fully, a vertical one keeps X at 0, and a square
        // one stops here at (7, -1).
        SelectedMap.Stage.stageType = shape;
        StartNextBattle();
        Level.lookAhead = 0;
        Hero.Position = new Vector2(9, -9);
        RunFrames(2);
        Assert.Equal(new Vector2(x, y), CameraMap.instance.Position);
    }

    [Fact]
    public void ABarrierOpensOnTheDayOfTheFirstWaveThatComesThroughIt()
    {
        // The second and third waves use zones 2 and 3, so winning a night opens the gate for the
        // wave that comes next.
        var (west, east) = (Row(2), Row(3));
        (west.spawnZone, east.spawnZone) = (2, 3);
        StartBattle(StageIds.OfChapter(5), Row(1), west, east);
        Assert.Equal([false, false], Opened());
        WinNight();
        Assert.Equal([true, false], Opened());
        WinNight();
        Assert.Equal([true, true], Opened());

        IEnumerable<bool> Opened() => Level.gates.Select(gate => gate.GateOpen.IsActive);
    }

    [Fact]
    public void ASandstormBlownOutByAnEnemyLetsTheHeroGo()
    {
        StartQuietNight();
        Hero.Position = new Vector2(15, -25);
        var storm = Templates.Get("Map/SandStorm").Copy(Hero.Position);
        RunFor(0.2f);
        Assert.True(Hero.disableMove.value);
        SpawnEnemy(Hero.Position + Vector2.UnitX, hp: 100_000);
        RunFor(0.6f);
        Assert.Equal((false, false), (storm.IsActive, Hero.disableMove.value));
    }

    [Fact]
    public void TheNightPadCountsOnlyAHeroWhoStepsOntoIt()
    {
        StartBattle();
        Hero.playerWood.GainWood(-Hero.playerWood.totalWood);
        var pad = Hero.Position = new Vector2(15, -25);
        // The pad appears under the standing hero, and 3 seconds there must not start the night.
        // He has to step off and return before his stay counts.
        Templates.Get("Map/NextWaveZone").Copy(pad);
        RunFor(3);
        Assert.False(Level.nightMode);
        Hero.Position = pad + new Vector2(0, 5);
        RunFor(0.2f);
        Hero.Position = pad;
        RunUntil(() => IsNight, 3);
    }
}
