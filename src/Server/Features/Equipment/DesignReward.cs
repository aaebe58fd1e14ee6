namespace Duskmere.Server;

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
