namespace Duskmere.Server;

/// <summary>The chapters' chests, which open strictly in order.</summary>
internal static class ChapterEndpoints
{
    private const int Locked = 0,
        Claimable = 1,
        Claimed = 2;

    [Get("reward_stage_v2")]
    private static RewardStageReworkDataRespond Chests(PlayerCall call) =>
        new()
        {
            data = new()
            {
                rewards = Chapters(call),
                dataStage = call.StageProgress(),
                Items = [],
            },
        };

    /// <summary>The request names no chest: it is for the earliest that can be claimed.</summary>
    [Post("reward_stage")]
    private static GetRewardStageDataRespond Claim(PlayerCall call)
    {
        var chest =
            Chapters(call).SelectMany(chapter => chapter.info).FirstOrDefault(chest => chest.status == Claimable)
            ?? throw Refusal.NotNow("No chest is waiting.");
        call.Player.Campaign.ChestsOpened++;
        return new()
        {
            data = new()
            {
                rewards = call.Grant(chest.info),
                loginData = call.Profile(),
                dataInfoRewards = Chapters(call),
            },
        };
    }

    /// <summary>Every chapter in order, and the entry without chests that closes the world map.</summary>
    private static List<RewardStage> Chapters(PlayerCall call)
    {
        var campaign = call.Player.Campaign;
        List<RewardStage> chapters =
        [
            .. call.Tables.Stages.Select(stage => Chapter(stage.stageID, ChestsOf(call, stage.stageID))),
        ];
        var earned = chapters
            .SelectMany(chapter => chapter.info, (chapter, chest) => (chapter, chest))
            .TakeWhile(entry =>
                entry.chapter.stageID < campaign.Current
                || entry.chest.wave <= campaign.Records.GetValueOrDefault(entry.chapter.stageID)?.BestWave
            )
            .ToList();
        foreach (var (place, (_, chest)) in earned.Index())
            chest.status =
                place < campaign.ChestsOpened ? Claimed
                : place == campaign.ChestsOpened ? Claimable
                : Locked;
        if (earned is [.., var last])
            last.chest.lastReward = last.chapter.iapDataStage.lastReward = true;
        return [.. chapters, Chapter(chapters[^1].stageID + 1, [])];
    }

    private static RewardStage Chapter(int stageId, List<InfoRewardMilestone> chests) =>
        new()
        {
            stageID = stageId,
            info = chests,
            iapDataStage = new() { campaignPrice = new(), campaignRewardList = [] },
        };

    private static List<InfoRewardMilestone> ChestsOf(PlayerCall call, int stageId)
    {
        int waves = call.Tables.Waves(stageId).listDataSpawn.Max(row => row.wave);
        return
        [
            .. call.Tables.ChapterChests.Select(
                (chest, index) =>
                    new InfoRewardMilestone
                    {
                        wave = (int)Math.Ceiling(chest.Share * waves),
                        info = Rewards.Shown(
                            chest
                                .Rewards.Select(line =>
                                    line.type == ResourceType.Gold
                                        ? Rewards.Line(line.type, call.Economy.Grown(line.value, stageId))
                                        : line
                                )
                                .Concat(FeatureGoods.Of(call.Tables, stageId, index + 1))
                        ),
                    }
            ),
        ];
    }
}
