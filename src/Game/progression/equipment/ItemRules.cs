namespace kwb.Equipment;

/// <summary>What the equipment screens ask about an owned item.</summary>
public static class ItemRules
{
    /// <summary>The name of an item's main stat.</summary>
    public static string TextKeyOf(StatType stat) => stat == StatType.MaxHP ? "ITEM_STAT_HP" : "ITEM_STAT_ATK";

    /// <summary>The item that a reward would be, for a preview.</summary>
    public static EquipmentData AsItem(this BaseRewardData reward) =>
        new()
        {
            dataId = reward.dataID ?? "",
            equipmentId = reward.itemId,
            name = reward.name ?? "",
            description = reward.description ?? "",
            currentLevel = reward.currentLevel,
            equipmentType = reward.itemType,
            isSupper = reward.isSupper,
            maxLevel = reward.maxLevel,
            currentRarity = reward.currentRarity,
            baseDatas = reward.baseDatas ?? [],
            effectBonus = reward.effectBonus ?? [],
            levelBonus = reward.levelBonus ?? [],
            nextLevelBonus = [],
            levelUpPrice = reward.levelUpPrice ?? [],
            levelDownReward = [],
            equipmentEffectDescriptions = reward.equipmentEffectDescriptions ?? [],
            buildingEffectDescriptions = [],
        };

    /// <summary>A building that the player does not own, for its tile.</summary>
    public static EquipmentData AsUnowned(this ItemInfoData building)
    {
        var item = WireJson.Blank<EquipmentData>();
        (item.equipmentId, item.equipmentType) = (building.item_id, Enum.Parse<EquipmentType>(building.item_type));
        item.currentLevel = 1;
        return item;
    }

    extension(EquipmentData item)
    {
        public bool IsOwned => item.currentRarity >= Rarity.Normal;

        /// <summary>A building's <see cref="EquipmentAddonType"/>; all gear has the same.</summary>
        public int Role => GameDataManager.GetAdonType(item.equipmentId);

        /// <summary>
        /// What a battle takes from a building, to tell its copies apart. Their stats all grow alike, with the level and the
        /// rarity; the perks come with the level alone.
        /// </summary>
        public (float Stats, int Perks) Might =>
            (item.levelBonus?.Sum(line => line.value) ?? 0, BuildingHelper.ConverToPerk(item.currentLevel));

        /// <summary>Every line of the next level's price is covered. An item without a price is never ready.</summary>
        public bool IsReadyToLevelUp =>
            item.levelUpPrice is [_, ..]
            && item.currentLevel != item.maxLevel
            && item.levelUpPrice.TrueForAll(line =>
                GameDataHelper.GetResourceValueByType(line.type, item.equipmentType) >= line.value
            );
    }

    extension(EquipmentData? building)
    {
        /// <summary>
        /// Another copy of the same building, with which a battle gains something and loses nothing. Where one copy has the
        /// higher stats and the other more perks, neither is better.
        /// </summary>
        public bool IsBetterCopyOf(EquipmentData other) =>
            building?.equipmentId == other.equipmentId
            && building.Might != other.Might
            && building.Might.Stats >= other.Might.Stats
            && building.Might.Perks >= other.Might.Perks;
    }

    extension(EquipmentType type)
    {
        public bool IsBuilding => type is EquipmentType.Addon_tower or EquipmentType.Addon_dojo;
    }
}
