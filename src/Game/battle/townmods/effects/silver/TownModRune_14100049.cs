namespace kwb.RuneSystem;

/// <summary>The hero's kills have an X % chance of a silver execution.</summary>
public sealed class TownModRune_14100049 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(true, on => Mark.active_on_player_kill = on);
        Set(x / 100, chance => Mark.percent_on_player_kill = chance);
    }
}
