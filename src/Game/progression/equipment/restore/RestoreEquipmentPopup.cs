/*
 * Chooses which ways of undoing progress an item can be offered, and opens on the fitting page.
 * SetData sets the texts and tabs, then fills each page that applies. The level page is ready at
 * once, but the downgrade page needs a preview from the server, so the popup then opens only
 * through that page's callback.
 */
using kwb.UI.RestoreEquipment.DowngradeItem;
using kwb.UI.RestoreEquipment.LevelDown;

namespace kwb.UI.RestoreEquipment;

/// <summary>Gives back an item's levels or its merges, each on a tab that is there if the item has any.</summary>
public sealed class RestoreEquipmentPopup : Panel, IBuildingTabScreen
{
    /// <summary>
    /// These index the tabs, so they must follow the order of the labels and of the pages in Build.
    /// </summary>
    public const int LevelDownTab = 0,
        DowngradeTab = 1;

    public TabBar _tabItems = null!;
    public LevelDownControl _levelDown = null!;
    public DowngradeItemControl _downgradeItem = null!;
    public Label des = null!,
        des2 = null!;

    public static bool ItemCanDowngrade(EquipmentItem item) => item.Data!.IsAllowDowngrade();

    public void SetData(EquipmentItem item, bool isBuilding)
    {
        // Level 1 is the lowest, so there is something to refund only from level 2 on.
        var (hasLevels, hasMerges) = (item.Data!.currentLevel > 1, ItemCanDowngrade(item));
        LOCHelper.SetLOCTextByKey(
            des,
            isBuilding ? "MENU_RESTORE_LEVEL_DOWN_DESCRIPTION" : "MENU_EQUIP_LEVEL_DOWN_REFUNDS"
        );
        LOCHelper.SetLOCTextByKey(
            des2,
            isBuilding ? "MENU_RESTORE_DOWN_GRADE_DESCRIPTION" : "MENU_RESTORE_DOWN_GRADE_DESCRIPTION_EQUIPMENT"
        );
        _tabItems.tabs[LevelDownTab].Node.SetActive(hasLevels);
        _tabItems.tabs[DowngradeTab].Node.SetActive(hasMerges);
        // A single one would look like the button under the refund.
        _tabItems.Node.SetActive(hasLevels && hasMerges);
        // An item with both starts on the downgrade tab. One at level 5 without merges shows the
        // level page with no tab bar.
        _tabItems.Choose(hasMerges ? DowngradeTab : LevelDownTab);
        if (hasLevels)
            _levelDown.SetData(item);
        if (hasMerges)
            _downgradeItem.SetData(item, Open);
        else
            Open();
    }

    /// <summary>A slow preview may find that the player has left the item.</summary>
    private void Open()
    {
        if (!Lobby.equipmentLevelUpPopup.active)
            return;
        Node.BringToFront();
        Show();
    }

    [Template("Popups/RestoreEquipmentPopup")]
    private static Node Build() =>
        Ui.Popup<RestoreEquipmentPopup>(
                "MENU_RESTORE_TITLE",
                popup =>
                    Ui.Column(
                        TabBar.Build(
                            out popup._tabItems,
                            "MENU_EQUIP_EQUIP_LEVEL_DOWN",
                            "MENU_RESTORE_EQUIPMENT_DOWNGRADE"
                        ),
                        popup._tabItems.Pages(
                            LevelDownControl.Build(out popup._levelDown, Ui.Body(out popup.des)),
                            DowngradeItemControl.Build(out popup._downgradeItem, Ui.Body(out popup.des2))
                        )
                    ),
                tone: Tone.Neutral
            )
            .Hidden();
}
