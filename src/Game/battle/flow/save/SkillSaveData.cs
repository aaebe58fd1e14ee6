namespace kwb;

/// <summary>One skill that the hero of a saved battle holds.</summary>
public sealed class SkillSaveData
{
    public int id;
    public int level;
}
