namespace kwb.Manager;

/// <summary>The kinds of battle. The battle save stores the numbers.</summary>
public enum PlayMode
{
    Normal = 0,
    Trials = 1,
    GoldMine = 2,
    DailyChallenge = 3,
    MeteorFall = 4,
}
