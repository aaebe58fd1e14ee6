/*
 * Builds the node tree of the building tab and fills the panel's fields through out parameters and
 * assignments on the way. The totals, the six slots and the three entries stand above the stock of
 * spare and locked tiles. SlotChoice comes next to the stock in the same column, because
 * ShowChoice shows one in place of the other. The slot lists are filled in the order in which the
 * rows are built, and the equipping code relies on that order.
 */
namespace kwb.UI;

public sealed partial class BuildingPanel
{
    /// <summary>
    /// The flying copy lies beside the column in the layer, not in it, so it takes no room among
    /// the rows. It starts hidden and must stay so until Put, since OnSelectItem ignores taps while
    /// it is active.
    /// </summary>
    [Template("Popups/BuildingPanel")]
    private static Node Build() =>
        TabScreen
            .Build<BuildingPanel>(
                columns: 2,
                body: panel =>
                    Ui.Layer(
                        Ui.Column(
                                Ui.Row(
                                    Ui.Ribbon("BUILDING_TAB_TITLE"),
                                    Ui.BackButton(out panel.closeButton).At(Spot.Left)
                                ),
                                Ui.Row(Slots(panel), Entries(panel)).Gap(16),
                                panel.equipmentGroupPanel = Stock(panel),
                                SlotChoice.Build(
                                    out panel.buildingEquipFullSlot,
                                    BuildingItem.Build().As(out panel.tempBuidingItemChoosing),
                                    out panel.choiceHint,
                                    out panel.cancelEquipFullSlotBtn
                                )
                            )
                            .Gap(12)
                            .Fill(),
                        BuildingItem.Build().At(Spot.Centre).As(out panel.equipmentItemPref)
                    )
            )
            .Set<BuildingPanel>(panel => panel.Node.As(out panel.page))
            .Hidden();

    /// <summary>
    /// Towers must be built before dojos: SlotsOf takes tiles 0 to 2 for towers and 3 to 5 for
    /// dojos, and LoadEquippedItems pairs the tiles with the equipped data by position.
    /// </summary>
    private static Node Slots(BuildingPanel panel) =>
        Ui.Plate(
                Ui.Row(
                    Ui.Pill(out panel.combatPowerText, "Loadout/Power", 330),
                    Ui.Pill(out panel.hpText, "Icons/Heart", 330)
                ),
                Ui.Column(SlotRow(panel, EquipmentType.Addon_tower), SlotRow(panel, EquipmentType.Addon_dojo))
                    .Gap(12)
                    .InLanes(),
                Ui.Small("BUILDING_TAB_FIRST").As(out panel.orderHint).Light()
            )
            .Pad(16, 16)
            .Tall();

    private static Node SlotRow(BuildingPanel panel, EquipmentType kind)
    {
        var row = Ui.Row().Gap(20);
        for (var i = 0; i < SlotsPerKind; i++)
        {
            var (rim, shade) = (Ui.Highlight().Fill(-18).Pulsing(), Ui.Veil("Icons/Lock", 0));
            var tile = BuildingItem.Build().At(Spot.Centre);
            // The socket becomes the tile's parent, and Put flies the copy to the position of that
            // parent.
            row.With(EquipmentPanel.Socket(kind, BuildingItem.Size).With(rim, tile, shade));
            // Tile, rim and shade are added in the same pass, since SetStatusBuildingEquipment
            // uses the tile's index for all three lists. The second dojo has index 3 + 1 = 4 in
            // each.
            panel.equipedItems.Add(tile.Require<BuildingItem>());
            panel.slotRims.Add(rim);
            panel.slotShades.Add(shade);
        }
        return row;
    }

    /// <summary>
    /// The panel's button and badge shortcuts, such as sidekickBtn and notiSideKick, read through
    /// these three entries, so they work only once this has run.
    /// </summary>
    private static Node Entries(BuildingPanel panel) =>
        Ui.Column(
                LoadoutEntry.Build(
                    out panel.equipmentEntry,
                    "equipmentBtn",
                    "Loadout/Gear",
                    "MENU_EQUIP_GEAR",
                    Tone.Primary
                ),
                LoadoutEntry.Build(
                    out panel.sidekickEntry,
                    "sidekickBtn",
                    "Loadout/SideKicks",
                    "GLOBAL_SIDEKICK",
                    Tone.Teal
                ),
                LoadoutEntry.Build(out panel.mountEntry, "mountBtn", "Loadout/Mounts", "GLOBAL_MOUNT", Tone.Epic)
            )
            .Gap(22)
            .Hug();

    /// <summary>
    /// A cell of the spare grid is 90 higher than the tile for its Equip button: 220 for the
    /// picture, a gap of 6 and 84 for the button make 310. Locked tiles have no such button, so
    /// their cells stay square.
    /// </summary>
    private static Node Stock(BuildingPanel panel) =>
        Ui.Column(
                Ui.Row(
                        Ui.Column(Ui.Number("BUILDING_TAB_SPARES").Left(), Ui.Small("BUILDING_TAB_HINT").Light().Left())
                            .Gap(0),
                        Ui.Button(out panel.unifyBtn, "MENU_EQUIP_MERGE", Tone.Confirm)
                            .Compact()
                            .With(Ui.Badge(out panel.notiMerge, News.Choice)),
                        Ui.Button(out panel.sortBtn, out panel.sortTxt).Compact()
                    )
                    .Gap(12)
                    .Pad(16, 0),
                Ui.List(
                        out _,
                        0,
                        panel.targetPosBuildingItem = Ui.Grid(
                                0,
                                BuildingItem.Size,
                                BuildingItem.Size + 90,
                                BuildingItem.Build(inGrid: true)
                            )
                            .Gap(32),
                        panel.lockTitlePanel = Ui.Row(Ui.Divider(), Ui.Number("BUILDING_TAB_LOCKED"), Ui.Divider()),
                        panel.lockGroupPanel = Ui.Grid(0, BuildingItem.Size, BuildingItem.Size, BuildingItem.Build())
                            .Gap(32)
                    )
                    .As(out panel.scrollRectBuilding)
            )
            .Gap(12)
            .Tall();
}
