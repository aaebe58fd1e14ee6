namespace kwb;

/// <summary>Names a local resource, without an amount.</summary>
public class ItemBase
{
    public TypeResources type;
    public int id = -1;
}

/// <summary>An amount of one local resource, which can be written as "Resources:Gold:150" or "Artifact:7:2".</summary>
public class Item : ItemBase
{
    public int value;

    public Item() { }

    public Item(Item item)
        : this(item.type, item.id, item.value) { }

    public Item(TypeResources type, int id, int value) => (this.type, this.id, this.value) = (type, id, value);

    /// <exception cref="FormatException">The type or the id is unknown. A bad amount reads as 0.</exception>
    public Item(string itemData)
    {
        var parts = itemData.Split(':');
        if (parts.Length < 2 || !Enum.TryParse(parts[0], out type) || !TryParseId(parts[1]))
            throw new FormatException($"\"{itemData}\" is not an item.");
        value = int.TryParse(parts.ElementAtOrDefault(2), out var amount) ? amount : 0;
    }

    private bool TryParseId(string text)
    {
        if (type != TypeResources.Resources || !Enum.TryParse(text, out TypeResourcesValue named))
            return int.TryParse(text, out id);
        id = (int)named;
        return true;
    }
}
