/*
 * Lends arrays out and keeps returned ones in a stack per length, all under one lock. The stacks
 * and limits are static, so they apply to each T separately.
 */
namespace kwb;

/// <summary>Recycled arrays by exact length, for any thread. A rented array is not cleared.</summary>
public static class SharedArrayPool<T>
{
    private const int MaxPerSize = 64;
    private const int MaxTotal = 2048;

    private static readonly Lock Gate = new();
    private static readonly Dictionary<int, Stack<T[]>> BySize = [];
    /// <summary>
    /// Arrays now kept in all stacks; Rent lowers it, Return raises it, Clear zeroes it.
    /// </summary>
    private static int total;

    public static T[] Rent(int size)
    {
        lock (Gate)
        {
            if (!BySize.TryGetValue(size, out var spare) || spare.Count == 0)
                return new T[size];
            total--;
            return spare.Pop();
        }
    }

    public static void Return(T[]? array)
    {
        if (array is null)
            return;
        lock (Gate)
        {
            if (!BySize.TryGetValue(array.Length, out var spare))
                BySize[array.Length] = spare = [];
            if (spare.Count >= MaxPerSize)
                return;
            // With 2048 kept, one more return empties the whole pool and drops that array too.
            // Clear takes Gate again, which the same thread may do.
            if (++total > MaxTotal)
                Clear();
            else
                spare.Push(array);
        }
    }

    public static void Clear()
    {
        lock (Gate)
        {
            BySize.Clear();
            total = 0;
        }
    }
}
