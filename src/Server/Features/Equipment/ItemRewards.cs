/*
 * Grants the stackable things that level or merge items: fragments, designs and materials. In each
 * class Knows tells whether a line can be granted, and Give adds its value to a counter in the
 * player's inventory and returns the line to show.
 */
namespace Duskmere.Server;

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

    /// <summary>
    /// Building kinds lie above All, so a design line for them is not accepted.
    /// </summary>
    public bool Knows(GameTables tables, BaseRewardData line) => line.itemType <= EquipmentType.All;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        // Next yields 0 up to GearKinds - 1, so the gear kinds must hold those numbers in
        // EquipmentType.
        var kind =
            line.itemType == EquipmentType.All
                ? (EquipmentType)call.World.Random.Next(ItemIds.GearKinds)
                : line.itemType;
        call.Player.Inventory.Designs.Earn(kind, line.value);
        return [Rewards.Line(Type, line.value, kind: kind)];
    }
}

/// <summary>What stands in for an item in a merge.</summary>
internal sealed class MaterialReward : IRewardKind
{
    public ResourceType Type => ResourceType.Material;

    /// <summary>
    /// An id without a material gives null, which equals no rarity, so it fails along with a wrong
    /// grade.
    /// </summary>
    public bool Knows(GameTables tables, BaseRewardData line) =>
        Material.Find(line.itemId)?.Grade == line.currentRarity;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        call.Player.Inventory.Materials.Earn(line.itemId, line.value);
        return [Material.Find(line.itemId)!.Line(line.value)];
    }
}
