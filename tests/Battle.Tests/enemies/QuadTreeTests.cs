/*
 * Checks the two structures that answer who stands near a place, by comparing them with plain
 * overlap tests on random positions. The quadtree must return exactly what a full search finds,
 * while the footprint may only err by saying yes too often.
 */
namespace Duskmere.Game.Tests;

public class QuadTreeTests : EngineTest
{
    [Fact]
    public void ItFindsWhatAFullSearchFindsAcrossRefillsAndCrowds()
    {
        var tree = new QuadTree<Point>(new Rectangle(0, 0, 5000), 4);
        // One tree serves all three rounds, so anything that ClearAllNodes leaves behind shows up
        // as a wrong count or an extra find.
        for (var night = 0; night < 3; night++)
        {
            // A third stand on one spawn point, and some on the lines between the quarters.
            var places = Enumerable
                .Range(0, 150)
                .Select(i => i % 3 == 0 ? new(7, 7) : 40 * Chance.InCircle * new Vector2(i % 10 == 1 ? 0 : 1, 1));
            // The id is the index, so the full search yields ids in rising order and the tree's
            // finds only need sorting to be compared.
            Point[] points = [.. places.Select((place, id) => new Point(place.X, place.Y, Chance.Range(0.5f, 3f), id))];
            tree.ClearAllNodes();
            Assert.All(points, point => Assert.True(tree.Insert(point)));
            Assert.Equal(points.Length, tree.Count());

            for (var query = 0; query < 200; query++)
            {
                var area = new Rectangle(Chance.Range(-40f, 40f), Chance.Range(-40f, 40f), Chance.Range(0.2f, 8f));
                List<int> found = [];
                tree.Query(ref found, area);
                Assert.Equal(points.Where(point => point.rect.Overlaps(area)).Select(point => point.ID), found.Order());
            }
        }
        // Its centre lies at 5001, just outside the tree's half-width of 5000, so it must be
        // refused and not lost silently.
        Assert.False(tree.Insert(new Point(5001, 0, 1, 0)));
    }

    [Fact]
    public void AFootprintNeverDeniesAnOverlapAndKnowsEmptyGround()
    {
        var footprint = new Footprint();
        for (var i = 0; i < 5000; i++)
        {
            // Across the wrap, some wider than it, and some that only touch on the line between two cells.
            var unit = new Rectangle(Chance.Range(-150, 150) / 2f, Chance.Range(-150f, 150f), Chance.Range(1, 6) / 2f);
            // Every tenth reach is a power of six, from 6 upwards, to go far beyond the size of
            // the footprint.
            var reach = i % 10 == 0 ? MathF.Pow(6, Chance.Range(1, 14)) : Chance.Range(1, 6) / 2f;
            var area = new Rectangle(unit.x + Chance.Range(-20, 20) / 2f, unit.y + Chance.Range(-10f, 10f), reach);
            footprint.Clear();
            footprint.Add(unit);
            // A real overlap must be admitted, and a miss by more than 1 must be denied. Near
            // misses in between are not judged, since the footprint works in cells and may be too
            // generous there.
            if (unit.Overlaps(area))
                Assert.True(footprint.MayOverlap(area), $"{unit} in {area}");
            else if (!unit.Overlaps(area with { radius = reach + 1 }))
                Assert.False(footprint.MayOverlap(area), $"{unit} far from {area}");
        }
    }
}
