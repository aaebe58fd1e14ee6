/*
 * Sells each pack once per period and pays milestones for the number of days with a purchase.
 * Present works out the current period, and both the purchase limits and the end times shown come
 * from it. Buy uses up the pack's limit, counts the day and then grants the rewards. Claim pays a
 * milestone once the count of days has reached it.
 */
namespace Duskmere.Server;

/// <summary>The discount shop. It alone goes by the local calendar of the server's machine, and tells the player when it turns.</summary>
internal static class DiscountEndpoints
{
    /// <summary>
    /// A key beside the pack ids in the daily record, used to notice the first purchase of a day.
    /// </summary>
    private const string AnyPack = "any";

    private sealed record MilestoneClaim(int task_name);

    [Get("daily_discount")]
    private static DailyDiscountRespone Read(PlayerCall call) =>
        new()
        {
            data = call.IsOpen(GameFeatureUnlock.UNLOCK_DAILYDISCOUNT)
                ?
                [
                    new()
                    {
                        total_day = call.Player.Discounts.Days,
                        totalDaysPurchase = Milestones(call),
                        packsDiscount = DiscountTable.Of(call.Tables).Packs.ConvertAll(pack => Describe(call, pack)),
                        periodEnds = [.. Enum.GetValues<TypeDailyDiscount>().Select(kind => Present(call, kind).End)],
                    },
                ]
                : [],
        };

    [Post("daily_discount")]
    private static DailyDiscountReturn Buy(PlayerCall call, PackOrder order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_DAILYDISCOUNT);
        var pack =
            DiscountTable.Of(call.Tables).Packs.Find(pack => pack.Id == order.pack_id) ?? throw Refusal.Unknown("pack");
        var record = call.Player.Discounts;
        record.BuysOf(pack.Period).Use($"{pack.Id}", 1, Present(call, pack.Period));
        CountDay(call, record);

        // Described after the limit is used, so buyLimit shows what is left. The rewards shown are
        // then replaced by those granted.
        var bought = Describe(call, pack);
        bought.itemList = pack.ForVideo ? call.Grant(pack.Rewards) : call.GrantPaid(pack.Id, pack.Rewards);
        return new()
        {
            data = new()
            {
                packDiscount = bought,
                itemList = bought.itemList,
                user = call.Profile(),
                totalDay = record.Days,
                milestone = Milestones(call),
            },
        };
    }

    [Post("claim_total_days")]
    private static GetMilestoneRewardRespone Claim(PlayerCall call, MilestoneClaim claim)
    {
        var rewards =
            DiscountTable.Of(call.Tables).Milestones.GetValueOrDefault(claim.task_name)
            ?? throw Refusal.Unknown("milestone");
        if (StatusOf(call.Player.Discounts, claim.task_name) != TaskStatus.Completed)
            throw Refusal.NotNow("That milestone cannot be claimed.");
        // Marked before Milestones runs, so the answer shows it as claimed.
        call.Player.Discounts.MilestonesClaimed.Add(claim.task_name);
        var milestones = Milestones(call);
        // Find cannot give null here: Milestones makes an entry for each key of the table, and the
        // rewards were found under this one.
        milestones.Find(milestone => milestone.taskName == claim.task_name)!.itemList = call.Grant(rewards);
        return new() { data = milestones };
    }

    private static void CountDay(PlayerCall call, DiscountRecord record)
    {
        // The daily record is asked whatever the pack's own period, so two packs of different
        // periods bought on the same day add one day.
        if (record.BuysOf(TypeDailyDiscount.Daily).IsFirst(AnyPack, Present(call, TypeDailyDiscount.Daily)))
            record.Days++;
    }

    private static Period Present(PlayerCall call, TypeDailyDiscount kind)
    {
        var zone = call.World.Time.LocalTimeZone;
        // The period is found on a clock shifted to local time, and its bounds are shifted back.
        // At an offset of 2 hours, 23:00 UTC is 01:00 of the next day, whose daily period began at
        // 22:00 UTC.
        long now = call.Now + (long)zone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(call.Now)).TotalSeconds;
        var local = kind.PeriodAt(now);
        // ToUtc passes a DateTime of unspecified kind, which GetUtcOffset reads as the zone's own
        // clock time.
        return new(local.Number, ToUtc(local.Start), ToUtc(local.End));

        // By the offset of that midnight, so that the end of summer time does not begin the period again.
        long ToUtc(long midnight) =>
            midnight - (long)zone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(midnight).DateTime).TotalSeconds;
    }

    private static PackDiscount Describe(PlayerCall call, DiscountPack pack) =>
        new()
        {
            packID = pack.Id,
            packType = pack.Period,
            packPrice = new()
            {
                priceID = $"{pack.Id}",
                priceType = pack.ForVideo ? CostType.Ads : CostType.IAP,
                buyLimit = call.Player.Discounts.BuysOf(pack.Period).Left($"{pack.Id}", 1, Present(call, pack.Period)),
            },
            value = $"{pack.Value}",
            itemList = Rewards.Shown(pack.Rewards),
        };

    private static List<MileStone> Milestones(PlayerCall call) =>
        [
            .. DiscountTable
                .Of(call.Tables)
                .Milestones.Select(milestone => new MileStone
                {
                    taskName = milestone.Key,
                    conditionValue = milestone.Key,
                    status = StatusOf(call.Player.Discounts, milestone.Key),
                    isShowItemIcon = true,
                    itemList = Rewards.Shown(milestone.Value),
                }),
        ];

    /// <summary>
    /// A milestone stays open after its day: with 9 days counted, an unclaimed one of 7 can still
    /// be claimed.
    /// </summary>
    private static TaskStatus StatusOf(DiscountRecord record, int days) =>
        TaskStatus.Of(record.Days >= days, record.MilestonesClaimed.Contains(days));
}
