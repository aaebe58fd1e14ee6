namespace kwb;

/// <summary>
/// Holds a shot's picture above it, however the shot is turned. Shots travel and hit on the ground, where the units'
/// feet are, but should be seen at chest height.
/// </summary>
[HookOrder(-1)]
public class Lift : Component
{
    public float height;

    protected override void OnEnable() => OnLateFrame();

    protected override void OnLateFrame() => Position = Node.Parent!.Position + new Vector2(0, height);
}
