using System.Runtime.InteropServices;

namespace Duskmere.Engine;

/// <summary>
/// Searches by identity, for long lists of components and for those that every shot asks. A list's own search asks every
/// entry whether it is equal, and so fetches them all from memory.
/// </summary>
public static class ListExtensions
{
    public static int IndexOfSame<T>(this List<T> list, T item)
        where T : class
    {
        var items = CollectionsMarshal.AsSpan(list);
        for (var i = 0; i < items.Length; i++)
        {
            if (items[i] == item)
                return i;
        }
        return -1;
    }

    public static bool ContainsSame<T>(this List<T> list, T item)
        where T : class => list.IndexOfSame(item) >= 0;

    public static void RemoveSame<T>(this List<T> list, T item)
        where T : class
    {
        if (list.IndexOfSame(item) is >= 0 and var index)
            list.RemoveAt(index);
    }
}
