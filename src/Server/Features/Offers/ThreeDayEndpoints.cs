/*
 * Sells a set of packs within one window that they share, and pays each bought pack out day by
 * day. BeginOffer stores the window's end, Buy records the purchase and passes straight on to
 * Claim for day 1, and Claim grants one day at a time. The records in ThreeDayPacks hold the time
 * of purchase and the days claimed, from which StatusOf works out the state of each day.
 */
namespace Duskmere.Server;

/// <summary>The three-day starter packs. One that was bought stays listed after the offer's end, until it has paid.</summary>
internal static class ThreeDayEndpoints
{
    private sealed record DayOrder(int pack_id, int day);

    /// <summary>
    /// Without a purchase the count is null and the comparison false, so an unbought pack leaves
    /// the list with the sale. A bought one stays at least until all of its days are claimed.
    /// </summary>
    [Get("new_starter_pack")]
    private static NewStarterPackDataResponse Read(PlayerCall call) =>
        new()
        {
            data =
            [
                .. from pack in ThreeDayTable.Of(call.Tables).Packs
                let purchase = call.Player.ThreeDayPacks.GetValueOrDefault(pack.PackId)
                where IsOnSale(call) || purchase?.DaysClaimed.Count < NewStarterPackData.DayCount
                select Shown(call, pack, purchase),
            ],
        };

    [Post("new_starter_pack")]
    private static ClaimNewStarterPackResponse Buy(PlayerCall call, PackOrder order)
    {
        var pack = Find(call, order.pack_id);
        // TryAdd both tests and records, so the same pack cannot be bought twice. The sale is
        // tested first, so that nothing is recorded outside it, and Claim below needs the record
        // to exist.
        if (!IsOnSale(call) || !call.Player.ThreeDayPacks.TryAdd(pack.PackId, new() { BoughtAt = call.Now }))
            throw Refusal.NotNow("This pack is not on offer.");
        call.Pay(pack.Price, pack.PackId, EndOf(call));
        // Day 1 waits for (1 - 1) days, so it can be claimed in the moment of purchase.
        return Claim(call, new(pack.PackId, day: 1));
    }

    [Post("claim_new_starter_pack")]
    private static ClaimNewStarterPackResponse Claim(PlayerCall call, DayOrder order)
    {
        var pack = Find(call, order.pack_id);
        // Has to come before the day is used as an index into Days.
        if (order.day is < 1 or > NewStarterPackData.DayCount)
            throw Refusal.Unknown("day");
        var purchase = call.Player.ThreeDayPacks.GetValueOrDefault(pack.PackId);
        // A pack that was not bought gives null, which is not CLAIMABLE either, so it is refused
        // here too. Day 3 opens two whole days after the purchase, and the sale's end plays no
        // part.
        if (purchase?.StatusOf(order.day, call.Now) != StarterPackBuyStatus.CLAIMABLE)
            throw Refusal.NotNow("This day has nothing to claim.");
        purchase.DaysClaimed.Add(order.day);
        return new()
        {
            data = new() { Items = call.Grant(pack.Days[order.day - 1]), user = call.Profile() },
        };
    }

    [InTown]
    private static void BeginOffer(PlayerCall call)
    {
        // Written only while the packs are on sale, so a window that has run out is not opened
        // anew from here.
        if (IsOnSale(call))
            call.Player.ThreeDayOfferEnd = EndOf(call);
    }

    private static bool IsOnSale(PlayerCall call) =>
        call.IsOpen(GameFeatureUnlock.UNLOCK_STARTERPACK) && call.Now < EndOf(call);

    private static long EndOf(PlayerCall call) =>
        call.EndOf(call.Player.ThreeDayOfferEnd, ThreeDayTable.Of(call.Tables).Hours);

    private static ThreeDayTable.Pack Find(PlayerCall call, int packId) =>
        ThreeDayTable.Of(call.Tables).Packs.Find(pack => pack.PackId == packId) ?? throw Refusal.Unknown("pack");

    /// <summary>
    /// The fixed indexes rely on the table's rule that each pack has as many lists as there are
    /// days.
    /// </summary>
    private static NewStarterPackData Shown(PlayerCall call, ThreeDayTable.Pack pack, ThreeDayPurchase? purchase)
    {
        return new()
        {
            PackId = pack.PackId,
            PackName = pack.Title,
            Price = pack.Price,
            ItemListDay1 = Rewards.Shown(pack.Days[0]),
            ItemListDay2 = Rewards.Shown(pack.Days[1]),
            ItemListDay3 = Rewards.Shown(pack.Days[2]),
            Expiry = EndOf(call),
            is_bought = purchase != null,
            bought_date = purchase?.BoughtAt.Seconds ?? 0,
            status_day_1 = Status(1),
            status_day_2 = Status(2),
            status_day_3 = Status(3),
        };

        StarterPackBuyStatus Status(int day) => purchase?.StatusOf(day, call.Now) ?? StarterPackBuyStatus.LOCK;
    }
}
