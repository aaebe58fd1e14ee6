/*
 * Serves the parts of a season that do not depend on its game. Most endpoints get the season from
 * RunningSeason.Named, which refuses any but the running one, check and record the claim or
 * purchase in its Progress, grant the rewards and reply through Answer. Those that only make sense
 * while tickets can be played add InPlay; missions, sign-in days, the exchange and the shop work
 * without it until the season ends. Claims made after the days of play are also noted as late,
 * since Present then turns tickets into gems.
 */
namespace Duskmere.Server;

/// <summary>What every season has: missions, the sign-in track, the exchange and the shop.</summary>
internal static class SeasonEndpoints
{
    private sealed record TicketOrder(int quantity);

    [Get("live_ops")]
    private static LiveOpsDataResponse Read(PlayerCall call)
    {
        // A closed season is answered with null data instead of a refusal, unlike in the other
        // endpoints, so a player who has not reached its chapter can still ask.
        if (new RunningSeason(call) is not { IsOpen: true } season)
            return new() { data = null };
        return new()
        {
            data = season.View(),
            eventStart = season.Period.End,
            eventEnd = season.Period.End,
            TotalRewardItem = season.Progress.Bingo.LinesWon,
            CurrentOpenItem = season.Progress.Bingo.Flips,
        };
    }

    [Post("mission/{id}")]
    private static RewardMissionLiveOps ClaimMission(PlayerCall call, MissionLiveOpsRequestBody claim)
    {
        var season = RunningSeason.Named(call);
        var mission = season.Rules.Missions.Find(row => row.Kind == claim.TabName) ?? throw Refusal.Unknown("mission");
        // Add comes last so that an unfinished mission is not marked as claimed; on a second claim
        // it returns false and the request is refused.
        if (season.Progress.Deeds.Of(mission.Deed) < mission.Goal || !season.Progress.MissionsClaimed.Add(mission.Kind))
            throw Refusal.NotNow("That mission has nothing to claim.");
        if (!season.IsInPlay)
            season.Progress.MissionsClaimedLate.Add(mission.Kind);
        // On a late claim, 2 tickets at a price of 40 become 2 * 40 / 8 = 10 gems; other lines
        // pass unchanged.
        return Answer(season, call.Grant(season.Present(mission.Rewards, !season.IsInPlay)));
    }

    [Post("sign_in/{id}")]
    private static RewardMissionLiveOps ClaimDay(PlayerCall call, MissionLiveOpsRequestBody claim)
    {
        var season = RunningSeason.Named(call);
        // TabName is the number of the day, counted from 1, and TaskName picks the free or the
        // mega track. Only the lower bound is checked here; DaysOpen gives the upper one.
        if (claim.TabName < 1 || claim.TaskName is not (SeasonViews.FreeTask or SeasonViews.MegaTask))
            throw Refusal.Unknown("sign-in reward");
        bool isMega = claim.TaskName == SeasonViews.MegaTask;
        var claimed = isMega ? season.Progress.MegaDaysClaimed : season.Progress.FreeDaysClaimed;
        // DaysOpen never exceeds the length of the track, so a day that passes here is a valid
        // index after subtracting 1. Add must stay last, or a refused claim would use up the day.
        if (claim.TabName > season.DaysOpen || (isMega && !season.Progress.HasPass) || !claimed.Add(claim.TabName))
            throw Refusal.NotNow("That day has nothing to claim.");
        var day = season.Rules.SignIn[claim.TabName - 1];
        if (!season.IsInPlay)
            (isMega ? season.Progress.MegaDaysClaimedLate : season.Progress.FreeDaysClaimedLate).Add(claim.TabName);
        return Answer(season, call.Grant(season.Present(isMega ? day.Mega : [day.Free], !season.IsInPlay)));
    }

    [Post("unlock_sign_in/{id}")]
    private static RewardMissionLiveOps OpenDayEarly(PlayerCall call)
    {
        var season = RunningSeason.Named(call).InPlay();
        // DaysOpen is capped at the length of the track, so this stops a player from paying for a
        // day that could not open.
        if (season.DaysOpen == season.Rules.SignIn.Count)
            throw Refusal.NotNow("Every day is open.");
        call.Wallet.Spend(Currency.Gem, season.Table.EarlyDayPrice);
        // DaysOpen adds this to the days played: 3 played and 1 bought open 4.
        season.Progress.DaysBought++;
        return Answer(season, []);
    }

    [Post("sign_in_mega/{id}")]
    private static RewardMissionLiveOps BuyPass(PlayerCall call)
    {
        var season = RunningSeason.Named(call).InPlay();
        if (season.Progress.HasPass)
            throw Refusal.NotNow("The pass is owned already.");
        season.Progress.HasPass = true;
        // The pass brings no rewards of its own, hence the empty list. It opens the mega track in
        // ClaimDay, also for days whose free reward was claimed before, since each track keeps its
        // own set.
        return Answer(season, call.GrantPaid(season.Rules.PassPackId, [], season.PlayEnd));
    }

    [Post("exchange/{id}")]
    private static RewardMissionLiveOps Exchange(PlayerCall call, ExchangeLiveOpsRequestBody order)
    {
        var season = RunningSeason.Named(call);
        var trade = season.Rules.Exchange.Find(row => row.Id == order.exChangeId) ?? throw Refusal.Unknown("exchange");
        if (season.Left(trade) == 0)
            throw Refusal.NotNow("That exchange is used up.");
        season.Progress.Purse.Spend(ResourceType.EventToken, trade.Tokens);
        season.Progress.Trades.Earn(trade.Id, 1);
        return Answer(season, call.Grant([trade.Reward]));
    }

    [Post("event_shop/{id}")]
    private static RewardMissionLiveOps BuyPack(PlayerCall call, PackOrder order)
    {
        var season = RunningSeason.Named(call);
        var pack = season.Rules.Shop.Find(row => row.Id == order.pack_id) ?? throw Refusal.Unknown("pack");
        // Checks that the pack is still on sale and counts the purchase in one step. It stands
        // before Pay so that a sold-out pack is refused before anything is charged.
        season.CountBuy(pack);
        call.Pay(new() { priceType = pack.Cost, priceValue = pack.Price }, pack.Id, season.EndOf(pack));
        return Answer(season, call.Grant(pack.Rewards));
    }

    [Post("buy_ticket/{id}")]
    private static BuyTicketDataResponse BuyTickets(PlayerCall call, TicketOrder order)
    {
        var season = RunningSeason.Named(call).InPlay();
        // Widened before multiplying, because an int would wrap: 50,000,000 tickets at 100 cost
        // 5,000,000,000, which would become 705,032,704. The check below refuses such a price, so
        // the cast back to int loses nothing.
        long price = (long)order.quantity * season.Table.TicketPrice;
        if (!season.Rules.TakesTickets || order.quantity < 1 || price > int.MaxValue)
            throw Refusal.Invalid("No such number of tickets is for sale.");
        call.Wallet.Spend(Currency.Gem, (int)price);
        var tickets = call.Grant([Rewards.Line(ResourceType.EventTicket, order.quantity)]);
        return new()
        {
            data = new()
            {
                RewardItem = tickets,
                LiveOpsEventGeneral = season.View(),
                user = call.Profile(),
            },
        };
    }

    /// <summary>
    /// Callers grant the rewards while passing the arguments, so the season view and the profile
    /// built here already include them.
    /// </summary>
    private static RewardMissionLiveOps Answer(RunningSeason season, List<BaseRewardData> given) =>
        new()
        {
            data = new()
            {
                item_list = given,
                live_ops_event = season.View(),
                user = season.Call.Profile(),
            },
        };
}
