/*
 * Finds tiles and returns the pictures of their buttons, for callers that point at something in
 * the tab. Spares come from the grid as last filled, slots from the fixed rows.
 */
namespace kwb.UI;

public sealed partial class BuildingPanel
{
    public bool IsEquipedItem(BuildingItem tile) => equipedItems.Contains(tile);

    public Image? GetFirstBuildingItem() => buildingItems.FirstOrDefault()?.button.Image;

    /// <summary>The first spare building of which no copy is equipped, scrolled into view.</summary>
    public Image? GetNewBuildingItem()
    {
        if (buildingItems.Find(tile => SlotHolding(tile.Data!) is null) is not { } fresh)
            return null;
        scrollRectBuilding.FocusOnItem(fresh.Node.Box());
        return fresh.button.Image;
    }

    public Image? GetTowerButtonForTutorial() => SlotToReplace(EquipmentType.Addon_tower).button.Image;

    public Image? GetDojoButtonForTutorial() => SlotToReplace(EquipmentType.Addon_dojo).button.Image;

    public Image? GetEquipmentButtionImage() => equipmentBtn.Image;

    /// <summary>
    /// Prefers the slot whose building shares its role with the one waiting in
    /// tempBuidingItemChoosing, else takes the first slot of the kind.
    /// </summary>
    private BuildingItem SlotToReplace(EquipmentType kind)
    {
        var slots = SlotsOf(kind);
        return slots.Find(slot => slot.Data?.Role == tempBuidingItemChoosing.Data?.Role) ?? slots[0];
    }
}
