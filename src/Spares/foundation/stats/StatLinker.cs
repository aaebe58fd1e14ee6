namespace kwb.Stats;

/// <summary>Feeds one stat into an <see cref="Attribute"/>, and passes its changes on.</summary>
public abstract class StatLinker : IStatValueChange
{
    protected StatLinker(Stat stat)
    {
        LinkedStat = stat;
        if (stat is IStatValueChange changing)
            changing.OnValueChange += (_, e) => OnValueChange?.Invoke(this, e);
    }

    public event EventHandler? OnValueChange;

    public Stat LinkedStat { get; }
    public abstract int Value { get; }
}

/// <summary>A share of the linked stat, less the fraction.</summary>
public sealed class StatLinkerBasic(Stat stat, float ratio) : StatLinker(stat)
{
    public override int Value => (int)(LinkedStat.StatValue * ratio);
}
