namespace kwb;

/// <summary>Keeps its node on the hero.</summary>
public class LightFollower : Component
{
    protected override void OnFrame() => Position = Battlefield.Hero.Position;
}
