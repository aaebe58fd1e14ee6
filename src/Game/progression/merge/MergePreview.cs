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

        Stat = target.equipmentType.IsBuilding ? StatOfBuilding(target) : StatOfGear(target);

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

    private static BaseData? RowOf(EquipmentData item, Rarity rarity) =>
        GameDataManager.baseEquipmentData?.GetData(item.equipmentType, rarity);

    /// <summary>The levels are kept, and add the same to each rarity.</summary>
    private static (string, float, float)? StatOfGear(EquipmentData target)
    {
        if (
            RowOf(target, target.currentRarity + 1) is not { } row
            || target.baseDatas is not [{ type: StatType.MaxHP or StatType.BulletDamage } main, ..]
        )
            return null;
        var (plain, super) = main.type == StatType.MaxHP ? (row.baseHp, row.basehpS) : (row.baseAtk, row.baseAtkS);
        var levels = target.levelBonus is [var bonus, ..] ? bonus.value : 0;
        return (
            LOCHelper.GetLOCText(ItemRules.TextKeyOf(main.type)),
            main.value + levels,
            (target.isSupper ? super : plain) + levels
        );
    }

    /// <summary>All of a building's stats grow with its rarity.</summary>
    private static (string, float, float)? StatOfBuilding(EquipmentData target)
    {
        if (
            RowOf(target, target.currentRarity) is not { baseAtk: > 0 } row
            || RowOf(target, target.currentRarity + 1) is not { } next
            || target.levelBonus?.Find(line => line.type == StatType.BulletDamage) is not { } attack
        )
            return null;
        var shown = attack.value * BuildingStats.FactorOf(target, StatType.BulletDamage);
        return (
            LOCHelper.GetLOCText(BuildingStats.NameKeyOfAttack(target.equipmentId)),
            MathF.Floor(shown),
            MathF.Floor(shown * next.baseAtk / row.baseAtk)
        );
    }
}
