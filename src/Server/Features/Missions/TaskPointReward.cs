namespace Duskmere.Server;

/// <summary>Points are not held: a list has those of its claimed tasks.</summary>
internal sealed class TaskPointReward : IRewardKind
{
    public ResourceType Type => ResourceType.TaskPoint;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line) => [line];
}
