/*
 * Compares what SpatialGrid finds with a plain check of all rectangles. One grid is cleared and
 * refilled three times, so anything left over from an earlier filling would show.
 */
namespace Duskmere.Engine.Tests;

public sealed class SpatialGridTests : EngineTest
{
    [Fact]
    public void It_finds_once_what_a_full_search_finds_also_after_a_search_that_was_broken_off()
    {
        var grid = new SpatialGrid(cellSize: 2f);
        for (var refill = 0; refill < 3; refill++)
        {
            Rect[] things = [.. Enumerable.Range(0, 300).Select(AnyRect)];
            grid.Clear();
            foreach (var (item, bounds) in things.Index())
                grid.Add(item, bounds);

            foreach (var area in Enumerable.Range(0, 200).Select(AnyRect))
            {
                // Takes one step of a search and abandons it, to show that the full search after
                // it is not disturbed.
                grid.Overlapping(area).MoveNext();
                List<int> found = [];
                foreach (var item in grid.Overlapping(area))
                    found.Add(item);
                // Sorting keeps duplicates, so an item found twice fails the comparison as surely
                // as a missing one.
                Assert.Equal(Enumerable.Range(0, things.Length).Where(i => things[i].Overlaps(area)), found.Order());
            }
        }

        // Most in one heap, some far enough off to wrap around, and a few larger than the whole grid.
        static Rect AnyRect(int i) =>
            Rect.Around(
                (i % 4 == 0 ? 200 : 6) * Chance.InCircle,
                (i % 50 == 0 ? 300 : 4) * new Vector2(Chance.Range(0.1f, 1f), Chance.Range(0.1f, 1f))
            );
    }
}
