namespace kwb.RuneSystem;

/// <summary>"Ringing Silver": a silver blast has an X % chance to leave the mark.</summary>
public sealed class TownModRune_14100050 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Mark.active_resonant_mark, true);
        Set(() => ref Mark.percent_resonant_mark, x / 100);
    }
}
