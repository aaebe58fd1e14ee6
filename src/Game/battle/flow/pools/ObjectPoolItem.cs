namespace kwb;

/// <summary>The recipe of one pool. It holds at least two copies, since the first is never handed out.</summary>
public sealed class ObjectPoolItem(string tag, Node objectToPool, int amountToPool, bool shouldExpand = true)
{
    public readonly string tag = tag;
    public readonly Node objectToPool = objectToPool;
    public readonly int amountToPool = Math.Max(amountToPool, 2);

    /// <summary>Informative only: every pool grows on demand.</summary>
    public readonly bool shouldExpand = shouldExpand;
}
