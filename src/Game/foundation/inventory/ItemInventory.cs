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

/// <summary>An amount that never falls below zero.</summary>
public class ItemResources : ItemInventory
{
    public long value;

    public override long Value => value;

    public override void Add(long number) => value += number;

    public override void Sub(long number) => value = Math.Max(value - number, 0);
}
