namespace kwb.RuneSystem;

/// <summary>"Icy Spike": X stacks of chill set off an icy spike.</summary>
public sealed class TownModRune_14100043 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Chill.active_icy_strike, true);
        // As a difference, since Thin Ice may have been there first.
        Add(Maths.Floor(x) - Chill.default_max_stack, TownModRune_14100046.ModifyChillStacks);
    }
}
