namespace kwb.RuneSystem;

/// <summary>"Icy Spike": X stacks of chill set off an icy spike.</summary>
public sealed class TownModRune_14100043 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Chill.active_icy_strike, true);
        Chill.global_stack = Chill.number_chill_stack_for_icy_strike = Maths.Floor(x);
        Undo(() => Chill.global_stack = Chill.number_chill_stack_for_icy_strike = Chill.default_max_stack);
    }
}
