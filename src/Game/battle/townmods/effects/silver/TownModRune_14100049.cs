namespace kwb.RuneSystem;

/// <summary>"Silver Sentence": the hero's kills have an X % chance of a silver execution.</summary>
public sealed class TownModRune_14100049 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Mark.active_on_player_kill, true);
        Set(() => ref Mark.percent_on_player_kill, x / 100);
    }
}
