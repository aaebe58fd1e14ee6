using Newtonsoft.Json;

namespace kwb;

/// <summary>Something held in the local <see cref="Inventory"/>.</summary>
public abstract class ItemInventory
{
    public TypeResources type;
    public int idItem;

    [JsonIgnore]
    public abstract long Value { get; }

    public abstract void Add(long number);

    public abstract void Sub(long number);
}
