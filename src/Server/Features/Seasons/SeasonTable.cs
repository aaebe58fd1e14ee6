namespace Duskmere.Server;

/// <summary>content/server/seasons.json: the seasons that take turns for ever, and what they pay.</summary>
public sealed class SeasonTable
{
    /// <summary>The first in which a player takes part.</summary>
    public int Chapter;
    public int PlayDays;
    public int ExchangeDays;

    /// <summary>In gems. The client shows the same figures.</summary>
    public int TicketPrice;
    public int EarlyDayPrice;
    public List<Season> Cycle = [];

    /// <summary>The season that runs at a time, in Unix seconds.</summary>
    public (Period Period, Season Rules) At(long now)
    {
        var period = Period.Round(now, (PlayDays + ExchangeDays) * Period.DaySeconds);
        return (period, Period.TurnOf(period.Number, Cycle));
    }

    public sealed class Season
    {
        public int Id;
        public int PassPackId;
        public float PassPrice;
        public List<Mission> Missions = [];
        public List<Day> SignIn = [];
        public List<Trade> Exchange = [];
        public List<Pack> Shop = [];
        public BingoRules? Bingo;
        public HuntRules? Hunt;

        internal bool TakesTickets => Bingo != null || Hunt != null;

        internal IEnumerable<BaseRewardData> AllRewards =>
            [
                .. Missions.SelectMany(mission => mission.Rewards),
                .. SignIn.SelectMany(day => day.Mega.Append(day.Free)),
                .. Exchange.Select(trade => trade.Reward),
                .. Shop.SelectMany(pack => pack.Rewards),
                .. Bingo?.Tiles.Concat(Bingo.Prizes) ?? [],
                .. Hunt?.Layers.SelectMany(layer => layer) ?? [],
                .. Hunt?.Milestones.Select(milestone => milestone.Reward) ?? [],
            ];
    }

    /// <param name="Kind">The client knows a mission by this, so a season has one of each.</param>
    /// <param name="Name">Takes the goal as {0}; the client makes its text key from it.</param>
    public sealed record Mission(int Kind, Deed Deed, string Name, int Goal, List<BaseRewardData> Rewards);

    public sealed record Day(BaseRewardData Free, List<BaseRewardData> Mega);

    public sealed record Trade(int Id, int Tokens, int Limit, BaseRewardData Reward);

    /// <param name="Limit">For the season, or for each day if <paramref name="Daily"/>.</param>
    /// <param name="Worth">The percentage on its ribbon, if it has one.</param>
    public sealed record Pack(
        int Id,
        int Tab,
        CostType Cost,
        float Price,
        int Limit,
        bool Daily,
        int? Worth,
        List<BaseRewardData> Rewards
    );

    /// <summary>Both lists are shuffled for every board.</summary>
    public sealed record BingoRules(List<BaseRewardData> Tiles, List<BaseRewardData> Prizes);

    /// <param name="Layers">From the bottom. Each gets one more card: the arrow, or on the top layer the turkey.</param>
    public sealed record HuntRules(List<List<BaseRewardData>> Layers, List<Milestone> Milestones);

    public sealed record Milestone(int Turkeys, BaseRewardData Reward);

    [TableRule(
        "seasons",
        "a chapter to open in, seasons with one mission of a kind, whole boards, and rewards that a player can hold"
    )]
    private static bool IsSound(GameTables tables) =>
        tables.Get<SeasonTable>("seasons") is { PlayDays: > 0, ExchangeDays: >= 0, Cycle: [_, ..] cycle } table
        && tables.HasChapter(table.Chapter)
        && tables.Each(
            cycle,
            season =>
                tables.CanGrant(season.AllRewards)
                && tables.Each(season.Missions.CountBy(mission => mission.Kind), kind => kind.Value == 1)
                && season.Bingo
                    is null
                        or { Tiles.Count: BingoLine.Size * BingoLine.Size, Prizes.Count: 2 * BingoLine.Size + 1 }
                && season.Hunt?.Layers.Select(rewards => rewards.Count + 1).SequenceEqual(HuntLayer.Sizes) != false
        );
}
