namespace Duskmere.Server;

/// <summary>The last time that an offer was made to a player.</summary>
public sealed class OfferRun
{
    /// <summary>Not set until the player has seen it.</summary>
    public Moment End = new();
    public bool IsBought;
}

public sealed partial class Player
{
    /// <summary>By the offer's name.</summary>
    public Dictionary<string, OfferRun> Offers = [];
}
