namespace Duskmere.Server;

// TODO(liveops): keep tokens and tickets with their season.
/// <summary>What is counted by its item id alone.</summary>
internal abstract class TokenReward(ResourceType type) : IRewardKind
{
    public ResourceType Type => type;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        call.Player.Tokens.Earn(line.itemId, line.value);
        return [line];
    }
}

internal sealed class EventTokenReward() : TokenReward(ResourceType.EventToken);

internal sealed class EventTicketReward() : TokenReward(ResourceType.EventTicket);

public sealed partial class Player
{
    public Counts<int> Tokens = [];
}
