namespace kwb;

/// <summary>One step in working out a number that observers may change.</summary>
public abstract class ValueModifier(int sortOrder) : Modifier(sortOrder)
{
    /// <summary>Takes the original value and the result so far.</summary>
    public abstract float Modify(float fromValue, float toValue);
}
