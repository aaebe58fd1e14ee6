namespace kwb;

/// <summary>Lets a wired signal hide this node.</summary>
public sealed class DisableAction : Component
{
    public void Disable() => Node.Hide();
}
