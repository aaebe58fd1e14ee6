namespace kwb;

/// <summary>Multiplies the result so far.</summary>
public sealed class MultValueModifier(int sortOrder, float toMultiply) : ValueModifier(sortOrder)
{
    public override float Modify(float fromValue, float toValue) => toMultiply * toValue;
}
