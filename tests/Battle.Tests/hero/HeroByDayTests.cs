/*
 * Drives the hero through simulated input in a daytime battle and checks where he ends up and what
 * stays untouched. The constructor starts the battle, Walk holds keys for a stretch of simulated
 * time and returns the displacement, and the tests compare that with speeds, walls and map edges.
 * Input is a snapshot that persists: feeding one changed part of Input.Latest leaves the rest
 * held, so a stick has to be centred before another way of steering is measured.
 */
namespace Duskmere.Game.Tests;

/// <summary>Steering, walls and the silent gun.</summary>
public class HeroByDayTests : DrivenGame
{
    public HeroByDayTests() => StartBattle();

    /// <summary>Holds the keys, and gives the way covered.</summary>
    private Vector2 Walk(Key keys, float seconds)
    {
        // Only the keys are replaced, so Walk(Key.None, ...) measures what a held stick or drag
        // does by itself.
        var from = Hero.Position;
        Input.Feed(Input.Latest with { Keys = keys });
        RunFor(seconds);
        Input.Feed(Input.Latest with { Keys = Key.None });
        return Hero.Position - from;
    }

    [Fact]
    public void NothingFiresByDay()
    {
        var shots = 0;
        Hero.gun.OnShoot.Add(() => shots++);
        StartNight();
        GiveSkill(SkillId.CaltropsWave);
        WinNight();
        // What was laid at night lies on for a moment.
        RunUntil(() => Scene.Find<CaltropsProjectile>() is null, 20);
        // The counter has been listening since before the night, so its count is dropped here and
        // only daytime shots remain.
        shots = 0;
        var enemy = SpawnEnemy(Hero.Position + new Vector2(3, 0));
        AIController.SharedInstance.InsertEnemy(enemy);
        Assert.Same(enemy, AIController.SharedInstance.GetClosestAI(Hero.Position, 9));
        Walk(Key.Space, 3);
        Assert.Equal((0, false), (shots, UltimateSkillController.Instance.activeUltimateSkill));
        Assert.Equal((false, true), (enemy.enemyHealth.isDamaged, Scene.Find<CaltropsProjectile>() is null));
    }

    [Fact]
    public void KeysTheStickAndADragSteerAtOnce()
    {
        Hero.Position = new Vector2(0, 25);
        // Sideways, the hero covers 1.25 times his MoveSpeed stat; up and down it is 1.25 times
        // that again, or 1.5625 times the stat.
        var step = Hero.stats[StatType.MoveSpeed].Modify(0) * 1.25f * FrameTime;
        Assert.Equal(step, Walk(Key.D, FrameTime).X, tolerance: 0.001f);
        Assert.Equal(step * 1.25f, Walk(Key.Up, FrameTime).Y, tolerance: 0.001f);
        Assert.Equal(Vector2.Zero, Walk(Key.None, 0.1f));

        // A tilt of 0.6 already gives the same step as a held key.
        Input.Feed(Input.Latest with { Stick = new Vector2(-0.6f, 0), GamepadConnected = true });
        Assert.Equal(-step, Walk(Key.None, FrameTime).X, tolerance: 0.001f);
        Input.Feed(Input.Latest with { Stick = Vector2.Zero });

        // The first press marks where the drag begins and needs a frame to be seen; the pointer
        // then held 120 lower steers down.
        Input.FeedPointer(new Vector2(-100, -100), down: true);
        RunFrames();
        Input.FeedPointer(new Vector2(-100, -220), down: true);
        Assert.Equal(-step * 1.25f, Walk(Key.None, FrameTime).Y, tolerance: 0.001f);
    }

    [Theory]
    [InlineData("a building's price")]
    [InlineData("the night's bell")]
    public void ADragThatBeginsOnAControlSteersAndPressesNothing(string place)
    {
        // With wood to spare, an unchanged total shows that the price was not pressed, rather than
        // that it was too dear.
        Hero.playerWood.GainWood(1000);
        var plot = Level.listBuilding.OfType<BuildingTower>().First(tower => tower.upgradeZone.Node.IsActive);
        OpenMenuOf(plot);
        if (place != "a building's price")
            Battle.powerupMenu.Close();
        RunFor(1);
        var control = place == "a building's price" ? Battle.powerupMenu.Offered! : Battle.startWaveButton;
        var (from, wood, point) = (Hero.Position, Hero.playerWood.totalWood, control.Box.ScreenBounds.Center);
        Assert.True(control.IsReachable);

        Drag(point, point + new Vector2(0, 300), 0.5f);
        Assert.True(Hero.Position.Y > from.Y + 2);
        RunFor(1);
        Assert.Equal((0, wood, false), (plot.current_buildding_level, Hero.playerWood.totalWood, Level.nightMode));
    }

    [Fact]
    public void AWallStopsTheHeroWhoSlidesAlongIt()
    {
        const float WallY = 22;
        var wall = TownBuilder.Wall(0, [new(-16, 0), new(8, 0)], [new(3, 0)]);
        wall.Position = new Vector2(0, WallY);
        Scene.Add(wall.Node);
        wall.InitData();
        Level.listBuilding.Add(wall);
        wall.LoadData(1, BuildingSkillId.Wall);
        RunFor(3);
        Hero.Position = new Vector2(-12, WallY + 4);
        Walk(Key.S, 1);
        var line = Hero.Position.Y;
        Assert.InRange(line - WallY, PlayerController.BodyRadius, 2.5f);

        // Across the seams of several tiles, at the full sideways speed.
        var slid = Walk(Key.S | Key.D, 1.2f);
        // Between 6 and 6.5 units in 1.2 seconds is 5 to 5.4 a second; catching on a seam would
        // fall short of that.
        Assert.InRange(slid.X, 6, 6.5f);
        Assert.Equal(line, Hero.Position.Y, tolerance: 0.05f);
        Assert.True(Walk(Key.W, 0.2f).Y > 1.5f);
    }

    [Theory]
    [InlineData(Key.A, Key.W, Key.D)]
    [InlineData(Key.D, Key.S, Key.A)]
    [InlineData(Key.W, Key.D, Key.S)]
    public void TheMapsEdgeStopsTheHeroWhoSlidesAlongIt(Key outwards, Key along, Key back)
    {
        Hero.Position = new Vector2(0, 25);
        Walk(outwards, 10);
        // Half a second of free walking covers more than 3 units, as the way back shows below, so
        // less than 2 means that the edge holds him.
        Assert.True(Walk(outwards, 0.5f).Length() < 2);
        Assert.True(Walk(outwards | along, 0.5f).Length() > 1);
        Assert.True(BlockPlayerMovement.ShareInstance.IsStatableOnMap(Hero.Node));
        Assert.True(Walk(back, 0.5f).Length() > 3);
    }
}
