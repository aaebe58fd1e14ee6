namespace kwb.UI;

/// <summary>The parts of one level, for a ladder that groups its nodes by level.</summary>
public sealed class BonusLevelTalent : Component
{
    public Label? levelText;
    public Node? lineRed;
    public List<StatTalent> listStat = [];
    public StatTalentEvo? statTalentEvo;
}

/// <summary>Marks the key talent of such a level.</summary>
public sealed class StatTalentEvo : Component;
