namespace kwb.RuneSystem;

/// <summary>"Long Winter": chill slows X % more and lasts X % longer.</summary>
public sealed class TownModRune_14100044 : TownModRune
{
    protected override void Init(float x, float y)
    {
        Chill.global_slow_per_stack *= 1 + x / 100;
        Chill.global_duration *= 1 + x / 100;
        Undo(() =>
            (Chill.global_slow_per_stack, Chill.global_duration) = (
                Chill.default_slow_per_stack,
                Chill.default_duration
            )
        );
    }
}
