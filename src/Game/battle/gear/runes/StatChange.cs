namespace kwb;

/// <summary>One change of a hero stat: a fraction and, with <see cref="isFlatMod"/>, a flat amount.</summary>
public struct StatChange
{
    public StatType type;
    public bool isFlatMod;
    public int flatValue;
    public float value;
}
