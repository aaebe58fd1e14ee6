namespace kwb;

/// <summary>Recycled lists, so that the battle's queries allocate nothing. Main thread only.</summary>
public static class ListPool<T>
{
    private static readonly Stack<List<T>> pool = [];

    public static List<T> Get() => pool.TryPop(out var list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        pool.Push(list);
    }

    /// <summary>Drops lists until at most so many are left.</summary>
    public static void Clear(int max_size = 0)
    {
        while (pool.Count > max_size)
            pool.Pop();
    }
}
