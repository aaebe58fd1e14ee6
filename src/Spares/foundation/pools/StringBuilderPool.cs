using System.Text;

namespace kwb;

/// <summary>Recycled string builders; only small ones are kept, so that no large buffer is pinned.</summary>
public static class StringBuilderPool
{
    private const int MaxBuilderCapacity = 20;

    private static readonly Stack<StringBuilder> pool = new(16);

    public static StringBuilder Get() => pool.TryPop(out var builder) ? builder : new StringBuilder();

    public static void Release(StringBuilder builder)
    {
        if (builder.Capacity <= MaxBuilderCapacity)
            pool.Push(builder.Clear());
    }
}

/// <summary>A pooled builder for a <c>using</c> block.</summary>
public struct PooledStringBuilder : IDisposable
{
    public StringBuilder? Builder { get; private set; }

    public static PooledStringBuilder Get() => new() { Builder = StringBuilderPool.Get() };

    public void Dispose()
    {
        if (Builder is not null)
            StringBuilderPool.Release(Builder);
        Builder = null;
    }
}
