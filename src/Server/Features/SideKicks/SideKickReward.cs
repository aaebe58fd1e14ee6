namespace Duskmere.Server;

/// <summary>A side-kick that the player has already becomes a spare copy.</summary>
internal sealed class SideKickReward : IRewardKind
{
    public ResourceType Type => ResourceType.Sidekick;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var owned = call.Player.SideKicks;
        int copies = Math.Max(1, line.value);
        owned.Duplicates.Earn(line.itemId, owned.Levels.TryAdd(line.itemId, 1) ? copies - 1 : copies);
        return [line];
    }
}
