namespace Duskmere.Server;

/// <summary>A line names its mount in the place of the item type; one for all gives shards of one, drawn at random.</summary>
internal sealed class MountShardReward : IRewardKind
{
    public ResourceType Type => ResourceType.MountShard;

    public bool Knows(GameTables tables, BaseRewardData line) =>
        line.itemType == EquipmentType.All || (int)line.itemType - ItemIds.FirstMount is >= 0 and < ItemIds.MountKinds;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        int mountId =
            line.itemType == EquipmentType.All
                ? ItemIds.FirstMount + call.World.Random.Next(ItemIds.MountKinds)
                : (int)line.itemType;
        call.Player.MountShards.Earn(mountId, line.value);
        return [Rewards.Line(Type, line.value, kind: (EquipmentType)mountId)];
    }
}

public sealed partial class Player
{
    /// <summary>By the id of the mount.</summary>
    public Counts<int> MountShards = [];
}
