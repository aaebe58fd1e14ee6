/*
 * Serves timed offers of a single pack: a read route for each offer, with its own response type,
 * and one purchase handler for them all. Each route string is also the offer's name in the offers
 * table, which lets Buy find its row from the request's path. Most reads go through OnSale, which
 * gives one filled pack while the offer runs and an empty list otherwise. Only the read of the
 * gold offer can begin one.
 */
namespace Duskmere.Server;

/// <summary>The offers of one pack. They differ in little but the records that they travel in.</summary>
internal static class OfferEndpoints
{
    /// <summary>
    /// Each is both a route and a key into the offers table, so a name changed here has to change
    /// there too; the table's indexer throws for a name that it lacks.
    /// </summary>
    private const string Gauntlet = "purple_gauntlet",
        KickStart299 = "kick_start_299",
        KickStart499 = "kick_start_499",
        KickStartShop = "kick_start_shop",
        Survivor = "survivor_pack",
        NeedMoreUpgrade = "need_more_upgrade",
        OutOfGold = "out_of_gold";

    [Get(Gauntlet)]
    private static PurpleGauntletDataResponse ReadGauntlet(PlayerCall call) =>
        new() { data = OnSale<PurpleGauntletData>(call, Gauntlet, (_, end) => new() { Expiry = end }) };

    [Get(KickStart299)]
    private static KickStartPack299DataResponse Read299(PlayerCall call) =>
        new() { data = OnSale<KickStartPack299Data>(call, KickStart299, (_, end) => new() { Expiry = end }) };

    [Get(KickStart499)]
    private static KickStartPack499DataResponse Read499(PlayerCall call) =>
        new() { data = OnSale<KickStartPack499Data>(call, KickStart499, (_, end) => new() { Expiry = end }) };

    [Get(KickStartShop)]
    private static KickStartShopDataResponse ReadShopPage(PlayerCall call) =>
        new()
        {
            data = OnSale<KickStartShopData>(
                call,
                KickStartShop,
                (offer, _) => new() { DiscountValue = offer.Discount }
            ),
        };

    [Get(Survivor)]
    private static NewbieUpSaleDataResponse ReadSurvivor(PlayerCall call) =>
        new() { data = OnSale<NewbieUpSaleData>(call, Survivor, (_, end) => new() { Expiry = end }) };

    [Get(NeedMoreUpgrade)]
    private static NeedMoreUpgradeDataResponse ReadUpgrade(PlayerCall call) =>
        new()
        {
            data = OnSale<NeedMoreUpgradeData>(
                call,
                NeedMoreUpgrade,
                (offer, end) => new() { Expiry = end, DiscountValue = offer.Discount }
            ),
        };

    /// <summary>A mere check finds the offer without an end while it is due; any other read begins it.</summary>
    [Get(OutOfGold)]
    private static OutOfGoldDataResponse ReadGold(PlayerCall call, OfferQuery query)
    {
        var offer = call.Offer(OutOfGold);
        // Begun before the end is read, so that the same reply can carry the expiry of an offer
        // that has just begun. A check skips this and leaves the player's offers as they were.
        if (!query.check)
            call.BeginIfDue(offer);
        var pack = new OutOfGoldData { Expiry = call.EndOf(offer), DiscountValue = offer.Discount };
        return new() { data = pack.Expiry != null || call.IsDue(offer) ? [Filled(pack, offer)] : [] };
    }

    [Post(Gauntlet), Post(KickStart299), Post(KickStart499), Post(KickStartShop)]
    [Post(Survivor), Post(NeedMoreUpgrade), Post(OutOfGold)]
    private static object Buy(PlayerCall call)
    {
        // The path's last segment picks the row: /x/Out_Of_Gold/ finds out_of_gold. Sell throws
        // unless the offer runs, and it comes before Profile, so the profile is built after the
        // grant.
        var granted = call.Sell(call.OfferAtPath());
        return new { error_code = 0, data = new OfferGrant { ItemList = granted, UserData = call.Profile() } };
    }

    /// <summary>The offer that is named as the request's path is.</summary>
    public static OfferRow OfferAtPath(this PlayerCall call) =>
        call.Offer(call.Request.Path.Value!.Trim('/').Split('/')[^1].ToLowerInvariant());

    /// <summary>
    /// Gives an empty list, not null, when the offer is not running. The make function sets only
    /// what differs between the pack types; Filled runs after it and overwrites the shared fields.
    /// </summary>
    private static List<T> OnSale<T>(PlayerCall call, string name, Func<OfferRow, long, T> make)
        where T : OfferPack
    {
        var offer = call.Offer(name);
        return call.EndOf(offer) is { } end ? [Filled(make(offer, end), offer)] : [];
    }

    /// <summary>
    /// Changes the pack it is given and returns the same object. ReadGold calls it directly,
    /// because it may show a pack that has no end yet, which OnSale cannot.
    /// </summary>
    private static T Filled<T>(T pack, OfferRow offer)
        where T : OfferPack
    {
        (pack.PackId, pack.PackName, pack.Price) = (offer.PackId, offer.Title, offer.Price);
        pack.ItemList = Rewards.Shown(offer.Rewards);
        return pack;
    }
}
