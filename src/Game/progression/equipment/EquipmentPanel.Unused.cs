namespace kwb.UI;

public sealed partial class EquipmentPanel
{
    public bool IsMergeGadget() => TechParts.HasMerge;

    /// <summary>The middle slot of the towers, and of the dojos, is underlined with the mean rarity of the three.</summary>
    public void UpdateMainBuildingRarityBG()
    {
        foreach (var middle in (int[])[(int)EquipmentEquipSlot.Tower2, (int)EquipmentEquipSlot.Dojo2])
            equipedItems[middle]
                .SetlineRarirty(
                    equipedItems.GetRange(middle - 1, 3).Sum(tile => (int?)tile.Data?.currentRarity ?? 0) / 3
                );
    }

    public Image? GetEquipmentButtionImage() => EquipmentButton.Image;

    public Image? GetFirstEquipmentItem() => _equipmentItems[0].button.Image;

    public Image? GetDojoButtonForTutorial() => equipedItems[(int)EquipmentEquipSlot.Dojo2].button.Image;
}
