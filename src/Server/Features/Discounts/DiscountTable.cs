/*
 * Holds the discount packs and purchase-day milestones, which Of fetches from the loaded tables
 * under the name "discounts".
 */
namespace Duskmere.Server;

/// <summary>content/server/discounts.json.</summary>
public sealed class DiscountTable
{
    public List<DiscountPack> Packs = [];

    /// <summary>The reward for having bought something on so many days.</summary>
    public SortedDictionary<int, List<BaseRewardData>> Milestones = [];

    public static DiscountTable Of(GameTables tables) => tables.Get<DiscountTable>("discounts");

    /// <summary>
    /// The rewards of each pack and milestone must be grantable; a null pack hands null rewards to
    /// CanGrant instead of failing here.
    /// </summary>
    [TableRule("discounts")]
    private static bool IsSound(GameTables tables) =>
        tables.Each(Of(tables).Packs, pack => tables.CanGrant(pack?.Rewards))
        && tables.Each(Of(tables).Milestones, goal => tables.CanGrant(goal.Value));
}
