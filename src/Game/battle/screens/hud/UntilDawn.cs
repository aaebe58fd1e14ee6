namespace kwb.UI;

/// <summary>
/// An offer to raise somebody at once, which goes as the night is decided. It is grey while nobody is left to fight, since
/// the morning raises all for nothing.
/// </summary>
public sealed class UntilDawn : Component
{
    protected override void OnFrame()
    {
        var level = LevelManager.Current;
        Node.Require<Button>().Interactable = !level.IsNightOver;
        if (level.IsNightDecided)
            Node.Hide();
    }
}
