namespace Duskmere.Server;

/// <summary>One card on sale.</summary>
public sealed class CardRow
{
    public int Id;
    public string Name = "";
    public string Product = "";

    /// <summary>The product that has its price before the <see cref="Discount"/>, which is in percent.</summary>
    public string? FullProduct;
    public int Discount;
    public GameFeatureUnlock? Needs;

    /// <summary>The day of the purchase is the first. With 0 it never ends.</summary>
    public int Days;
    public bool SkipsVideos;
    public List<BaseRewardData> Rewards = [];
    public List<BaseRewardData> Daily = [];

    /// <summary>In the order in which the client lists them.</summary>
    public OrderedDictionary<CardBonus, int> Bonuses = [];
}
