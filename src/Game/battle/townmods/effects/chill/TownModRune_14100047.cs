namespace kwb.RuneSystem;

/// <summary>"Shatter": a frozen enemy that a crew or tower hurts sets off an icy blast.</summary>
public sealed class TownModRune_14100047 : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Chill.active_icy_blast, true);
}
