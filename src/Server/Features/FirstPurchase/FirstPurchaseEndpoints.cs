/*
 * Shows and grants a single gift from the first_purchase table. List shows it while the feature is
 * open and the gift untaken, even before anything is bought, whereas Claim also needs a recorded
 * purchase. HasFirstPurchaseGift on the player links the two: once Claim sets it, the list is
 * empty and a further claim is refused.
 */
namespace Duskmere.Server;

/// <summary>The gift for a player's first purchase, of whatever pack.</summary>
internal static class FirstPurchaseEndpoints
{
    private const string Table = "first_purchase";
    private const GameFeatureUnlock Gate = GameFeatureUnlock.UNLOCK_FIRST_TIME_REWARD;

    [Get("first-iap")]
    private static ShopDataResponse List(PlayerCall call) =>
        new()
        {
            data =
                call.IsOpen(Gate) && !call.Player.HasFirstPurchaseGift
                    ? [new() { packItems = [new() { rewards = Rewards.Shown(Gift(call.Tables)), price = [] }] }]
                    : [],
        };

    [Post("first-iap")]
    private static BuyPackDataResponse Claim(PlayerCall call)
    {
        call.Require(Gate);
        if (call.Player.Deeds.Of(Deed.Purchase) == 0)
            throw Refusal.NotNow("Nothing has been bought yet.");
        if (call.Player.HasFirstPurchaseGift)
            throw Refusal.NotNow("The gift has been taken.");
        call.Player.HasFirstPurchaseGift = true;
        // Initializers run in the order written, so the profile is read after the gift has been
        // granted.
        return new()
        {
            data = new() { rewards = call.Grant(Gift(call.Tables)), userData = call.Profile() },
        };
    }

    private static List<BaseRewardData> Gift(GameTables tables) => tables.Get<List<BaseRewardData>>(Table);

    [TableRule(Table)]
    private static bool IsSound(GameTables tables) => tables.CanGrant(Gift(tables));
}

public sealed partial class Player
{
    public bool HasFirstPurchaseGift;
}
