namespace kwb;

/// <summary>A battle's score: a point for each second and each kill, and a hundred for each level earned.</summary>
public sealed record Score(string timeSurvivedString, int timeSurvivedScore, int enemiesKilled, int levelsEarned)
{
    public int enemiesKilledScore => enemiesKilled;
    public int levelsEarnedScore => levelsEarned * 100;
    public int totalScore => timeSurvivedScore + enemiesKilledScore + levelsEarnedScore;
}
