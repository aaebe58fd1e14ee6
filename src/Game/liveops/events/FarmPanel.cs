namespace kwb.UI.Farm;

/// <summary>The dig board of the hidden treasure.</summary>
// TODO(liveops/later): a stand-in.
public sealed class FarmPanel : UnbuiltPopup
{
    /// <summary>Where shovels fly.</summary>
    public Label? numberShovel;
    public List<Widget> RockyList = [];

    public static FarmPanel? Instance => Scene.Sole<FarmPanel>();
}
