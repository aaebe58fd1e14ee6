namespace Duskmere.Server;

/// <summary>A player's tech parts, in the order they came.</summary>
public sealed class TechPartCollection
{
    public List<OwnedPart> Parts = [];

    /// <summary>The id of the part in each slot, by the slot's key.</summary>
    public Dictionary<string, string> Worn = [];

    [JsonProperty]
    private int partsEverOwned;

    public OwnedPart Add(int itemId, Rarity rarity)
    {
        var part = new OwnedPart($"part{++partsEverOwned}", itemId, rarity);
        Parts.Add(part);
        return part;
    }

    public OwnedPart Find(string? id) => Parts.Find(part => part.Id == id) ?? throw Refusal.Unknown("tech part");

    /// <summary>Whether more of the kind would make nothing better than what is there.</summary>
    public bool IsFinished(int itemId) =>
        Parts.Exists(part => part.ItemId == itemId && part.Rarity >= TechPartRules.Finest);

    public bool IsWorn(OwnedPart part) => Worn.ContainsValue(part.Id);

    /// <returns>The slot that it was in, if any.</returns>
    public string? TakeOff(OwnedPart part)
    {
        string? slot = Worn.FirstOrDefault(entry => entry.Value == part.Id).Key;
        if (slot != null)
            Worn.Remove(slot);
        return slot;
    }

    /// <summary>Makes one part of the next rarity, which takes the slot of the first of them that was worn.</summary>
    public OwnedPart Merge(IReadOnlyList<OwnedPart> group)
    {
        var slots = group.Select(TakeOff).OfType<string>().ToList();
        Parts.RemoveAll(group.Contains);
        var merged = Add(group[0].ItemId, group[0].Rarity + 1);
        if (slots is [var slot, ..])
            Worn[slot] = merged.Id;
        return merged;
    }
}

public sealed partial class Player
{
    public TechPartCollection TechParts = new();
}
