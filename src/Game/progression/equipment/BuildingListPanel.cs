/*
 * Builds an empty panel; loading its rows does nothing, and GetFirstBuildingItem returns null,
 * which callers must handle.
 */
namespace kwb.UI;

// TODO(progression/equipment): a stand-in.
public sealed class BuildingListPanel : Panel
{
    public void LoadDataUIBuildingRow() { }

    public Image? GetFirstBuildingItem() => null;

    [Template("Popups/BuildingListPanel")]
    static Node Build() => Ui.Panel<BuildingListPanel>(panel => Ui.Layer());
}
