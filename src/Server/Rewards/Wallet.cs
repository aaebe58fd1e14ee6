namespace Duskmere.Server;

/// <summary>A player's balances. None goes below zero or wraps around.</summary>
public sealed class Wallet
{
    [JsonProperty]
    private Counts<Currency> balances = [];

    public int this[Currency currency]
    {
        get => balances.Of(currency);
        set => balances[currency] = value;
    }

    public void Earn(Currency currency, int amount) => balances.Earn(currency, amount);

    /// <summary>Refuses the request if the player holds too little.</summary>
    public void Spend(Currency currency, int amount) => balances.Spend(currency, amount);

    /// <summary>Pays a price from the tables. Ads and store purchases cost nothing here.</summary>
    public void Pay(PriceData price)
    {
        if (Currencies.Of(price) is { } currency)
            Spend(currency, (int)price.priceValue);
    }
}
