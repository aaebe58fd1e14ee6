namespace kwb.UI;

/// <summary>A building's strength as its page shows it: the item's stats, times the factors of its first tier in town.</summary>
public static class BuildingStats
{
    /// <summary>What a building does with its attack: two kinds shield or heal instead of hitting.</summary>
    public static string NameKeyOfAttack(int itemId) =>
        itemId switch
        {
            BuildingItemId.NanoShieldTower => "ITEM_STAT_SHIELD",
            BuildingItemId.HealingDroneDojo => "ITEM_STAT_HEALING",
            _ => ItemRules.TextKeyOf(StatType.BulletDamage),
        };

    public static float FactorOf(EquipmentData item, StatType stat)
    {
        if (stat == StatType.BulletDamage)
        {
            var skill = BuildingHelper.FindActive(BuildingHelper.GetSkillIDFromEquipmentID(item.equipmentId));
            return skill?.listDamageMultiplier is [var first, ..] ? first : 1;
        }
        var tier = GameDataManager.buildingDatas.listBuilding.Find(row =>
            row.equipID == item.equipmentId && row.buildingTier == 1
        );
        var factor =
            stat == StatType.Armor ? tier?.buildingArmor
            : item.equipmentType == EquipmentType.Addon_tower ? tier?.buildingHP
            : tier?.crewHp;
        return factor ?? 1;
    }
}
