/*
 * Answers questions about items from the game tables, as extension members on GameTables. KindOf
 * looks for a gear row first and falls back to the building table, and IsBuilding, the level cap
 * and the costs branch on its answer. CostOfLevels serves as both price and refund, so a change to
 * it moves both.
 */
namespace Duskmere.Server;

/// <summary>What the tables say of an owned item, be it gear or a building.</summary>
internal static class ItemTables
{
    /// <summary>
    /// Each rarity step above Normal raises the cap by this much: from a base of 20, two steps give
    /// 40. Legend gets one extra step.
    /// </summary>
    private const int LevelsPerRarity = 10;

    extension(GameTables tables)
    {
        public GearLevels GearLevels => tables.Get<GearLevels>("gear");

        public List<ConfigMergeRule> MergeRules => tables.Get<List<ConfigMergeRule>>("equipment_mere_rule");

        public IEnumerable<ItemInfoData> AllGear =>
            tables.Get<ItemInfoDatas>("item_info").listItemInfo.Where(row => tables.Gear(row.item_id) != null);

        public bool IsBuilding(OwnedItem item) => tables.KindOf(item.ItemId) > EquipmentType.All;

        /// <summary>Refuses the request for an item that the tables lack.</summary>
        public EquipmentType KindOf(int itemId) =>
            tables.Gear(itemId) is { } gear ? Enum.Parse<EquipmentType>(gear.item_type) : tables.Building(itemId).Type;

        /// <summary>Null for gear.</summary>
        public EquipmentAddonType? RoleOf(OwnedItem item) =>
            tables.IsBuilding(item) ? tables.Building(item.ItemId).AddonType : null;

        public BaseData? BaseStats(EquipmentType kind, Rarity rarity) =>
            tables.Get<List<BaseData>>("equipment_rarity").Find(row => row.type == kind && row.rarity == rarity);

        // Null when no rule has the item's rarity, so callers must handle an item that cannot be
        // merged or downgraded.
        public ConfigMergeRule? MergeRuleOf(OwnedItem item) =>
            tables.MergeRules.Find(rule => rule.rarity == item.Rarity);

        /// <summary>The step into Legend counts double.</summary>
        public int MaxLevelOf(OwnedItem item) =>
            (tables.IsBuilding(item) ? tables.Economy.MaxBuildingLevel : tables.GearLevels.MaxLevel)
            + LevelsPerRarity * (item.Rarity - Rarity.Normal + (item.Rarity == Rarity.Legend ? 1 : 0));

        /// <summary>What the levels between two have cost: fragments for a building, else gold and designs.</summary>
        public List<BaseRewardData> CostOfLevels(OwnedItem item, int from, int to)
        {
            if (to <= from)
                return [];
            // The target level is left out, because a cost belongs to the level being left: going
            // from 3 to 5 sums levels 3 and 4.
            var levels = Enumerable.Range(from, to - from).ToList();
            if (tables.IsBuilding(item))
                return [ItemLines.Fragments(item.ItemId, levels.Sum(tables.Economy.FragmentsToLeave))];
            var gear = tables.GearLevels;
            // With Gold 100, GoldPerLevel 10 and LevelsPerDesign 2, going from 3 to 5 takes 130 +
            // 140 = 270 gold and 2 + 3 = 5 designs.
            return
            [
                Rewards.Line(ResourceType.Gold, levels.Sum(gear.GoldToLeave)),
                Rewards.Line(ResourceType.Design, levels.Sum(gear.DesignsToLeave), kind: tables.KindOf(item.ItemId)),
            ];
        }
    }

    /// <summary>
    /// The building kinds are added by name because AllGear yields gear only. The second argument
    /// of Range is a count, so the scan ends exactly at Legend when Normal is 1. A missing row
    /// fails, as does one with neither attack nor health.
    /// </summary>
    [TableRule("equipment_rarity", "a row for every kind of item at every rarity")]
    private static bool HasBaseStats(GameTables tables) =>
        tables.Each(
            from kind in tables
                .AllGear.Select(gear => tables.KindOf(gear.item_id))
                .Distinct()
                .Concat([EquipmentType.Addon_tower, EquipmentType.Addon_dojo])
            from rarity in Enumerable.Range((int)Rarity.Normal, (int)Rarity.Legend)
            select new { kind, rarity = (Rarity)rarity },
            row => tables.BaseStats(row.kind, row.rarity) is { baseAtk: > 0 } or { baseHp: > 0 }
        );
}
