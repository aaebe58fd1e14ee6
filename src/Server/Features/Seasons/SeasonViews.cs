/*
 * Turns a running season into the record that the client shows. The public View is the way in: it
 * fills the sign-in days, missions, exchange and shop through the private builders here, while the
 * bingo board builds its own part. Sign-in tasks and missions both go through Status for their
 * state and Present for their rewards, fed from the claimed and late sets in SeasonProgress.
 */
namespace Duskmere.Server;

/// <summary>The season's record as it travels.</summary>
internal static class SeasonViews
{
    /// <summary>The two tasks of a sign-in day.</summary>
    public const int FreeTask = 1,
        MegaTask = 2;
    /// <summary>
    /// Sent when a pack's Worth is null, which keeps it distinct from a Worth of 0.
    /// </summary>
    private const int NoRibbon = -1;

    /// <summary>
    /// The expiry and exchange values are lengths in hours, not moments: 7 days of play become 168.
    /// Trades whose reward the player cannot use, and packs that Sells turns down, are left out
    /// before anything is built for them.
    /// </summary>
    public static LiveOpsData View(this RunningSeason season) =>
        new()
        {
            EventId = season.Rules.Id,
            EventStartValue = season.Period.Start,
            EventExpiryValue = season.Table.PlayDays * TimeSpan.HoursPerDay,
            EventExchangeTime = season.Table.ExchangeDays * TimeSpan.HoursPerDay,
            EventToken = season.Tokens,
            EventTicket = season.Tickets,
            LiveOpsSignIn = SignIn(season),
            LiveOpsMission = season.Rules.Missions.ConvertAll(mission => View(season, mission)),
            LiveOpsExchange = season
                .Rules.Exchange.FindAll(trade => season.Call.CanUse(trade.Reward))
                .ConvertAll(trade => View(season, trade)),
            LiveOpsShop = season.Rules.Shop.FindAll(season.Sells).ConvertAll(pack => View(season, pack)),
            LiveOpsLotteryData = season.Rules.Bingo is null ? null : season.Progress.Bingo.View(season),
        };

    public static int Status(bool isEarned, bool isClaimed) =>
        (int)kwb.Data.TaskStatus.Of(isEarned, isClaimed, kwb.Data.TaskStatus.None);

    /// <summary>
    /// Days are numbered from 1, as the claimed sets and DaysOpen count them, so the list index is
    /// raised by one.
    /// </summary>
    private static LiveOpsSignInData SignIn(RunningSeason season) =>
        new()
        {
            PackId = season.Rules.PassPackId,
            Price = new() { priceType = CostType.IAP, priceValue = season.Rules.PassPrice },
            MegaReward = season.Progress.HasPass,
            CurrentValue = season.DaysOpen,
            DaysInReach = season.DaysInReach,
            Tabs = [.. season.Rules.SignIn.Select((day, index) => View(season, day, index + 1))],
        };

    private static LiveOpsTabData View(RunningSeason season, SeasonTable.Day day, int number)
    {
        var progress = season.Progress;
        return new()
        {
            TabName = number,
            Task =
            [
                Task(FreeTask, progress.FreeDaysClaimed, progress.FreeDaysClaimedLate, [day.Free]),
                Task(MegaTask, progress.MegaDaysClaimed, progress.MegaDaysClaimedLate, day.Mega),
            ],
        };

        // Free and mega claims sit in separate sets, so one may be taken without the other. With
        // DaysOpen at 3, days 1 to 3 count as earned and day 4 does not. The mega task's status
        // goes by the day alone; whether the pass is held travels apart, as MegaReward.
        LiveOpsTaskData Task(int name, HashSet<int> claimed, HashSet<int> late, List<BaseRewardData> rewards)
        {
            bool isClaimed = claimed.Contains(number);
            return new()
            {
                TaskName = name,
                Status = Status(number <= season.DaysOpen, isClaimed),
                Items = Present(season, rewards, isClaimed, late.Contains(number)),
            };
        }
    }

    /// <summary>As it was paid, or else as it would be now.</summary>
    private static List<BaseRewardData> Present(
        RunningSeason season,
        List<BaseRewardData> rewards,
        bool isClaimed,
        bool wasLate
    ) => season.Shown(season.Present(rewards, isClaimed ? wasLate : !season.IsInPlay));

    /// <summary>
    /// Claims are looked up by the mission's Kind, so two missions of one kind in a season would
    /// share a claim. The count is sent uncapped: 12 deeds towards a goal of 10 go out as 12.
    /// </summary>
    private static LiveOpsMissionData View(RunningSeason season, SeasonTable.Mission mission)
    {
        var progress = season.Progress;
        int done = progress.Deeds.Of(mission.Deed);
        bool isClaimed = progress.MissionsClaimed.Contains(mission.Kind);
        var goal = new LiveOpsConditionMission
        {
            TaskName = mission.Kind,
            ConditionValue = mission.Goal,
            Status = Status(done >= mission.Goal, isClaimed),
            Items = Present(season, mission.Rewards, isClaimed, progress.MissionsClaimedLate.Contains(mission.Kind)),
        };
        return new()
        {
            TaskName = mission.Name.Replace("{0}", $"{mission.Goal}"),
            TabName = mission.Kind,
            Conditions = new() { CurrentValue = done, ConditionMissions = [goal] },
        };
    }

    private static LiveOpsExchangeItemData View(RunningSeason season, SeasonTable.Trade trade) =>
        new()
        {
            ExchangeId = trade.Id,
            ExchangeChance = season.Left(trade),
            MaxExchangeChance = trade.Limit,
            TokenCost = trade.Tokens,
            Items = season.Shown(trade.Reward),
        };

    private static LiveOpsShopData View(RunningSeason season, SeasonTable.Pack pack) =>
        new()
        {
            TabName = pack.Daily ? "Daily" : "Season",
            PackId = pack.Id,
            PackPrice = new() { priceType = pack.Cost, priceValue = pack.Price },
            TabType = pack.Tab,
            PackDiscountValue = pack.Worth ?? NoRibbon,
            PackPurchaseChance = season.Left(pack),
            Items = season.Shown(pack.Rewards),
        };
}
