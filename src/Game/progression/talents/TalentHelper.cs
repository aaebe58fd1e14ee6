namespace kwb;

/// <summary>What the player's talents add up to.</summary>
public static class TalentHelper
{
    /// <summary>The number of talents bought.</summary>
    public static int Level => GameDataManager.LoginData.evolve?.currentEvolveID ?? 0;

    public static List<BonusStat> Ladder => GameDataManager.evolveTalent?.bonusStats ?? [];

    /// <summary>In percent.</summary>
    public static int GetStat(StatTypeTalent stat)
    {
        var (ladder, sum) = (Ladder, 0);
        for (int i = Math.Min(Level, ladder.Count) - 1; i >= 0; i--)
            sum += ladder[i].statType == stat ? ladder[i].bonusValue : 0;
        return sum;
    }
}
