namespace Duskmere.Server;

/// <summary>The bank that a player is filling.</summary>
public sealed class PiggyBank
{
    /// <summary>How many came before it.</summary>
    public int Number;

    /// <summary>Gems put in, beyond those that it started with.</summary>
    public int Saved;

    /// <summary>Set as the player first sees it full; 0 until then.</summary>
    public long Expiry;

    /// <summary>The one that took its place when it ran out. It stays, for a clock that ran ahead may be put right.</summary>
    public PiggyBank? Next;

    public bool IsFull(PiggyBankRow row) => Expiry != 0 || row.MinGems + Saved >= row.MaxGems;
}

public sealed partial class Player
{
    public PiggyBank PiggyBank = new();
}
