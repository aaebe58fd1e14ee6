/*
 * Takes the price of a purchase in battle from the wallet and answers with the balances that are
 * left. Consume accepts gems or gold, Revive gems, a revive token or an ad.
 */
namespace Duskmere.Server;

/// <summary>Spending in battle. What it buys exists only in the client's battle, so the client names the price.</summary>
internal static class SpendingEndpoints
{
    private sealed record Consumption(string? type, int amount);

    private sealed record Revival(string? price_type, int price_value);

    [Post("consume")]
    private static ConsumeResponse Consume(PlayerCall call, Consumption spent)
    {
        // The names are matched exactly, case included; anything else, null too, is refused before
        // the wallet is touched.
        var currency = spent.type switch
        {
            "Gem" => Currency.Gem,
            "Gold" => Currency.Gold,
            _ => throw Refusal.Unknown("currency"),
        };
        call.Wallet.Spend(currency, spent.amount);
        return new()
        {
            data = new() { gem = call.Wallet[Currency.Gem], gold = call.Wallet[Currency.Gold] },
        };
    }

    [Post("revive")]
    private static DataReviveResponse Revive(PlayerCall call, Revival revival)
    {
        // Type and price are matched together, so gems or tokens with a price of zero or less fall
        // through to the refusal.
        switch (revival)
        {
            case ("Gem", > 0):
                call.Wallet.Spend(Currency.Gem, revival.price_value);
                break;
            case ("ReviveToken", > 0):
                call.Wallet.Spend(Currency.ReviveToken, revival.price_value);
                break;
            // An ad takes nothing from the wallet and must come with a price of 0: ("Ads", 5) is
            // refused.
            case ("Ads", 0):
                break;
            default:
                throw Refusal.Invalid("That is not a price for a revive.");
        }
        return new()
        {
            data = new() { revive_token = call.Wallet[Currency.ReviveToken], gem = call.Wallet[Currency.Gem] },
        };
    }
}
