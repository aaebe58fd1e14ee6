/*
 * Compares the quad tree with a plain search over the same random points. One tree is cleared and
 * refilled three times, so anything left over from an earlier filling would turn up as a false or
 * doubled result.
 */
namespace Duskmere.Game.Tests;

public class QuadTreeTests : EngineTest
{
    [Fact]
    public void ItFindsWhatAFullSearchFindsAcrossRefillsAndCrowds()
    {
        var tree = new QuadTree<Point>(new Rectangle(0, 0, 5000), 4);
        for (var night = 0; night < 3; night++)
        {
            // A third stand on one spawn point, and some on the lines between the quarters.
            var places = Enumerable
                .Range(0, 150)
                .Select(i => i % 3 == 0 ? new(7, 7) : 40 * Chance.InCircle * new Vector2(i % 10 == 1 ? 0 : 1, 1));
            Point[] points = [.. places.Select((place, id) => new Point(place.X, place.Y, Chance.Range(0.5f, 3f), id))];
            tree.ClearAllNodes();
            Assert.All(points, point => Assert.True(tree.Insert(point)));
            Assert.Equal(points.Length, tree.Count());

            for (var query = 0; query < 200; query++)
            {
                var area = new Rectangle(Chance.Range(-40f, 40f), Chance.Range(-40f, 40f), Chance.Range(0.2f, 8f));
                List<int> found = [];
                tree.Query(ref found, area);
                // IDs are the array positions, so the plain search yields them sorted, while the
                // tree's order is free. A point reported twice fails too.
                Assert.Equal(points.Where(point => point.rect.Overlaps(area)).Select(point => point.ID), found.Order());
            }
        }
        // Lies beyond the bounds of 5000 and must be refused.
        Assert.False(tree.Insert(new Point(5001, 0, 1, 0)));
    }
}
