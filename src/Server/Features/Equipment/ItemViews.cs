namespace Duskmere.Server;

/// <summary>Shows a player's items to the client. One that the tables lack is kept, but not shown.</summary>
internal static class ItemViews
{
    public static EquipmentData Describe(this PlayerCall call, OwnedItem item)
    {
        if (call.Tables.Gear(item.ItemId) is { } gear)
            return DescribeGear(item, gear);
        var building = call.Tables.Building(item.ItemId);
        var economy = call.Economy;
        return new()
        {
            dataId = item.Id,
            equipmentId = item.ItemId,
            name = "",
            description = "",
            equipmentType = building.Type,
            addonType = building.AddonType,
            currentRarity = item.Rarity,
            currentLevel = item.Level,
            maxLevel = economy.MaxBuildingLevel,
            baseDatas = building.StatsAt(1),
            levelBonus = building.StatsAt(item.Level),
            nextLevelBonus = building.StatsAt(Math.Min(item.Level + 1, economy.MaxBuildingLevel)),
            // The client takes the first line for the fragments.
            levelUpPrice = [new() { type = ResourceType.Fragment, value = economy.FragmentsToLeave(item.Level) }],
            effectBonus = [],
            levelDownReward = [],
            equipmentEffectDescriptions = [],
            buildingEffectDescriptions = [],
        };
    }

    /// <summary>Gear has no levels or stats: it acts through its effects, one for each rarity above the lowest.</summary>
    private static EquipmentData DescribeGear(OwnedItem item, ItemInfoData gear) =>
        new()
        {
            dataId = item.Id,
            equipmentId = item.ItemId,
            name = gear.item_name,
            description = gear.item_description,
            equipmentType = Enum.Parse<EquipmentType>(gear.item_type),
            currentRarity = item.Rarity,
            currentLevel = item.Level,
            maxLevel = item.Level,
            baseDatas = [],
            levelBonus = [],
            nextLevelBonus = [],
            levelUpPrice = [],
            effectBonus = [],
            levelDownReward = [],
            equipmentEffectDescriptions = [.. Enumerable.Range(1, 5).Select(n => $"{item.ItemId}_item_effect{n}")],
            buildingEffectDescriptions = [],
        };

    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile)
    {
        var inventory = call.Player.Inventory;
        var items = inventory.Items.FindAll(item => call.Tables.HasItem(item.ItemId));
        var owned = profile.equipmentDataResponse;
        owned.equipmentDatas = [.. items.Select(call.Describe)];
        owned.equipedData = new();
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
        owned.materials =
        [
            .. from stack in inventory.Materials
            let place = stack.Key - ItemIds.FirstGearMaterial
            where stack.Value > 0
            select new MaterialData
            {
                id = stack.Key,
                type = (EquipmentType)(place % ItemIds.GearKinds),
                rarity = place < ItemIds.GearKinds ? Rarity.Excellent : Rarity.Epic,
                quantity = stack.Value,
            },
        ];
    }
}
