namespace Duskmere.Server;

/// <summary>Gear and buildings, a line for each copy; or choice chests, which wait in the bag.</summary>
internal sealed class EquipmentReward : IRewardKind
{
    public ResourceType Type => ResourceType.Equipment;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        line.itemType == EquipmentType.Choice || tables.HasItem(line.itemId);

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var inventory = call.Player.Inventory;
        int copies = Math.Max(1, line.value);
        if (line.itemType == EquipmentType.Choice)
        {
            inventory.ChoiceChests.Earn(line.itemId, copies);
            return [line];
        }
        var rarity = line.currentRarity;
        if (call.Tables.Gear(line.itemId) is { } gear)
            line.itemType = Enum.Parse<EquipmentType>(gear.item_type);
        else if (call.Tables.Building(line.itemId) is var building)
            (line.itemType, rarity) = (building.Type, building.Rarity);
        (line.value, line.currentLevel) = (1, 1);
        for (int copy = 0; copy < copies; copy++)
            inventory.Add(line.itemId, rarity);
        return Enumerable.Repeat(line, copies);
    }
}

internal sealed class FragmentReward : IRewardKind
{
    public ResourceType Type => ResourceType.Fragment;

    public bool Knows(GameTables tables, BaseRewardData line) => tables.Buildings.Exists(row => row.Id == line.itemId);

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        call.Player.Inventory.Fragments.Earn(line.itemId, line.value);
        return [line];
    }
}

/// <summary>Designs of one kind of gear. A line for all kinds gives those of one, drawn at random.</summary>
internal sealed class DesignReward : IRewardKind
{
    public ResourceType Type => ResourceType.Design;

    public bool Knows(GameTables tables, BaseRewardData line) => line.itemType <= EquipmentType.All;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var kind =
            line.itemType == EquipmentType.All
                ? (EquipmentType)call.World.Random.Next(ItemIds.GearKinds)
                : line.itemType;
        call.Player.Inventory.Designs.Earn(kind, line.value);
        return [Rewards.Line(Type, line.value, kind: kind)];
    }
}

/// <summary>What stands in for a piece of gear in a merge.</summary>
internal sealed class MaterialReward : IRewardKind
{
    public ResourceType Type => ResourceType.Material;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        line is { itemType: < EquipmentType.All, currentRarity: Rarity.Excellent or Rarity.Epic };

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        call.Player.Inventory.Materials.Earn(line.itemId, line.value);
        return [line];
    }
}
