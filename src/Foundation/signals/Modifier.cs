namespace kwb;

/// <summary>A contribution to a number; the lowest <see cref="sortOrder"/> acts first.</summary>
public abstract class Modifier(int sortOrder)
{
    public readonly int sortOrder = sortOrder;
}
