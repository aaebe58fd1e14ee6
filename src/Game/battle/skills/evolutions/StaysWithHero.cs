namespace kwb;

/// <summary>Keeps a pooled aura centred on the hero.</summary>
public sealed class StaysWithHero : Component
{
    protected override void OnLateFrame() => Position = Battlefield.Hero.Position;
}
