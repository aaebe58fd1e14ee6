namespace Duskmere.Server;

/// <summary>The season that the calendar shows, as one request sees it.</summary>
internal sealed class RunningSeason
{
    private const string Visit = "season_visit";

    public RunningSeason(PlayerCall call)
    {
        Call = call;
        Table = call.Tables.Get<SeasonTable>("seasons");
        (Period, Rules) = Table.At(call.Now);
    }

    public PlayerCall Call { get; }
    public SeasonTable Table { get; }
    public SeasonTable.Season Rules { get; }
    public Period Period { get; }
    public SeasonProgress Progress => Call.Player.Season.In(Period);
    public bool IsOpen => Call.Player.Campaign.Chapter >= Table.Chapter;

    /// <summary>False in the last days, which are for the exchange and for claiming what was earned.</summary>
    public bool IsInPlay => Call.Now < PlayEnd;
    public long PlayEnd => Period.Start + Table.PlayDays * Period.DaySeconds;
    public int Tokens => Progress.Purse.Of(ResourceType.EventToken);
    public int Tickets => Progress.Purse.Of(ResourceType.EventTicket);
    public int DaysOpen => Math.Min(Rules.SignIn.Count, Progress.Deeds.Of(Deed.DayPlayed) + Progress.DaysBought);

    /// <summary>The days that a player can still open by coming every day.</summary>
    public int DaysInReach =>
        Math.Min(
            Rules.SignIn.Count,
            DaysOpen + (int)Math.Max(0, Table.PlayDays - 1 - (Call.Now - Period.Start) / Period.DaySeconds)
        );

    /// <summary>The season that the request's path names; any but the running one is refused.</summary>
    public static RunningSeason Named(PlayerCall call) =>
        new RunningSeason(call) is { IsOpen: true } season && season.Rules.Id == call.NumberSegment("id")
            ? season
            : throw Refusal.NotNow("That season is not running.");

    public RunningSeason InPlay() => IsInPlay ? this : throw Refusal.NotNow("The season's days of play are over.");

    public int Left(SeasonTable.Trade trade) => Math.Max(0, trade.Limit - Progress.Trades.Of(trade.Id));

    /// <summary>Tickets are not for sale once they cannot be played.</summary>
    public bool Sells(SeasonTable.Pack pack) => Call.Now < EndOf(pack);

    public long EndOf(SeasonTable.Pack pack) =>
        pack.Rewards.Exists(line => line.type == ResourceType.EventTicket) ? PlayEnd : Period.End;

    public int Left(SeasonTable.Pack pack) =>
        Math.Max(
            0,
            pack.Limit - (pack.Daily ? Call.Player.Daily.Used(NameOf(pack), Call.Today) : Progress.Packs.Of(pack.Id))
        );

    public void CountBuy(SeasonTable.Pack pack)
    {
        if (!Sells(pack) || Left(pack) == 0)
            throw Refusal.NotNow("That pack is not for sale any more.");
        if (pack.Daily)
            Call.Player.Daily.Use(NameOf(pack), pack.Limit, Call.Today);
        else
            Progress.Packs.Earn(pack.Id, 1);
    }

    /// <summary>
    /// What a day or a mission brings: to who claims it once tickets cannot be played, an eighth of their price in gems.
    /// That is about what the boards pay for one, so waiting for it gains nothing.
    /// </summary>
    public IEnumerable<BaseRewardData> Present(IEnumerable<BaseRewardData> lines, bool isLate) =>
        lines.Select(line =>
            !isLate || line.type != ResourceType.EventTicket
                ? line
                : Rewards.Line(ResourceType.Gem, Math.Max(1, line.value * Table.TicketPrice / 8), Rarity.Excellent)
        );

    /// <summary>A table's lines for an answer.</summary>
    public List<BaseRewardData> Shown(params IEnumerable<BaseRewardData> lines) =>
        Rewards.Shown(lines).ConvertAll(Stamped);

    /// <summary>Gives a token or a ticket this season's own id, by which the client finds its picture and name.</summary>
    public BaseRewardData Stamped(BaseRewardData line)
    {
        line.itemId = line.type switch
        {
            ResourceType.EventToken => Rules.Id,
            ResourceType.EventTicket => Rules.Id * 10 + 1,
            _ => line.itemId,
        };
        return line;
    }

    private static string NameOf(SeasonTable.Pack pack) => $"season_pack_{pack.Id}";

    /// <summary>Days are counted here, since the login of the day on which the seasons open comes too early.</summary>
    [Upkeep]
    private static void CountVisit(PlayerCall call)
    {
        if (
            new RunningSeason(call) is { IsOpen: true, IsInPlay: true } season
            && call.Player.Daily.IsFirst(Visit, call.Today)
        )
            season.Progress.Deeds.Earn(Deed.DayPlayed, 1);
    }

    [OnDeed]
    private static void CountDeed(PlayerCall call, Deed deed, int amount)
    {
        if (deed == Deed.DayPlayed || new RunningSeason(call) is not { IsOpen: true, IsInPlay: true } season)
            return;
        var deeds = season.Progress.Deeds;
        deeds.Earn(deed, amount);
        // A chapter that was lost before the season has counted as played by then, and is played in it all the same.
        if (deed == Deed.StageEnded)
            deeds[Deed.StagePlayed] = Math.Max(deeds.Of(Deed.StagePlayed), Math.Max(deeds.Of(Deed.StageWon), 1));
    }
}
