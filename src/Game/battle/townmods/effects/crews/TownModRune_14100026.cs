namespace kwb.RuneSystem;

/// <summary>"Open Enrolment": every dojo has Y more crews, with X % less health.</summary>
public sealed class TownModRune_14100026 : TownModRune
{
    protected override void Init(float x, float y)
    {
        BoostCrewHealth(-x / 100);
        AddCrewsToEveryDojo(Maths.Floor(y));
    }
}
