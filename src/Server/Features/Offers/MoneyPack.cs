namespace Duskmere.Server;

/// <summary>A table's row for something that the store sells.</summary>
internal record MoneyPack
{
    public int PackId { get; init; }

    /// <summary>A text key.</summary>
    public string Title { get; init; } = "";

    /// <summary>Only reported to analytics: the price that the player sees is the store's.</summary>
    public float Dollars { get; init; }

    public PriceData Price => new() { priceType = CostType.IAP, priceValue = Dollars };
}
