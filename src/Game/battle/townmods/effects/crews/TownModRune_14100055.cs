namespace kwb.RuneSystem;

/// <summary>"Rival Schools": every dojo has X more crews for each kind of dojo that stands in the town.</summary>
public sealed class TownModRune_14100055 : TownModRune
{
    private int totalCrewOnThisMod;

    protected override void Init(float x, float y)
    {
        Set(() => ref Game.addUnitPerDojoKind, Maths.Floor(x));
        Listen(Notifications.AddDojo, RespawnCrewByBarrackCount);
        WhenDayBreaks(RespawnCrewByBarrackCount);
        WhenSettled(RespawnCrewByBarrackCount);
        Undo(() => SetExtraCrews(0));
    }

    private void RespawnCrewByBarrackCount() => SetExtraCrews(Game.addUnitPerDojoKind * TownCensus.DojoKinds);

    private void SetExtraCrews(int count)
    {
        Game.addUnitDojo += count - totalCrewOnThisMod;
        totalCrewOnThisMod = count;
        Town.Refresh();
    }
}
