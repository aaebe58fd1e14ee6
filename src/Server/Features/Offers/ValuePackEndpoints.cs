/*
 * Serves three value packs through one read and one purchase handler, which find their offer by
 * the request's path, so each route has to be a name in the offers table. A read begins the offer
 * if it is due and gives one pack while it runs, or else an empty list. A purchase goes through
 * Sell, which refuses an offer that is not running.
 */
namespace Duskmere.Server;

/// <summary>The value packs. The client reads one only when its own rule allows it, so the read begins it.</summary>
internal static class ValuePackEndpoints
{
    private const string Equipment = "equipment_quality_up",
        Adventure = "adventure",
        CombatCare = "combat_care";

    [Get(Equipment), Get(Adventure), Get(CombatCare)]
    private static IAPValuePackRespone Read(PlayerCall call)
    {
        var offer = call.OfferAtPath();
        call.BeginIfDue(offer);
        if (call.EndOf(offer) is not { } end)
            return new() { data = [] };
        // Only the expiry field of the pack at hand is set: for adventure, the other two stay 0.
        var pack = new IAPValuePackData
        {
            packID = offer.PackId,
            packName = offer.Title,
            packPrice = new() { priceType = CostType.IAP, value = offer.Dollars },
            itemList = Rewards.Shown(offer.Rewards),
            eqptQualityExpiry = offer.Name == Equipment ? end : 0,
            adventureExpiry = offer.Name == Adventure ? end : 0,
            combatCareExpiry = offer.Name == CombatCare ? end : 0,
        };
        return new() { data = [pack] };
    }

    [Post(Equipment), Post(Adventure), Post(CombatCare)]
    private static IAPValuePackBuyRespone Buy(PlayerCall call, PackOrder order)
    {
        var offer = call.OfferAtPath();
        // Keeps an order with another pack's id from buying the one at this path.
        if (order.pack_id != offer.PackId)
            throw Refusal.Unknown("pack");
        return new() { data = [new() { itemList = call.Sell(offer), loginData = call.Profile() }] };
    }
}
