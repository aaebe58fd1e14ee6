namespace Duskmere.Server;

/// <summary>A letter that a player was sent. The record outlasts the letter, so that none comes twice.</summary>
public sealed class Delivery
{
    /// <summary>It stays when that has passed, since a clock that ran ahead may be put right.</summary>
    public long Expiry;
    public bool IsClaimed;
}

public sealed partial class Player
{
    /// <summary>By the letter's id.</summary>
    public Dictionary<string, Delivery> Inbox = [];
}
