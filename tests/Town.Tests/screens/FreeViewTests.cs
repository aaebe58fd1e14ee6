/*
 * Checks FreeView.Nearest with plain rectangles: it gives the free place nearest to the wanted
 * one, keeps the earlier place while that will do, and returns null when nothing is free.
 */
namespace Duskmere.Game.Tests;

/// <summary>Where a sign goes in an empty window of 1080 by 1920, if others have taken its place.</summary>
public class FreeViewTests : EngineTest
{
    public static TheoryData<string, Vector2, Rect[], Vector2?> Cases =>
        new()
        {
            { "nothing in the way", new(100, 50), [], new(100, 50) },
            { "out by the nearest side", new(100, 50), [new(80, -200, 300, 400)], new(80, 50) },
            {
                "past what lies on that side",
                new(100, 50),
                [new(80, -200, 300, 400), new(0, 10, 90, 100)],
                new(80, 10)
            },
            { "along the edge rather than inwards", new(480, 0), [new(380, -100, 160, 200)], new(480, -100) },
            { "no room at all", new(100, 50), [new(-540, -960, 1080, 1920)], null },
        };

    [Theory, MemberData(nameof(Cases))]
    public void ASignGoesToTheNearestFreePlace(string why, Vector2 place, Rect[] taken, Vector2? free)
    {
        Viewport.Pixels = Viewport.Canvas;
        Assert.True(free == FreeView.Nearest(place, 60, [.. taken], last: null), why);
    }

    /// <summary>
    /// The rectangle covers y from -200 to 0. At 150 the sign is free and 100 from the best place,
    /// so it stays; at -100 it is covered, and at 700 it is 650 away, so it moves.
    /// </summary>
    [Theory]
    [InlineData(150, true)]
    [InlineData(-100, false)]
    [InlineData(700, false)]
    public void ASignLeavesItsPlaceOnlyOnceThatIsTakenOrFarFromTheBest(float y, bool stays)
    {
        Viewport.Pixels = Viewport.Canvas;
        var (best, own) = (new Vector2(100, 50), new Vector2(100, y));
        Assert.Equal(stays ? own : best, FreeView.Nearest(best, 60, [new(0, -200, 300, 200)], own));
    }
}
