namespace kwb;

/// <summary>One of the skills that a run has given the hero, and whom he owes it to.</summary>
public sealed record SkillSaveData
{
    public int id;
    public int level;

    /// <summary>It is his own: he chose it, or came with it as with his gun.</summary>
    public bool isChosen;

    /// <summary>The pieces of gear that brought it. Two may have brought what has grown into one.</summary>
    public List<string> broughtBy = [];
}
