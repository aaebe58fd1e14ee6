/*
 * Puts granted merge materials into the player's stock and answers with a line rebuilt from
 * Material; a table's line is known only if its id and rarity agree.
 */
namespace Duskmere.Server;

/// <summary>What stands in for an item in a merge.</summary>
internal sealed class MaterialReward : IRewardKind
{
    public ResourceType Type => ResourceType.Material;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        Material.Find(line.itemId)?.Grade == line.currentRarity;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        call.Player.Inventory.Materials.Earn(line.itemId, line.value);
        return [Material.Find(line.itemId)!.Line(line.value)];
    }
}
