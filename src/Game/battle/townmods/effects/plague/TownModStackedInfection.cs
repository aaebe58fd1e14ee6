namespace kwb.RuneSystem;

/// <summary>Plague stacks up to X times.</summary>
public sealed class TownModStackedInfection : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Plague.stack, (int)x);
}
