/*
 * Recounts the active towers at the start, at each AddTower notice and at daybreak, and refreshes
 * the town after each count.
 */
namespace kwb.RuneSystem;

/// <summary>Every dojo has X more crews for each standing tower.</summary>
public sealed class TownModBarrackNumCrewPerTowerRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Listen(Notifications.AddTower, CountTowers);
        WhenDayBreaks(CountTowers);
        CountTowers();
        Undo(() => SetExtraCrews(0));

        void CountTowers() => SetExtraCrews(TownCensus.ActiveTowers * Maths.Floor(x));
    }

    private static void SetExtraCrews(int count)
    {
        // Replaces the last total, so recounts don't pile up.
        Game.addCrewPerTower = count;
        Town.Refresh();
    }
}
