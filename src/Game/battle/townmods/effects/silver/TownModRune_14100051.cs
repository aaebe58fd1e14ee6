namespace kwb.RuneSystem;

/// <summary>A hit has an X % chance to add three marks.</summary>
public sealed class TownModRune_14100051 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(true, on => Mark.active_mark_x3 = on);
        Set(x / 100, chance => Mark.percent_mark_x3 = chance);
    }
}
