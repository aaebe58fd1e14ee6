namespace Duskmere.Server;

public sealed partial class Player
{
    private const int ChangesKept = 32;

    /// <summary>Raised by every request that may change something. The client puts its answers in order by it.</summary>
    public long Revision;

    /// <summary>By the digests of their keys. A game whose answers were lost sees here what was made.</summary>
    public List<string> LatestChanges = [];

    /// <summary>One that was made needs its receipt to be answered again, which is gone with a new login.</summary>
    public void BeginChange(string key)
    {
        Revision++;
        if (key == "")
            return;
        string change = Digest.Md5(key);
        if (LatestChanges.Contains(change))
            throw Refusal.NotNow("This change has been made.");
        LatestChanges.Add(change);
        if (LatestChanges.Count > ChangesKept)
            LatestChanges.RemoveAt(0);
    }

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
