namespace kwb.RuneSystem;

/// <summary>"Hallmark": a hit has an X % chance to add three marks.</summary>
public sealed class TownModRune_14100051 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Mark.active_mark_x3, true);
        Set(() => ref Mark.percent_mark_x3, x / 100);
    }
}
