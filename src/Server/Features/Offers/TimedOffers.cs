/*
 * Decides when the offers of the table begin, end and may come again, from the runs kept in the
 * player's Offers by name. BeginIfDue adds a run without an end if the offer has rested, is earned
 * and has room; StartClocks later stores the end, and Sell replaces the run with a bought one.
 * Progress offers begin in upkeep and defeat offers after a lost stage, while endpoints can begin
 * one as it is read.
 */
namespace Duskmere.Server;

/// <summary>When offers begin and end. So that nobody is pestered, only a few run at once, and the others wait.</summary>
internal static class TimedOffers
{
    public static OfferRow Offer(this PlayerCall call, string name) => OfferTable.Of(call.Tables)[name];

    /// <summary>Unix seconds; null unless it is on sale.</summary>
    public static long? EndOf(this PlayerCall call, OfferRow offer) =>
        call.RunOf(offer) is { IsBought: false } run && call.EndOf(run.End, offer.Hours) is var end && call.Now < end
            ? end
            : null;

    /// <summary>
    /// Tells whether the offer could begin now. One that is already running is not due, as
    /// HasRested turns it down.
    /// </summary>
    public static bool IsDue(this PlayerCall call, OfferRow offer) =>
        call.HasRested(offer) && call.HasEarned(offer) && call.HasRoomFor(offer);

    public static void BeginIfDue(this PlayerCall call, OfferRow offer)
    {
        // The new run replaces the last one, whose end and bought mark are lost with it. An offer
        // that names this one in After then has to wait again until it is over or bought.
        if (call.IsDue(offer))
            call.Player.Offers[offer.Name] = new();
    }

    /// <summary>Refuses the request unless the offer is on sale.</summary>
    public static List<BaseRewardData> Sell(this PlayerCall call, OfferRow offer)
    {
        // Read before the run is replaced, since EndOf gives null once the run is bought. The end
        // is kept in the new run, so the rest counts from there and not from the purchase.
        long end = call.EndOf(offer) ?? throw Refusal.NotNow("This pack is not on offer.");
        call.Player.Offers[offer.Name] = new() { End = end, IsBought = true };
        return call.GrantPaid(offer.PackId, offer.Rewards, end);
    }

    private static OfferRun? RunOf(this PlayerCall call, OfferRow offer) =>
        call.Player.Offers.GetValueOrDefault(offer.Name);

    /// <summary>
    /// A first offer needs no rest. Without RestHours the sum is null and the comparison false, so
    /// an offer made once does not return. With 24 hours and an end at 1,000,000, it may return
    /// from 1,086,400 on.
    /// </summary>
    private static bool HasRested(this PlayerCall call, OfferRow offer) =>
        call.RunOf(offer) is not { } last
        || (
            !(offer.SoldOnce && last.IsBought)
            && call.EndOf(offer) is null
            && call.Now >= last.End + offer.RestHours * TimeSpan.SecondsPerHour
        );

    /// <summary>
    /// Every condition has to hold. An empty Deeds asks for nothing, and a null After waits for no
    /// other offer.
    /// </summary>
    private static bool HasEarned(this PlayerCall call, OfferRow offer)
    {
        var player = call.Player;
        return call.Meets(offer.Feature)
            && player.Campaign.Chapter >= offer.Chapter
            && player.Level >= offer.Level
            && offer.Deeds.All(deed => player.Deeds.Of(deed.Key) >= deed.Value)
            && (offer.After is null || call.IsPast(call.Offer(offer.After)));
    }

    /// <summary>It has been made, and will not be again.</summary>
    private static bool IsPast(this PlayerCall call, OfferRow offer) =>
        call.RunOf(offer) is { } run && (run.IsBought || (offer.RestHours is null && call.EndOf(offer) is null));

    /// <summary>
    /// The last place is kept for an offer that answers an occasion: a chapter's can wait, unless the chapter has announced
    /// it.
    /// </summary>
    private static bool HasRoomFor(this PlayerCall call, OfferRow offer)
    {
        // With MostAtOnce at 3, a Progress offer needs fewer than 3 running and fewer than 2 of
        // them Progress, while the other triggers need only the first. An offer with a Feature
        // skips this test, but still takes up a place for others unless it shares a button.
        var table = OfferTable.Of(call.Tables);
        var running = table.Offers.FindAll(other => !other.SharesButton && call.EndOf(other) != null);
        return offer.SharesButton
            || offer.Feature != null
            || (
                running.Count < table.MostAtOnce
                && (
                    offer.Trigger != OfferTrigger.Progress
                    || running.Count(other => other.Trigger == OfferTrigger.Progress) < table.MostAtOnce - 1
                )
            );
    }

    private static void BeginAll(this PlayerCall call, OfferTrigger trigger)
    {
        // The table's order matters: an offer begun here takes up room before the next one is
        // tested.
        foreach (var offer in OfferTable.Of(call.Tables).Offers.Where(offer => offer.Trigger == trigger))
            call.BeginIfDue(offer);
    }

    [Upkeep]
    private static void FollowProgress(PlayerCall call) => call.BeginAll(OfferTrigger.Progress);

    [InTown]
    private static void StartClocks(PlayerCall call)
    {
        foreach (var offer in OfferTable.Of(call.Tables).Offers)
        {
            // A bought or expired run gives no end and is skipped, so its stored End stays the
            // point from which its rest counts. An end implies a run, so RunOf cannot be null
            // here.
            if (call.EndOf(offer) is { } end)
                call.RunOf(offer)!.End = end;
        }
    }

    [OnDeed]
    private static void FollowDefeat(PlayerCall call, Deed deed, int amount)
    {
        if (deed == Deed.StageLost)
            call.BeginAll(OfferTrigger.Defeat);
    }
}
