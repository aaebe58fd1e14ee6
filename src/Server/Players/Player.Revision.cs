namespace Duskmere.Server;

public sealed partial class Player
{
    /// <summary>Raised by every request that may change something. The client puts its answers in order by it.</summary>
    public long Revision;

    public Balances Balances() =>
        new(
            Revision,
            Wallet[Currency.Gold],
            Wallet[Currency.Gem],
            Wallet[Currency.Energy],
            Wallet[Currency.ReviveToken],
            Wallet[Currency.Allowance]
        );
}
