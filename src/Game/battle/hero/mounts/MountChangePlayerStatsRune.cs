namespace kwb;

/// <summary>Improves the hero who rides the mount.</summary>
public sealed class MountChangePlayerStatsRune : MountRune
{
    protected override void OnAttach() => ApplyTo(Battlefield.Hero.stats);
}
