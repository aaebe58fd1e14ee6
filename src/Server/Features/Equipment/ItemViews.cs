/*
 * Builds the equipment part of the player's profile. Share filters and orders the owned items,
 * passes each to Describe, then fills in the slots and the stacks of fragments, designs and
 * materials. Describe sets what gear and buildings have in common and leaves the stats to
 * DescribeGear or DescribeBuilding, which write into the same view. Stats are worked out anew from
 * the tables each time.
 */
namespace Duskmere.Server;

/// <summary>Shows a player's items to the client. One that the tables lack is kept, but not shown.</summary>
internal static class ItemViews
{
    /// <summary>
    /// The item must be in the tables, since KindOf refuses one that is not; Share filters those
    /// out beforehand.
    /// </summary>
    public static EquipmentData Describe(this PlayerCall call, OwnedItem item)
    {
        var tables = call.Tables;
        // The price is filled in even at the highest level, so it does not tell whether a level
        // can still be bought; compare currentLevel with maxLevel for that.
        var view = new EquipmentData
        {
            dataId = item.Id,
            equipmentId = item.ItemId,
            name = "",
            description = "",
            equipmentType = tables.KindOf(item.ItemId),
            currentRarity = item.Rarity,
            currentLevel = item.Level,
            maxLevel = tables.MaxLevelOf(item),
            levelUpPrice = tables
                .CostOfLevels(item, item.Level, item.Level + 1)
                .ConvertAll(line => new ResourceData { type = line.type, value = line.value }),
            levelDownReward = tables.CostOfLevels(item, 1, item.Level),
            effectBonus = [],
            equipmentEffectDescriptions = [],
            buildingEffectDescriptions = [],
            baseDatas = [],
            levelBonus = [],
            nextLevelBonus = [],
        };
        if (tables.Gear(item.ItemId) is { } gear)
            DescribeGear(tables, gear, view);
        else
            DescribeBuilding(tables, tables.Building(item.ItemId), view);
        return view;
    }

    /// <summary>A building's level bonus is its whole stat, which grows with its kind's row for the rarity.</summary>
    private static void DescribeBuilding(GameTables tables, BuildingItem building, EquipmentData view)
    {
        // Growth is relative to Normal, where it is 1. With baseAtk 10 at Normal and 15 at this
        // rarity it is 1.5, so bullet damage at level 3 is 1.5 * (20 + 4) = 36.
        float growth = Attack(view.currentRarity) / Attack(Rarity.Normal);
        view.addonType = building.AddonType;
        view.baseDatas = BuildingItem.StatsAt(1, growth);
        view.levelBonus = BuildingItem.StatsAt(view.currentLevel, growth);
        // At the cap this repeats the current stats.
        view.nextLevelBonus = BuildingItem.StatsAt(Math.Min(view.currentLevel + 1, view.maxLevel), growth);

        float Attack(Rarity rarity) => tables.BaseStats(building.Type, rarity)!.baseAtk;
    }

    /// <summary>Gear has one stat, and acts besides through its effects: one for each grade above the lowest.</summary>
    private static void DescribeGear(GameTables tables, ItemInfoData gear, EquipmentData view)
    {
        var row = tables.BaseStats(view.equipmentType, view.currentRarity)!;
        // A positive baseAtk makes this an attack item; otherwise the health columns are used.
        // Only the chosen stat reaches the view.
        var (stat, plain, super, perLevel) =
            row.baseAtk > 0
                ? (StatType.BulletDamage, row.baseAtk, row.baseAtkS, tables.GearLevels.AttackPerLevel)
                : (StatType.MaxHP, row.baseHp, row.basehpS, tables.GearLevels.HpPerLevel);
        (view.name, view.description, view.isSupper) = (gear.item_name, gear.item_description, gear.item_super);
        view.baseDatas = Line(gear.item_super ? super : plain);
        // Level 1 brings no bonus. With 2 per level, an item at level 5 shows 8 here and 10 for
        // the next level.
        view.levelBonus = Line(perLevel * (view.currentLevel - 1));
        // The next level's bonus counts currentLevel steps, held at maxLevel - 1 so that it equals
        // the current bonus at the cap.
        view.nextLevelBonus = Line(perLevel * Math.Min(view.currentLevel, view.maxLevel - 1));
        view.equipmentEffectDescriptions = [.. Enumerable.Range(1, 5).Select(n => $"{gear.item_id}_item_effect{n}")];

        List<StatData> Line(float value) => [new() { type = stat, value = value }];
    }

    /// <summary>
    /// Writes into the equipmentDataResponse that the profile already carries, so that object must
    /// exist before this runs.
    /// </summary>
    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        var inventory = call.Player.Inventory;
        // The build menu keeps to this order, so the buildings of the loadout are its first page.
        List<string> loadout =
        [
            .. inventory
                .Slots.Where(slot => slot.Key >= EquipmentEquipSlot.Tower1)
                .OrderBy(slot => slot.Key)
                .Select(slot => slot.Value),
        ];
        // Loadout items sort by their place in it and the others share the place after the last:
        // with three in the loadout, places 0 to 2 and then 3. OrderBy is stable, so the others,
        // equipped gear among them, keep the order in which they came.
        List<OwnedItem> items =
        [
            .. inventory
                .Items.Where(item => call.Tables.HasItem(item.ItemId))
                .OrderBy(item => loadout.IndexOf(item.Id) is >= 0 and var place ? place : loadout.Count),
        ];
        var owned = profile.equipmentDataResponse;
        owned.equipmentDatas = [.. items.Select(call.Describe)];
        owned.equipedData = new();
        // The lookup goes through the filtered items, so a slot whose item the tables lack is sent
        // as empty, just like an unused one.
        foreach (var slot in Enum.GetValues<EquipmentEquipSlot>())
            owned.equipedData.In(slot) =
                items.Find(item => item.Id == inventory.Slots.GetValueOrDefault(slot))?.Id ?? "";
        owned.fragments =
        [
            .. from stack in inventory.Fragments
            where call.Tables.HasItem(stack.Key)
            select new FragmentData
            {
                id = stack.Key,
                type = ResourceType.Fragment,
                item_id = stack.Key,
                buildingID = stack.Key,
                quantity = stack.Value,
            },
        ];
        // Designs are stored by gear kind, so the id sent to the client is derived from the kind.
        owned.designs =
        [
            .. from stack in inventory.Designs
            select new DesignData
            {
                id = ItemIds.Of(ResourceType.Design, kind: stack.Key),
                type = stack.Key,
                quantity = stack.Value,
            },
        ];
        // Stacks that have run down to zero are left out, as are ids that no material has.
        owned.materials =
        [
            .. from stack in inventory.Materials
            let material = Material.Find(stack.Key)
            where stack.Value > 0 && material != null
            select new MaterialData
            {
                id = stack.Key,
                type = material.Kind,
                rarity = material.Grade,
                quantity = stack.Value,
            },
        ];
    }
}
