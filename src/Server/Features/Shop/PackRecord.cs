namespace Duskmere.Server;

/// <summary>A player's history with one pack of the shop.</summary>
public sealed class PackRecord
{
    public int Buys;

    /// <summary>The last opening for a video, and <see cref="ShopOffer.AdCooldown"/> more.</summary>
    public Moment AdReadyAt = new();
    public int DrawsSinceRarest;
}

public sealed partial class Player
{
    /// <summary>By the id of the shop's pack.</summary>
    public Dictionary<int, PackRecord> Packs = [];
}
