namespace kwb.Equipment;

/// <summary>What the equipment screens ask about an owned item.</summary>
public static class ItemRules
{
    extension(EquipmentData item)
    {
        /// <summary>Every line of the next level's price is covered. An item without a price is never ready.</summary>
        public bool IsReadyToLevelUp =>
            item.levelUpPrice is [_, ..]
            && item.currentLevel != item.maxLevel
            && item.levelUpPrice.TrueForAll(line =>
                GameDataHelper.GetResourceValueByType(line.type, item.equipmentType) >= line.value
            );
    }

    extension(EquipmentType type)
    {
        public bool IsBuilding => type is EquipmentType.Addon_tower or EquipmentType.Addon_dojo;
    }
}
