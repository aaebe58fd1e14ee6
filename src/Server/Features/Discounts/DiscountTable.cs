namespace Duskmere.Server;

/// <summary>content/server/discounts.json.</summary>
public sealed class DiscountTable
{
    public List<DiscountPack> Packs = [];

    /// <summary>The reward for having bought something on so many days.</summary>
    public SortedDictionary<int, List<BaseRewardData>> Milestones = [];

    public static DiscountTable Of(GameTables tables) => tables.Get<DiscountTable>("discounts");

    [TableRule("discounts")]
    private static bool IsSound(GameTables tables) =>
        Of(tables).Packs.TrueForAll(pack => tables.CanGrant(pack?.Rewards))
        && Of(tables).Milestones.Values.All(tables.CanGrant);
}

/// <summary>A pack that can be bought once in each day, week or month.</summary>
public sealed class DiscountPack
{
    public int Id;
    public TypeDailyDiscount Period;

    /// <summary>It costs a video in place of money.</summary>
    public bool ForVideo;

    /// <summary>Its worth in percent of its price.</summary>
    public int Value;
    public List<BaseRewardData> Rewards = [];
}
