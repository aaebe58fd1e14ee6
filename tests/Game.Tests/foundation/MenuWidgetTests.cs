/*
 * Drives three menu widgets through fed input and window sizes: the rune tree, the page of columns
 * and the gamepad cursor. Frames are run after each change, because layout and input take effect
 * only as the game advances.
 */
namespace Duskmere.Game.Tests;

public sealed class MenuWidgetTests : DrivenGame
{
    public MenuWidgetTests() => Prepare();

    /// <summary>
    /// A level costs 10, but a balance of exactly 10 buys nothing; 11 buys one and leaves 1. A hold
    /// of 0.3 seconds is too short.
    /// </summary>
    [Theory]
    [InlineData(10, 1f, 0)]
    [InlineData(11, 0.3f, 0)]
    [InlineData(11, 1f, 1)]
    public void HoldingARuneBuysALevelWhichOpensTheNextRow(int points, float seconds, int level)
    {
        var tree = RuneTreeUI.Build(1, [new() { costPerLevel = 10 }], [new()]);
        Scene.Add(Canvas.Create("Tree").Node).With(tree.Node);
        PointsTracker.pts = points;
        RunFrames(2);
        var spot = tree.rows[0].runes[0].Node.Box().ScreenBounds.Center;
        Input.FeedPointer(spot, down: true);
        RunFor(seconds);
        Input.FeedPointer(spot, down: false);
        RunFor(1);
        Assert.Equal((points - 10 * level, level == 0), (PointsTracker.pts, tree.rows[1].runes[0].locked));
        // A row without a bought rune reports -1, so one purchase turns the first entry from -1 to
        // 0.
        Assert.Equal([level - 1, -1], tree.GetSelections());
    }

    [Fact]
    public void APageIsAsManyColumnsWideAsTheWindowHasRoomForAndSoIsItsCopy()
    {
        var screen = Scene.Add(Canvas.Create("Pages").Node);
        var page = Ui.Blank("Page").Fill(new Padding(20, 0)).Broad(3, 1040);
        screen.With(page);
        Viewport.Pixels = new(1920, 1080);
        RunFrames(1);
        var copy = page.Copy(screen);
        RunFrames(1);
        // Columns are 1040 wide with gaps of 24: three make 3 * 1040 + 2 * 24 = 3168, two make
        // 2104, and one has no gap.
        Assert.Equal([3168, 3168], [page.Box().Width, copy.Box().Width]);
        Viewport.Pixels = new(1440, 1080);
        RunFrames(1);
        Assert.Equal([2104, 2104], [page.Box().Width, copy.Box().Width]);
        Viewport.Pixels = new(540, 960);
        RunFrames(1);
        Assert.Equal([1040, 1040], [page.Box().Width, copy.Box().Width]);
    }

    [Fact]
    public void TheStickDrivesThePointerFromWhereTheMouseWasAndHandsItBack()
    {
        var detector = InputDetector.Instance;
        Place(new GamepadCursor { cursorTransform = new Node() });
        Input.Feed(new() { Pointer = new(100, 300), GamepadConnected = true });
        RunFrames(2);
        Input.Feed(Input.Latest with { Stick = Vector2.UnitX });
        RunFor(2);
        // Two seconds to the right carry the cursor from x = 100 to the window's edge, while y
        // stays at 300.
        var edge = new Vector2(Viewport.Pixels.X, 300);
        Assert.Equal((edge, false, true), (Cursor.Virtual, Cursor.Visible, detector.usingGamepad));
        Input.Feed(Input.Latest with { Stick = default, Keys = Key.W });
        RunFrames(2);
        // A key press takes control back, and the real pointer is asked to go where the stick left
        // off.
        Assert.Equal((edge, true, false), (Cursor.WarpRequest, Cursor.Visible, detector.usingGamepad));
    }
}
