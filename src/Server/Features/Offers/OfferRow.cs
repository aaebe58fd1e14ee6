namespace Duskmere.Server;

/// <summary>The terms of one timed offer.</summary>
internal sealed record OfferRow : MoneyPack
{
    /// <summary>The path at which it is sold.</summary>
    public string Name { get; init; } = "";

    public OfferTrigger Trigger { get; init; }
    public int Hours { get; init; }

    /// <summary>From its end until it may come again; without, it comes once.</summary>
    public int? RestHours { get; init; }

    /// <summary>It does not come again after it was bought.</summary>
    public bool SoldOnce { get; init; }

    /// <summary>It needs no room among the offers that run at once, having a button in common with others.</summary>
    public bool SharesButton { get; init; }

    /// <summary>The percentage that its popup boasts of.</summary>
    public int Discount { get; init; }

    // What it takes to be offered it.

    /// <summary>Its chapter announces it, so it needs no room either.</summary>
    public GameFeatureUnlock? Feature { get; init; }
    public int Chapter { get; init; }
    public int Level { get; init; }
    public Counts<Deed> Deeds { get; init; } = [];

    /// <summary>The offer that has to be over, or bought, before this one begins.</summary>
    public string? After { get; init; }

    public List<BaseRewardData> Rewards { get; init; } = [];
}
