namespace kwb.RuneSystem;

/// <summary>Every dojo has X more crews.</summary>
public sealed class TownModBarrackNumCrewRune : TownModRune
{
    protected override void Init(float x, float y) => AddCrewsToEveryDojo(Maths.Floor(x));
}
