namespace kwb.RuneSystem;

/// <summary>One change of a building stat: a fraction and, with <see cref="isFlatMod"/>, a flat amount (times in milliseconds).</summary>
public struct BuildingStatChange
{
    public BuildingStatType type;
    public bool isFlatMod;
    public int flatValue;
    public float value;
}
