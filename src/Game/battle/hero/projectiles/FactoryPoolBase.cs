namespace kwb;

/// <summary>A pool that <see cref="Factories"/> fills in three phases. The index is its place in that list.</summary>
public abstract class FactoryPoolBase : Component
{
    /// <summary>The pool has finished its preload.</summary>
    public virtual bool IsLoad { get; set; }

    public virtual void PoolOnStart(int index) { }

    public virtual void PoolOnDelayStart(int index) { }

    public virtual void PoolOnBattle(int index) { }

    /// <summary>Unless loaded already: waits its turn, runs one step a frame, and counts as loaded.</summary>
    protected void Preload(int index, params IEnumerable<Action> steps)
    {
        if (!IsLoad)
            Run(Spread(index, steps));
    }

    /// <summary>Preloads general pools of stored templates.</summary>
    protected void PreloadPools(int index, int count, params string[] tags) =>
        Preload(index, tags.Select(tag => (Action)(() => ObjectPooler.SharedInstance.Prepare(tag, count))));

    private IEnumerator<Wait> Spread(int index, IEnumerable<Action> steps)
    {
        for (var i = 0; i < index; i++)
            yield return Wait.EndOfFrame;
        foreach (var step in steps)
        {
            step();
            yield return Wait.EndOfFrame;
        }
        IsLoad = true;
    }
}
