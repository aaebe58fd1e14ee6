namespace kwb.RuneSystem;

/// <summary>A new plague has an X % chance to kill a mob outright.</summary>
public sealed class TownModInstantEpidemic : TownModRune
{
    protected override void Init(float x, float y) => Set(() => ref Plague.die_immediately, x / 100);
}
