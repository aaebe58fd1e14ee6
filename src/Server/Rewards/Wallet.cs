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

    /// <summary>Hears what is earned, and as a negative amount what is spent.</summary>
    internal Action<Currency, int>? Changed { get; set; }

    public void Earn(Currency currency, int amount)
    {
        balances.Earn(currency, amount);
        Changed?.Invoke(currency, amount);
    }

    /// <summary>Refuses the request if the player holds too little.</summary>
    public void Spend(Currency currency, int amount)
    {
        balances.Spend(currency, amount);
        Changed?.Invoke(currency, -amount);
    }
}
