/*
 * Wraps the level-down page in a popup for gear that has no merges to undo. SetData fills the page
 * before showing it, and the page itself sends the request and hides the popup around it.
 */
using kwb.UI.RestoreEquipment.LevelDown;

namespace kwb.UI;

/// <summary>Asks before a piece of gear goes back to level 1.</summary>
public sealed class EquipmentLevelDownPopup : Panel, IBuildingTabScreen
{
    public LevelDownControl page = null!;

    public void SetData(EquipmentItem item)
    {
        page.SetData(item);
        Node.BringToFront();
        Show();
    }

    [Template("Popups/EquipmentLevelDownPopup")]
    private static Node Build() =>
        Ui.Popup<EquipmentLevelDownPopup>(
                "MENU_EQUIP_EQUIP_LEVEL_DOWN",
                popup => LevelDownControl.Build(out popup.page, Ui.Body("MENU_EQUIP_LEVEL_DOWN_REFUNDS")),
                tone: Tone.Neutral
            )
            .Hidden();
}
