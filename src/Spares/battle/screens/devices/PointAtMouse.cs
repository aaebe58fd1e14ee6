namespace kwb;

/// <summary>Finds the node that holds a gun, for whatever aims it.</summary>
public sealed class PointAtMouse : Component
{
    public Node? gunHolder;

    public Node? GunHolder => gunHolder ??= Node.Parent?.Parent;
}
