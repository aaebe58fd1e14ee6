namespace kwb;

/// <summary>A contribution to a number; the lowest <see cref="sortOrder"/> acts first.</summary>
public abstract class Modifier(int sortOrder)
{
    public readonly int sortOrder = sortOrder;
}

/// <summary>One step in working out a number that observers may change.</summary>
public abstract class ValueModifier(int sortOrder) : Modifier(sortOrder)
{
    /// <summary>Takes the original value and the result so far.</summary>
    public abstract float Modify(float fromValue, float toValue);
}

/// <summary>Multiplies the result so far.</summary>
public sealed class MultValueModifier(int sortOrder, float toMultiply) : ValueModifier(sortOrder)
{
    public override float Modify(float fromValue, float toValue) => toMultiply * toValue;
}
