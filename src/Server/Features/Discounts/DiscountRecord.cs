namespace Duskmere.Server;

/// <summary>A player's history with the discount shop.</summary>
public sealed class DiscountRecord
{
    public Dictionary<TypeDailyDiscount, Limits> Buys = [];

    /// <summary>The days on which he bought anything.</summary>
    public int Days;
    public List<int> MilestonesClaimed = [];

    public Limits BuysOf(TypeDailyDiscount period) => Buys.GetValueOrDefault(period) ?? (Buys[period] = new());
}

public sealed partial class Player
{
    public DiscountRecord Discounts = new();
}
