namespace Duskmere.Server;

/// <summary>The reward lines of items and of what levels them.</summary>
internal static class ItemLines
{
    /// <summary>The line names its building in the place of the item type too.</summary>
    public static BaseRewardData Fragments(int buildingId, int amount, Rarity rarity = Rarity.Normal) =>
        new()
        {
            type = ResourceType.Fragment,
            itemId = buildingId,
            itemType = (EquipmentType)buildingId,
            currentRarity = rarity,
            value = amount,
        };

    public static BaseRewardData Item(this GameTables tables, int itemId, Rarity rarity, int level = 1) =>
        new()
        {
            type = ResourceType.Equipment,
            itemId = itemId,
            itemType = tables.KindOf(itemId),
            isSupper = tables.Gear(itemId)?.item_super == true,
            currentRarity = rarity,
            currentLevel = level,
            value = 1,
        };

    public static BaseRewardData Item(this GameTables tables, OwnedItem item) =>
        tables.Item(item.ItemId, item.Rarity, item.Level);
}
