namespace kwb;

/// <summary>An amount that never falls below zero.</summary>
public class ItemResources : ItemInventory
{
    public long value;

    public override long Value => value;

    public override void Add(long number) => value += number;

    public override void Sub(long number) => value = Math.Max(value - number, 0);
}
