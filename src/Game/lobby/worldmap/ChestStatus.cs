namespace kwb.UI;

/// <summary>The states of a chapter's chests and pack. The chests open in order, so only one is claimable at a time.</summary>
public static class ChestStatus
{
    public const int Locked = 0,
        Claimable = 1,
        Claimed = 2;

    /// <summary>Does to the local list what the server will do: opens the chest, and frees the next if it has been earned.</summary>
    public static void Claim(List<RewardStage> chapters, int stageId, InfoRewardMilestone chest)
    {
        var place = chapters.FindIndex(chapter => chapter.stageID == stageId);
        var chests = place < 0 ? [] : chapters[place].info;
        var index = chests.FindIndex(entry => entry.wave == chest.wave && entry.status == Claimable);
        if (index < 0)
            return;
        chests[index].status = Claimed;
        if (index == chests.Count - 1)
            chapters[place].iapDataStage?.status = Claimable;
        if (!chest.lastReward && index + 1 < chests.Count)
        {
            chests[index + 1].status = Claimable;
            return;
        }
        var furthest = chapters.FindIndex(chapter => chapter.iapDataStage is { lastReward: true });
        if (!chest.lastReward && furthest > place && chapters[place + 1].info is [var first, ..])
            first.status = Claimable;
    }
}
