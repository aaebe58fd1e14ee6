/*
 * Finds the item of a building slot by its offset from Tower1 in a list, or through
 * BuildingsEquipmentSlot, which BindBuildingEquipSlot fills.
 */
using static kwb.Data.EquipmentEquipSlot;

namespace kwb;

public static partial class BuildingMetaHelper
{
    public static int GetIndex(EquipmentEquipSlot slot) => slot - Tower1;

    public static T GetBuildingItem<T>(List<T> list, EquipmentEquipSlot slot) => list[GetIndex(slot)];

    /// <summary>0 for an empty slot.</summary>
    public static int GetBuildingAdonType(EquipmentEquipSlot slot) =>
        BuildingsEquipmentSlot.TryGetValue(slot, out var item) ? GameDataManager.GetAdonType(item.equipmentId) : 0;

    /// <summary>
    /// Throws for an empty slot, since binding adds no entry for one.
    /// </summary>
    public static EquipmentData GetBuildingEquipedData(EquipmentEquipSlot slot) => BuildingsEquipmentSlot[slot];
}
