namespace Duskmere.Server;

/// <summary>A line names its mount in the place of the item type; one for all gives shards of one, drawn at random.</summary>
internal sealed class MountShardReward : IRewardKind
{
    public ResourceType Type => ResourceType.MountShard;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        line.itemType == EquipmentType.All || (int)line.itemType - ItemIds.FirstMount is >= 0 and < ItemIds.MountKinds;

    public bool IsOfUse(PlayerCall call, BaseRewardData line) => MountsOf(line).Exists(id => TakesShards(call, id));

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        int mountId = call.AnyUseful(MountsOf(line), id => TakesShards(call, id));
        call.Player.MountShards.Earn(mountId, line.value);
        return [Rewards.Line(Type, line.value, kind: (EquipmentType)mountId)];
    }

    private static List<int> MountsOf(BaseRewardData line) =>
        line.itemType == EquipmentType.All
            ? [.. Enumerable.Range(ItemIds.FirstMount, ItemIds.MountKinds)]
            : [(int)line.itemType];

    /// <summary>Whether the mount's steps to come cost more than there is.</summary>
    private static bool TakesShards(PlayerCall call, int id) =>
        call.Tables.Get<MountsConfigs>("mount")
            .evolve_cost.Skip(1 + (call.Player.Mounts.Unlocked.GetValueOrDefault(id)?.Step ?? Stable.Locked))
            .Sum() > call.Player.MountShards.Of(id);
}

public sealed partial class Player
{
    /// <summary>By the id of the mount.</summary>
    public Counts<int> MountShards = [];
}
