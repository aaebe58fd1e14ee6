/*
 * Sorts owned items for the gear screen and supplies the label and the successor of each sort
 * order. Sorted compares the tuples from KeyOf field by field, so a later field counts only when
 * the earlier ones tie.
 */
namespace kwb.Equipment;

/// <summary>The three orders in which owned items are listed.</summary>
public static class ItemOrder
{
    public static string TextKeyOf(EquipmentPanelSortType order) => "MENU_EQUIP_" + order.ToString().ToUpperInvariant();

    public static EquipmentPanelSortType Next(this EquipmentPanelSortType order) =>
        order == EquipmentPanelSortType.Level ? EquipmentPanelSortType.Rarity : order + 1;

    public static List<EquipmentData> Sorted(this IEnumerable<EquipmentData> items, EquipmentPanelSortType order) =>
        [.. items.OrderBy(item => KeyOf(item, order))];

    private static (int, int, int, int, int) KeyOf(EquipmentData item, EquipmentPanelSortType order)
    {
        // Keys sort upwards, so negated values put the highest first: level 9 becomes -9 and
        // precedes -3.
        var (super, rarity, slot, level) = (
            item.isSupper ? 0 : 1,
            -(int)item.currentRarity,
            (int)item.equipmentType,
            -item.currentLevel
        );
        return order switch
        {
            EquipmentPanelSortType.Rarity => (super, rarity, slot, level, item.equipmentId),
            EquipmentPanelSortType.Slot => (slot, super, rarity, level, item.equipmentId),
            _ => (super, level, rarity, slot, item.equipmentId),
        };
    }
}
