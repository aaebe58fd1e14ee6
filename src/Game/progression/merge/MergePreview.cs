namespace kwb.Equipment;

/// <summary>What an item will be at its next rarity.</summary>
public sealed class MergePreview
{
    public MergePreview(EquipmentData target)
    {
        var rarity = target.currentRarity;
        Item = WireJson.Clone(target);
        Item.currentRarity++;
        Item.maxLevel += Item.currentRarity > Rarity.Epic_3 ? 20 : 10;

        var row = GameDataManager.baseEquipmentData?.GetData(target.equipmentType, Item.currentRarity);
        if (row is not null && target.baseDatas is [{ type: StatType.MaxHP or StatType.BulletDamage } main, ..])
        {
            var (plain, super) = main.type == StatType.MaxHP ? (row.baseHp, row.basehpS) : (row.baseAtk, row.baseAtkS);
            Stat = (LOCHelper.GetLOCText(ItemRules.TextKeyOf(main.type)), main.value, target.isSupper ? super : plain);
        }

        // A building's perks come with its levels, and gear gains an effect only as it enters a grade.
        var grade = EquipmentRarityHelper.ConvertToIndex(rarity);
        if (
            !target.isAddonEquipment()
            && EquipmentRarityHelper.ConvertToIndex(Item.currentRarity) > grade
            && target.equipmentEffectDescriptions?.ElementAtOrDefault(grade - 1) is { } key
            && LOCHelper.Has(key.Replace(" ", ""))
        )
            Effect = ItemEffects.TextOf(key);
    }

    public EquipmentData Item { get; }

    /// <summary>The main stat; null if the tables have none.</summary>
    public (string Name, float Old, float New)? Stat { get; }

    /// <summary>The effect that the merge unlocks, if any.</summary>
    public string Effect { get; } = "";
}
