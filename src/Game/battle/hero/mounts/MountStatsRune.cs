namespace kwb;

/// <summary>Improves the mount's skill.</summary>
public sealed class MountStatsRune : MountRune
{
    protected override void OnAttach() => ApplyTo(mount.stats);
}
