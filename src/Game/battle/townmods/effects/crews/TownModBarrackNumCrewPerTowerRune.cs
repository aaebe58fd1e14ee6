namespace kwb.RuneSystem;

/// <summary>Every dojo has X more crews for each tower.</summary>
public sealed class TownModBarrackNumCrewPerTowerRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Listen(Notifications.AddTower, CountTowers);
        CountTowers();
        Undo(() => SetExtraCrews(0));

        void CountTowers() => SetExtraCrews(TownCensus.BuiltTowers.Count() * Maths.Floor(x));
    }

    private static void SetExtraCrews(int count)
    {
        Game.addCrewPerTower = count;
        Town.Refresh();
    }
}
