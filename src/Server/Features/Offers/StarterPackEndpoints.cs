/*
 * Serves two starter packs as one offer that moves on: Current gives the second once the first is
 * marked as bought, and the routes work on that, whichever name they were called by. Read may
 * begin the offer and then answers through Peek, which begins nothing.
 */
namespace Duskmere.Server;

/// <summary>The single starter pack, which the client asks for after a long defeat. Once it is bought, a second follows.</summary>
internal static class StarterPackEndpoints
{
    private const string First = "starter_pack",
        Second = "undoubtedly_need";

    [Get(First), Get(Second)]
    private static StarterPackDataResponse Read(PlayerCall call, OfferQuery query)
    {
        // Comes before Peek, so that a pack begun by this request is already in its reply.
        if (!query.check)
            call.BeginIfDue(Current(call));
        return Peek(call);
    }

    /// <summary>The first pack's other name, after what it holds.</summary>
    [Get("blue_revolver")]
    private static StarterPackDataResponse Peek(PlayerCall call)
    {
        var offer = Current(call);
        if (call.EndOf(offer) is not { } end)
            return new() { data = [] };
        var pack = new StarterIapPack
        {
            PackId = offer.PackId,
            Price = offer.Price,
            Items = Rewards.Shown(offer.Rewards),
        };
        return new()
        {
            data =
            [
                new()
                {
                    OfferId = offer.PackId,
                    Expiry = end,
                    Pack = [pack],
                },
            ],
        };
    }

    [Post(First), Post(Second), Post("blue_revolver")]
    private static BuyPackDataResponse Buy(PlayerCall call) =>
        new()
        {
            data = new() { rewards = call.Sell(Current(call)), userData = call.Profile() },
        };

    /// <summary>
    /// Looks only at the bought mark. A first pack that merely ran out stays the current one, and
    /// comes again only if its row lets it.
    /// </summary>
    private static OfferRow Current(PlayerCall call) =>
        call.Offer(call.Player.Offers.GetValueOrDefault(First) is { IsBought: true } ? Second : First);
}
