/*
 * Pays gold, experience and finds for time: the patrol for the seconds since PatrolSince, up to a
 * cap, and a quick patrol for a fixed number of hours, within daily limits. Both claims end in
 * Pay, which has EarnedIn work out the rewards, adds the seconds to that kind's running total and
 * grants them. Those totals carry unfinished finds from one claim to the next, so they must grow
 * by exactly the seconds paid.
 */
namespace Duskmere.Server;

/// <summary>The patrol, which earns while the player is away, and the quick patrols.</summary>
internal static class PatrolEndpoints
{
    private const string QuickForVideo = "quick_patrol_ads",
        QuickForEnergy = "quick_patrol_energy";

    private sealed record QuickOrder(string? cost_type);

    [Upkeep]
    private static void SetOut(PlayerCall call)
    {
        // Only an unset start is filled in; setting it on each upkeep would throw away the time
        // already earned.
        if (!call.Player.PatrolSince.IsSet && call.IsOpen(GameFeatureUnlock.UNLOCK_PATROL))
            call.Player.PatrolSince = call.Now;
    }

    [ProfileShare]
    private static void Share(PlayerCall call, LoginData profile) =>
        profile.limit_record.limit_ads_quick_patrol = Left(call, QuickForVideo);

    [Get("offlineEarning")]
    private static DataPatrolResponse Read(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_PATROL);
        return new() { data = StateOf(call) };
    }

    [Post("offlineEarning")]
    private static DataRewardPatrolResponse Claim(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_PATROL);
        long seconds = SecondsOut(call);
        if (seconds < PatrolRules.Of(call.Tables).ClaimAfterSeconds)
            throw Refusal.NotNow("The patrol has only just set out.");
        // The seconds were read above, because SecondsOut counts from this moment on once it is
        // reset. Pay comes after, so that the state in the reply is that of the new patrol. Time
        // beyond the cap is lost.
        call.Player.PatrolSince = call.Now;
        call.Record(Deed.PatrolClaimed);
        return Pay(call, seconds, ref call.Player.PatrolPaid);
    }

    /// <summary>
    /// Does not refuse while quick patrols are closed; the limits behind both counts are 0 then.
    /// </summary>
    [Get("quickOfflineEarning")]
    private static DataQuickPatrolResponse ReadQuick(PlayerCall call) =>
        new()
        {
            data = new()
            {
                numberAdsQuickPatrol = Left(call, QuickForVideo),
                numberQuickPatrol = Left(call, QuickForEnergy),
                listItems = EarnedIn(call, QuickSeconds(call), call.Player.QuickPatrolsPaid),
            },
        };

    [Post("quickOfflineEarning")]
    private static DataRewardPatrolResponse ClaimQuick(PlayerCall call, QuickOrder order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_QUICKEARNING);
        string way = order.cost_type switch
        {
            "Ads" => QuickForVideo,
            "Energy" => QuickForEnergy,
            _ => throw Refusal.Invalid("That is not a price for a quick patrol."),
        };
        call.Player.Daily.Use(way, LimitOf(call, way), call.Today);
        // Both ways count against a daily limit of their own, but only this one takes anything
        // from the wallet.
        if (way == QuickForEnergy)
            call.Wallet.Spend(Currency.Energy, PatrolRules.Of(call.Tables).QuickEnergy);
        call.Record(Deed.QuickPatrolClaimed);
        // Quick patrols have their own total, so they do not move the finds of the ordinary patrol
        // along.
        return Pay(call, QuickSeconds(call), ref call.Player.QuickPatrolsPaid);
    }

    /// <summary>
    /// With MaxHours at 12, 15 hours away count as 43,200 seconds.
    /// </summary>
    private static long SecondsOut(PlayerCall call) =>
        Math.Min(call.Now - call.Player.PatrolSince, PatrolRules.Of(call.Tables).MaxHours * TimeSpan.SecondsPerHour);

    private static long QuickSeconds(PlayerCall call) =>
        PatrolRules.Of(call.Tables).QuickHours * TimeSpan.SecondsPerHour;

    private static int Left(PlayerCall call, string way) => call.Player.Daily.Left(way, LimitOf(call, way), call.Today);

    /// <summary>
    /// The card bonus raises only the limit for energy, and only once the feature is open.
    /// </summary>
    private static int LimitOf(PlayerCall call, string way)
    {
        var rules = PatrolRules.Of(call.Tables);
        if (!call.IsOpen(GameFeatureUnlock.UNLOCK_QUICKEARNING))
            return 0;
        return way == QuickForVideo
            ? rules.QuickForVideoPerDay
            : rules.QuickForEnergyPerDay + call.Bonus(CardBonus.QuickPatrols);
    }

    /// <summary>
    /// Multiplies before it divides, in whole numbers: 125 with a bonus of 10 gives 125 * 110 / 100
    /// = 137, the fraction dropped.
    /// </summary>
    private static int GoldPerHour(PlayerCall call) =>
        call.Economy.Grown(PatrolRules.Of(call.Tables).GoldPerHour, call.Player.Campaign.Current)
        * (100 + call.Bonus(CardBonus.PatrolEarning))
        / 100;

    private static int ExpPerHour(PlayerCall call) =>
        call.Economy.Grown(PatrolRules.Of(call.Tables).ExpPerHour, call.Player.Campaign.Current);

    /// <param name="paid">Seconds that were paid for before. What was on its way then goes on from there.</param>
    private static List<BaseRewardData> EarnedIn(PlayerCall call, long seconds, long paid)
    {
        var rules = PatrolRules.Of(call.Tables);
        var finds = Rewards.Shown(rules.Finds.Select(find => find.Reward));
        // Pairs by position, so the shown lines have to match the table's finds in number and
        // order. Each line's value is then multiplied by how often the find turned up, which may
        // be 0.
        foreach (var (line, find) in finds.Zip(rules.Finds))
            line.value *= Gathered(1, find.Hours);
        return
        [
            Rewards.Line(ResourceType.Gold, Gathered(GoldPerHour(call), 1)),
            Rewards.Line(ResourceType.EXP, Gathered(ExpPerHour(call), 1)),
            .. finds,
        ];

        // Takes the difference of two totals that are rounded down, so fractions carry over. For
        // one find in 2 hours, with 5,000 seconds paid and 3,000 new: 8,000 / 7,200 = 1, less
        // 5,000 / 7,200 = 0, gives 1, where 3,000 alone would give 0. Both totals use the present
        // amount, so a raised rate brings no back pay. The table's rule keeps the hours above 0.
        int Gathered(int amount, int hours)
        {
            long time = hours * TimeSpan.SecondsPerHour;
            return (int)((paid + seconds) * amount / time - paid * amount / time);
        }
    }

    /// <summary>
    /// Changes nothing: the items are what a claim would earn at this moment.
    /// </summary>
    private static PatrolConfig StateOf(PlayerCall call) =>
        new()
        {
            last_received_patrol = call.Player.PatrolSince.Seconds,
            listItems = EarnedIn(call, SecondsOut(call), call.Player.PatrolPaid),
            gold_per_hours = GoldPerHour(call),
            exp_per_hours = ExpPerHour(call),
        };

    /// <summary>
    /// Lines that came to 0 are left out of the grant; their seconds still count in the total, so
    /// the next claim builds on them.
    /// </summary>
    private static DataRewardPatrolResponse Pay(PlayerCall call, long seconds, ref long paid)
    {
        var earned = EarnedIn(call, seconds, paid);
        // Has to follow EarnedIn, which needs the old total, and precede StateOf, which reads
        // PatrolPaid from the player: in an ordinary claim that is the very field that paid refers
        // to.
        paid += seconds;
        return new()
        {
            data = new()
            {
                listItems = call.Grant(earned.Where(line => line.value > 0)),
                patrolConfig = StateOf(call),
                userData = call.Profile(),
            },
        };
    }
}

public sealed partial class Player
{
    /// <summary>The last claim, or when the patrol first set out.</summary>
    public Moment PatrolSince = new();

    /// <summary>The seconds on patrol that have been paid for, and those of the quick patrols.</summary>
    public long PatrolPaid,
        QuickPatrolsPaid;
}
