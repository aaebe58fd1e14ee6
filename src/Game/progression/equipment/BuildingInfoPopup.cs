/*
 * Builds a panel that holds just an upgrade button; ShowInfoBuilding accepts a reward and leaves
 * the panel unchanged.
 */
namespace kwb.UI;

// TODO(progression/equipment): a stand-in.
public sealed class BuildingInfoPopup : Panel
{
    public Button upgradeBuildingBtn = null!;

    public void ShowInfoBuilding(BaseRewardData reward) { }

    [Template("Popups/BuildingInfoPopup")]
    static Node Build() =>
        Ui.Panel<BuildingInfoPopup>(panel => Ui.IconButton(out panel.upgradeBuildingBtn, "Icons/ArrowUp"));
}
