namespace kwb.Data;

/// <summary>What client and server both know of the daily challenge's ladder.</summary>
public static class ChallengeLadder
{
    public const int StagesPerChapter = 5;

    /// <summary>The values of <see cref="DailyChallengeData.status"/>; with any other, the chapter is under way.</summary>
    public const int ChestWaiting = 1,
        ChestHighlighted = 2,
        ChestOpened = 3;
}
