namespace kwb;

/// <summary>Recycled lists, so that the battle's queries allocate nothing. Main thread only.</summary>
public static class ListPool<T>
{
    private static readonly Queue<List<T>> pool = [];

    public static List<T> Get() => pool.TryDequeue(out var list) ? list : [];

    public static void Return(List<T> list)
    {
        list.Clear();
        pool.Enqueue(list);
    }

    /// <summary>Drops lists until at most so many are left.</summary>
    public static void Clear(int max_size = 0)
    {
        while (pool.Count > max_size)
            pool.Dequeue();
    }
}
