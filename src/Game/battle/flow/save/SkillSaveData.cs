namespace kwb;

/// <summary>One skill that the hero of a saved battle holds.</summary>
public sealed class SkillSaveData
{
    public int id;
    public int level;

    /// <summary>The hero chose it at a level. The others came with his gun and gear.</summary>
    public bool isChosen;
}
