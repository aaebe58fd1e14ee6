namespace kwb.UI;

/// <summary>An offer to raise somebody at once, which goes with the night's last enemy.</summary>
public sealed class UntilDawn : Component
{
    protected override void OnFrame()
    {
        if (LevelManager.Current.IsFightOver)
            Node.Hide();
    }
}
