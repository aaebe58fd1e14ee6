namespace Duskmere.Server;

/// <summary>The items a player owns, in the order they came, and what is equipped.</summary>
public sealed class Inventory
{
    public List<OwnedItem> Items = [];

    /// <summary>By the id of the building they level up.</summary>
    public Counts<int> Fragments = [];

    public Counts<EquipmentType> Designs = [];

    /// <summary>By item id.</summary>
    public Counts<int> Materials = [];
    public Counts<int> ChoiceChests = [];

    /// <summary>The instance id of the item in each slot that is not empty.</summary>
    public Dictionary<EquipmentEquipSlot, string> Slots = [];

    [JsonProperty]
    private int itemsEverOwned;

    public OwnedItem Add(int itemId, Rarity rarity)
    {
        var item = new OwnedItem
        {
            Id = $"item{++itemsEverOwned}",
            ItemId = itemId,
            Rarity = rarity,
        };
        Items.Add(item);
        return item;
    }

    /// <summary>Takes the item away. An heir of its kind takes its slot, unless he has one.</summary>
    public void Remove(OwnedItem item, OwnedItem? heir = null)
    {
        Items.Remove(item);
        string? successor = heir == null || IsEquipped(heir) ? null : heir.Id;
        foreach (var slot in Slots.Where(slot => slot.Value == item.Id).Select(slot => slot.Key).ToList())
        {
            if (successor == null)
                Slots.Remove(slot);
            else
                Slots[slot] = successor;
        }
    }

    public bool IsEquipped(OwnedItem item) => Slots.ContainsValue(item.Id);

    public bool Owns(int itemId, Rarity atLeast = Rarity.Normal) =>
        Items.Exists(item => item.ItemId == itemId && item.Rarity >= atLeast);

    /// <summary>Refuses the request if the player has no item of that instance id.</summary>
    public OwnedItem Get(string? id) => Items.Find(item => item.Id == id) ?? throw Refusal.Unknown("item");
}

/// <summary>One copy of an item. Its stats are not stored: they follow from the tables.</summary>
public sealed class OwnedItem
{
    public string Id = "";
    public int ItemId;
    public int Level = 1;

    public Rarity Rarity = Rarity.Normal;

    /// <summary>The highest that it had when levels were given back. Only what goes beyond is new.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int LevelsCounted;

    /// <summary>The same of its rarity.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public Rarity RarityCounted;

    public void LowerTo(int level) => (LevelsCounted, Level) = (Math.Max(LevelsCounted, Level), level);

    public void LowerTo(Rarity rarity) =>
        (RarityCounted, Rarity) = (Rarity > RarityCounted ? Rarity : RarityCounted, rarity);
}

public sealed partial class Player
{
    public Inventory Inventory = new();
}
