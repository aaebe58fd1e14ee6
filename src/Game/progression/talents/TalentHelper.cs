namespace kwb;

/// <summary>What the player's talents add up to.</summary>
public static class TalentHelper
{
    /// <summary>The number of talents bought.</summary>
    public static int Level => GameDataManager.LoginData.evolve?.currentEvolveID ?? 0;

    public static List<BonusStat> Ladder => GameDataManager.evolveTalent?.bonusStats ?? [];

    /// <summary>In percent.</summary>
    public static int GetStat(StatTypeTalent stat) =>
        Ladder.Take(Level).Where(node => node.statType == stat).Sum(node => node.bonusValue);
}
