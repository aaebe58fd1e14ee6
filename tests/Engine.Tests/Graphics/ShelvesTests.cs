/*
 * Puts nearly two thousand seeded random pictures on shelves 512 wide and checks each new place
 * against those still held on shelves that are not gone.
 */
namespace Duskmere.Engine.Tests;

public sealed class ShelvesTests
{
    [Fact]
    public void PicturesNeverOverlapAndThoseInSightAreNeverLost()
    {
        const int Side = 512;
        var (shelves, random) = (new Shelves(Side), new Random(1));
        List<(Shelves.Shelf Shelf, Rect Place)> held = [];
        var inSight = shelves.Reserve(Side, 20, now: 1)!.Value.Shelf;
        for (int now = 2; now < 2000; now++)
        {
            // Renewed before each clearing, so this shelf has to outlive them all.
            inSight.ShownAt = now;
            if (now % 50 == 0)
                shelves.ClearLowerHalf();
            var (width, height) = (random.Next(4, 200), random.Next(4, 200));
            var (shelf, left) = shelves.Reserve(width, height, now)!.Value;
            var place = new Rect(left, shelf.Top, width - 0.5f, height - 0.5f);
            held.RemoveAll(each => each.Shelf.IsGone);
            Assert.True(place.Max is { X: < Side, Y: < Side });
            Assert.DoesNotContain(held, each => each.Place.Overlaps(place));
            held.Add((shelf, place));
        }
        Assert.False(inSight.IsGone);
        // The spared shelf takes 20 of the 512, which leaves at most 492 of height.
        Assert.Null(shelves.Reserve(10, 500, now: 1999));
    }
}
