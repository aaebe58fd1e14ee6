/*
 * Credits fragments to the building named by the line's itemId, which must be in the building
 * table, and returns the line unchanged.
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
