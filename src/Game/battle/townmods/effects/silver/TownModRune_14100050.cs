namespace kwb.RuneSystem;

/// <summary>A silver blast has an X % chance to leave the mark.</summary>
public sealed class TownModRune_14100050 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(true, on => Mark.active_resonant_mark = on);
        Set(x / 100, chance => Mark.percent_resonant_mark = chance);
    }
}
