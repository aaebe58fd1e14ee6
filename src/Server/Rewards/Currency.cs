/*
 * Maps the resource types of reward lines and the cost types of prices onto the balances that a
 * Wallet counts. Rewards asks one overload of Of when it checks or gives a line, and the other
 * when it takes a price. A null sends it on: to the reward kinds for a line, to the test for a
 * money price in Pay. Neither overload yields Allowance, which SpendAllowance takes from the
 * wallet itself.
 */
namespace Duskmere.Server;

/// <summary>What a wallet holds. Balances are stored under these names.</summary>
public enum Currency
{
    Gold,
    Gem,
    Energy,
    ReviveToken,
    Dna,
    /// <summary>
    /// Rarity picks among the keys: Better means silver, Excellent gold and Epic S. Any other
    /// rarity matches no key.
    /// </summary>
    SilverKey,
    GoldKey,
    SKey,
    BuildingSilverKey,
    BuildingGoldKey,
    BuildingSKey,
    SidekickKey,
    SidekickToken,
    MountCoin,
    Shovel,

    /// <summary>Play money, in cents.</summary>
    Allowance,
}

/// <summary>Which currency a reward line or a price means.</summary>
internal static class Currencies
{
    /// <summary>Null for a resource that no wallet holds.</summary>
    public static Currency? Of(ResourceType type, Rarity rarity = default) =>
        (type, rarity) switch
        {
            (ResourceType.Gold or ResourceType.PatrolGold, _) => Currency.Gold,
            (ResourceType.Gem, _) => Currency.Gem,
            (ResourceType.Energy, _) => Currency.Energy,
            (ResourceType.ReviveToken, _) => Currency.ReviveToken,
            (ResourceType.Dna, _) => Currency.Dna,
            (ResourceType.SidekickKey, _) => Currency.SidekickKey,
            (ResourceType.Sidekick_Currency, _) => Currency.SidekickToken,
            (ResourceType.Shovel_currency, _) => Currency.Shovel,
            (ResourceType.MountCurrency, _) => Currency.MountCoin,
            (ResourceType.Key, Rarity.Better) => Currency.SilverKey,
            (ResourceType.Key, Rarity.Excellent) => Currency.GoldKey,
            (ResourceType.Key, Rarity.Epic) => Currency.SKey,
            (ResourceType.BuildingKey, Rarity.Better) => Currency.BuildingSilverKey,
            (ResourceType.BuildingKey, Rarity.Excellent) => Currency.BuildingGoldKey,
            (ResourceType.BuildingKey, Rarity.Epic) => Currency.BuildingSKey,
            _ => null,
        };

    /// <summary>Null for a price that is not paid from the wallet.</summary>
    public static Currency? Of(PriceData price) =>
        price.priceType switch
        {
            CostType.Gold => Currency.Gold,
            CostType.Gem => Currency.Gem,
            CostType.Key => KeyOf(ResourceType.Key, price.priceRarity),
            CostType.BuildingKey => KeyOf(ResourceType.BuildingKey, price.priceRarity),
            _ => null,
        };

    /// <summary>
    /// Throws where Of gives null, because Pay would take a null for a price outside the wallet and
    /// charge nothing. A Key price of Rarity.Better gives SilverKey; one of Rarity.Normal ends
    /// here.
    /// </summary>
    private static Currency KeyOf(ResourceType type, Rarity rarity) =>
        Of(type, rarity) ?? throw new InvalidDataException($"There is no {rarity} {type}.");
}
