/*
 * Keeps its items in the first Count slots of an array and fills a gap with the last item.
 */
namespace kwb;

/// <summary>A list that gives up its order to remove in constant time.</summary>
public sealed class FastList<T>(int capacity)
{
    private T[] items = new T[capacity];

    public int Count { get; private set; }

    public ref T this[int index] => ref items[index];

    public void Add(T item)
    {
        if (Count == items.Length)
            Array.Resize(ref items, Count + 2);
        items[Count++] = item;
    }

    public void RemoveAt(int index)
    {
        // Removing index 1 from a, b, c, d leaves a, d, c. A forward loop must therefore look at
        // the same index again after a removal.
        items[index] = items[--Count];
        // Drops the leftover reference, so the array does not keep the item alive.
        items[Count] = default!;
    }

    public bool Remove(T item)
    {
        // The search is linear; only the removal itself takes constant time.
        var index = Array.IndexOf(items, item, 0, Count);
        if (index >= 0)
            RemoveAt(index);
        return index >= 0;
    }

    public void Clear()
    {
        Array.Clear(items, 0, Count);
        Count = 0;
    }
}
