/*
 * Builds the bag anew for each myBag request by joining three sources into one list: wallet
 * balances, the inventory's fragment stacks and the held choice chests. A final filter drops lines
 * without a positive value, so a currency the player has run out of does not show.
 */
namespace Duskmere.Server;

/// <summary>The bag: what a player holds that no other screen lists.</summary>
internal static class BagEndpoints
{
    /// <summary>
    /// The spread adds six pairs, two key types in three rarities each. Every pair must name an
    /// existing currency, because Bag takes the Value of what Currencies.Of returns.
    /// </summary>
    private static readonly (ResourceType Type, Rarity Rarity)[] BagCurrencies =
    [
        (ResourceType.ReviveToken, Rarity.Excellent),
        (ResourceType.Dna, Rarity.Epic),
        .. from type in new[] { ResourceType.Key, ResourceType.BuildingKey }
        from rarity in new[] { Rarity.Better, Rarity.Excellent, Rarity.Epic }
        select (type, rarity),
    ];

    [Get("myBag")]
    private static MyBagDataResponse Bag(PlayerCall call)
    {
        var currencies = BagCurrencies.Select(kind =>
            Rewards.Line(kind.Type, call.Wallet[Currencies.Of(kind.Type, kind.Rarity)!.Value], kind.Rarity)
        );
        var fragments = call.Player.Inventory.Fragments.Select(stack => new BaseRewardData
        {
            type = ResourceType.Fragment,
            itemId = stack.Key,
            currentRarity = Rarity.Normal,
            value = stack.Value,
        });
        return new()
        {
            data = new()
            {
                datas = [.. currencies.Concat(fragments).Concat(call.HeldChoiceChests()).Where(line => line.value > 0)],
            },
        };
    }
}
