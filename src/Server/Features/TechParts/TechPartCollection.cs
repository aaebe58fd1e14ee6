namespace Duskmere.Server;

/// <summary>A player's tech parts, in the order they came.</summary>
public sealed class TechPartCollection
{
    public List<OwnedPart> Parts = [];

    [JsonProperty]
    private int partsEverOwned;

    public OwnedPart Add(int itemId, Rarity rarity)
    {
        var part = new OwnedPart($"part{++partsEverOwned}", itemId, rarity);
        Parts.Add(part);
        return part;
    }
}

public sealed record OwnedPart(string Id, int ItemId, Rarity Rarity);

public sealed partial class Player
{
    public TechPartCollection TechParts = new();
}
