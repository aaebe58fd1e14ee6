namespace kwb.UI;

/// <summary>
/// An offer to raise somebody at once. It is grey while nobody is left to fight, since the morning raises all for nothing.
/// </summary>
public sealed class UntilDawn : Component
{
    protected override void OnFrame() => Node.Require<Button>().Interactable = !LevelManager.Current.IsNightOver;
}
