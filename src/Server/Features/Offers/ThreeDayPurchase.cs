namespace Duskmere.Server;

/// <summary>A three-day pack that was bought. Days count from 1, in whole days since the purchase.</summary>
public sealed class ThreeDayPurchase
{
    public Moment BoughtAt = new();
    public HashSet<int> DaysClaimed = [];

    public StarterPackBuyStatus StatusOf(int day, long now) =>
        DaysClaimed.Contains(day) ? StarterPackBuyStatus.CLAIMED
        : now - BoughtAt >= (day - 1) * Period.DaySeconds ? StarterPackBuyStatus.CLAIMABLE
        : StarterPackBuyStatus.LOCK;
}

public sealed partial class Player
{
    public Moment ThreeDayOfferEnd = new();

    /// <summary>By pack id.</summary>
    public Dictionary<int, ThreeDayPurchase> ThreeDayPacks = [];
}
