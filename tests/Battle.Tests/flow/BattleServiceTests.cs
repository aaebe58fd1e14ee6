/*
 * Checks small battle services one at a time, without a full battle: the stat formulas, the object
 * pool, the slow tick and the revival timer. Each test builds its own service, feeds it fixed
 * values and compares exact results.
 */
namespace Duskmere.Game.Tests;

/// <summary>Stats, pools, the slow tick and the revive counters.</summary>
public class BattleServiceTests : EngineTest
{
    [Fact]
    public void EachFormulaPutsTheFlatLayerInItsOwnPlace()
    {
        var stat = new StatMod();
        stat.UpdateBaseValue(10);
        stat.AddTalentTreeValue(0.5f);
        stat.AddFlatBonus(5);
        stat.AddMultiplierBonus(1);
        // All four formulas get the same layers and the same input of 2, so a flat bonus put in
        // the wrong place changes at least one result.
        Assert.Equal(
            [37, 65, 210, 6],
            new[] { stat.Modify(2), stat.ModifyMultiplier(2), stat.ModifyMultiplier2(2), stat.ModifyInverse(2) }
        );
    }

    [Fact]
    public void APoolKeepsItsFirstCopyBackAndGrowsWhenTheRestAreOut()
    {
        var pools = Place(new ObjectPooler());
        pools.AddObject("Spark", new Node(), 3);
        // The pool's own list is used, so copies added later can be found by their index.
        var copies = pools.GetAllPooledObjects("Spark")!;
        int Take() => copies.IndexOf(pools.Spawn("Spark", Vector2.Zero)!);

        // Of three copies, index 0 is held back. The third request finds 1 and 2 in use and makes
        // a new copy at index 3.
        Assert.Equal([1, 2, 3], new[] { Take(), Take(), Take() });
        copies[2].Hide();
        Assert.Equal(2, Take());
        Assert.Null(pools.Spawn("Unknown", Vector2.Zero));
    }

    [Fact]
    public void TheSlowTickReachesEveryUnitTwiceASecondAndSpreadsThemOverTheSteps()
    {
        Place(new SlowUpdateSystem());
        var units = Enumerable.Range(0, 25).Select(_ => Place(new Ticked())).ToList();
        // A unit that is hidden and shown again must be neither dropped nor ticked twice as often.
        units[3].Hide();
        units[3].Show();
        RunFor(1.01f);
        Assert.All(units, unit => Assert.Equal(2, unit.Frames.Count));
        // 25 units with two ticks each fall on 50 different frames, so no two share one.
        Assert.Equal(50, units.SelectMany(unit => unit.Frames).Distinct().Count());
    }

    /// <summary>
    /// Each revival adds 5 seconds to the first 5, up to 30. The flat cut comes before the
    /// percentage and fractions are dropped: (10 - 3) * 0.5 = 3.5 gives 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 5)]
    [InlineData(3, 0, 0, 20)]
    [InlineData(9, 0, 0, 30)]
    [InlineData(1, 0, 20, 8)]
    [InlineData(1, 3, 50, 3)]
    public void TheRevivalTimeGrowsToItsCapBeforeTheReductions(int revives, int flat, int percent, int seconds)
    {
        var counter = new ReviveChecking(0, 5, 5, 3, 0)
        {
            stack = revives,
            flat_reduce = flat,
            percent_reduce = percent,
        };
        Assert.Equal(seconds, counter.GetRevivalTime());
    }

    private sealed class Ticked : SlowUpdateMono
    {
        public readonly List<int> Frames = [];

        public override void OnUpdateDayMode() => Frames.Add(Clock.Frame);
    }
}
