namespace kwb.UI;

/// <summary>Turns an upright arrow the way that leads from the hero to a place of the battlefield.</summary>
public sealed class Compass : Component
{
    [Transient]
    public Vector2 goal;

    protected override void OnFrame() => Node.LocalRotation = (goal - Battlefield.Hero.Position).Angle - 90;
}
