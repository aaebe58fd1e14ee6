namespace kwb.Data;

/// <summary>The file "evolve".</summary>
public class DataTalentResponse : CamelEnvelope<TalentConfig>;

/// <summary>The content of the talent file.</summary>
public class TalentConfig
{
    public required string name;
    public required EvolveTalentConfig config;
}

/// <summary>The talent ladder, from the bottom up.</summary>
public class EvolveTalentConfig
{
    public required List<BonusStat> bonusStats;
}

/// <summary>One node of the ladder.</summary>
public class BonusStat
{
    /// <summary>The node's place on the ladder, from 1.</summary>
    public int evolveID;
    public StatTypeTalent statType;
    public int bonusValue;

    /// <summary>In gold.</summary>
    public int cost;
}
