/*
 * Plays the game through fed stick positions, keys and taps, then checks focus, pause, hero
 * position or the server's record. ComeToTown brings the tests that need it to a town with the
 * gamepad in use, and Tilt moves the stick for a while and lets it go.
 */
namespace Duskmere.Game.Tests;

public sealed class GamepadTests : DrivenGame
{
    [Fact]
    public void TheStickWalksTheHeroInTheTownAndMovesTheCursorOnAScreen()
    {
        ComeToTown();
        var start = Hero.Position;
        Tilt(-Vector2.UnitY, 0.3f);
        Assert.True(Hero.Position.Y < start.Y - 1);
        Assert.Null(Cursor.Virtual);

        Tap("ShopTab");
        RunFor(1);
        // Taken afresh once the screen is open, to show below that the stick then moves the cursor
        // and leaves the hero where he was.
        start = Hero.Position;
        var buildings = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Buildings).Node;
        var way = buildings.Box().ScreenBounds.Center - Focus.Place!.Value.Center;
        // Half a tilt, straight from the focused place towards the tab. It stays fed until the
        // Tilt with a zero vector releases it.
        Input.Feed(Input.Latest with { Stick = Vector2.Normalize(way) / 2 });
        RunUntil(() => Focus.Current?.Node == buildings, 4);
        Tilt(Vector2.Zero, 0.1f);
        PushKey(Key.PadSouth);
        RunFor(1);
        Assert.Equal(BottomTabGroup.Buildings, Lobby.bottomTabGroup.GetCunrrentIndexTab());
        Assert.InRange(Hero.Position.DistanceTo(start), 0, 0.3f);

        PushKey(Key.PadEast);
        RunFor(1);
        Assert.True(ScreenDefaults.IsTownOpen);
    }

    [Fact]
    public void ANightIsBegunPausedAndLeft()
    {
        ComeToTown();
        RunFor(1);
        // There is wood left, so he is asked, and has to mean it.
        PushKey(Key.PadSouth);
        RunFor(1);
        // The refusing button has the focus first, so it takes a step to the right before the
        // press that begins the night.
        Assert.Equal("closeButton", Focus.Current?.Node.Name);
        PushKey(Key.PadRight);
        PushKey(Key.PadSouth);
        RunUntil(() => IsNight, 5);
        RunFor(2);
        PushKey(Key.PadStart);
        RunFor(1);
        Tap("homeBtn");
        RunFor(1);
        PushKey(Key.PadEast);
        RunFor(1);
        // Backing out of the question returns the focus to the button that raised it, and the game
        // stays paused.
        Assert.Equal("homeBtn", Focus.Current?.Node.Name);
        Assert.True(PauseController.isPaused);

        PushKey(Key.PadSouth);
        RunFor(1);
        Tap("_confirmButton");
        // Leaving counts as done only when a level outside night mode is current and the pause has
        // been lifted.
        RunUntil(() => LevelManager.Current is { nightMode: false } && !PauseController.isPaused, 20);
    }

    [Fact]
    public void GearIsPutOn()
    {
        TakeUpGamepad();
        string crossbow = "";
        // The id is caught while the player is being set up, so that the slot can be compared with
        // this very crossbow.
        StartAtGear(player => crossbow = player.Inventory.Add(GunId.Crossbow, Rarity.Good).Id);
        OpenItem(GunId.Crossbow);
        Tap("Equip");
        RunFor(1);
        Assert.Equal(crossbow, Server.ReadPlayer().Inventory.Slots[EquipmentEquipSlot.Weapon]);
    }

    [Fact]
    public void TheGameIsLeftThroughTheSettings()
    {
        ComeToTown();
        var settings = OpenSettings();
        // Quitting must not have the focus when the settings open, or a single careless press
        // would end the game.
        Assert.NotEqual(settings.quit, Focus.Current);
        Tap("Quit game");
        Assert.True(Loop.QuitRequested);
    }

    [Fact]
    public void ATreasureIsDugUpAndOpened()
    {
        TakeUpGamepad();
        var farm = StartAtDigBoard();
        int floor = Server.ReadPlayer().Dig.Floor;
        var bot = new Bot(this);
        bot.PlayUntil(() => Server.ReadPlayer().Dig.Floor > floor || !farm.active);
        // The wait also ends when the board closes, so this tells a dug floor from a mere closing,
        // and allows just one floor.
        Assert.Equal(floor + 1, Server.ReadPlayer().Dig.Floor);
    }

    [Fact]
    public void EnterPressesAPopupsDefault()
    {
        Boot();
        RunUntil(() => Shows("Let's go!"), 20);
        RunFor(3);
        PushKey(Key.Enter);
        Assert.False(Shows("Let's go!"));
    }

    private void ComeToTown()
    {
        SkipToChapter(4);
        Start();
        TakeUpGamepad();
        // The bot deals with what the town puts in the way, and the focus it leaves behind is then
        // forgotten, so each test starts without one.
        new Bot(this) { IsBare = true }.DoTheRounds();
        Focus.Forget();
    }

    private void Tilt(Vector2 way, float seconds)
    {
        Input.Feed(Input.Latest with { Stick = way });
        RunFor(seconds);
        Input.Feed(Input.Latest with { Stick = Vector2.Zero });
        // Two frames let the game take in the released stick before the caller goes on.
        RunFrames(2);
    }
}
