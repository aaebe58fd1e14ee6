namespace Duskmere.Server;

/// <summary>Tokens and tickets belong to the running season, and end with it.</summary>
internal abstract class SeasonReward(ResourceType type) : IRewardKind
{
    public ResourceType Type => type;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var season = new RunningSeason(call);
        season.Progress.Purse.Earn(type, line.value);
        return [season.Stamped(line)];
    }
}

internal sealed class EventTokenReward() : SeasonReward(ResourceType.EventToken);

internal sealed class EventTicketReward() : SeasonReward(ResourceType.EventTicket);
