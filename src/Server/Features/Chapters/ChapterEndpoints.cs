/*
 * Works out the state of the chapters' chests and packs anew for each request, from the waves
 * reached, one count of opened chests and the list of bought packs. Chapters builds that view, and
 * reading, buying and claiming all judge by it. Claim and BuyPack change the stored count or list
 * first and then build the view again for the answer. The chests of all chapters form a single
 * row, and a pack goes on sale once its own chapter's chests are claimed.
 */
namespace Duskmere.Server;

/// <summary>The chapters' chests, which open strictly in order, and the packs that go on sale behind them.</summary>
internal static class ChapterEndpoints
{
    private sealed record BundleOrder(int stage_id);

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

    [Post("buy_reward_stage_iap_v2")]
    private static RewardStageReworkDataRespond BuyPack(PlayerCall call, BundleOrder order)
    {
        var pack =
            Chapters(call).Find(chapter => chapter.stageID == order.stage_id)?.iapDataStage
            ?? throw Refusal.Unknown("chapter");
        if (pack.status != ChestStatus.Claimable)
            throw Refusal.NotNow("The chapter's pack is not on sale.");
        // Added before Chests builds the answer, so the pack shows there as claimed, and a second
        // order for it is refused.
        call.Player.ChapterPacks.Add(order.stage_id);
        var granted = call.GrantPaid(pack.packId, pack.campaignRewardList);
        var answer = Chests(call);
        (answer.data.Items, answer.data.user) = (granted, call.Profile());
        return answer;
    }

    /// <summary>The request names no chest: it is for the earliest that can be claimed.</summary>
    [Post("reward_stage")]
    private static GetRewardStageDataRespond Claim(PlayerCall call)
    {
        // At most one chest is claimable, the one whose place in the row equals ChestsOpened.
        var chest =
            Chapters(call)
                .SelectMany(chapter => chapter.info)
                .FirstOrDefault(chest => chest.status == ChestStatus.Claimable)
            ?? throw Refusal.NotNow("No chest is waiting.");
        // The count moves before Chapters runs again below, so the answer already shows the next
        // chest as claimable if it is earned.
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
        // The row ends at the first chest not earned, even if a later one has its waves. In the
        // current chapter or beyond, a missing record makes the comparison one with null, which is
        // false.
        var earned = chapters
            .SelectMany(chapter => chapter.info, (chapter, chest) => (chapter, chest))
            .TakeWhile(entry =>
                entry.chapter.stageID < campaign.Current
                || entry.chest.wave <= campaign.Records.GetValueOrDefault(entry.chapter.stageID)?.BestWave
            )
            .ToList();
        // These are the same objects as in chapters, so the statuses show up there. With 5 earned
        // and 3 opened, places 0 to 2 are claimed, 3 is claimable and 4 is locked.
        foreach (var (place, (_, chest)) in earned.Index())
            chest.status =
                place < campaign.ChestsOpened ? ChestStatus.Claimed
                : place == campaign.ChestsOpened ? ChestStatus.Claimable
                : ChestStatus.Locked;
        if (earned is [.., var last])
            last.chest.lastReward = last.chapter.iapDataStage.lastReward = true;
        // Packs come after the chests, since OfferPack reads their statuses. The closing entry is
        // added later and gets no pack.
        chapters.ForEach(chapter => OfferPack(call, chapter));
        return [.. chapters, Chapter(chapters[^1].stageID + 1, [])];
    }

    private static void OfferPack(PlayerCall call, RewardStage chapter)
    {
        if (ChapterBundle.All(call.Tables).Find(row => row.Stage == chapter.stageID) is not { } bundle)
            return;
        var pack = chapter.iapDataStage;
        (pack.packId, pack.campaignSku) = (bundle.PackId, bundle.Sku);
        pack.campaignPrice = new() { priceType = CostType.IAP };
        pack.campaignRewardList = Rewards.Shown(bundle.Rewards);
        pack.status =
            call.Player.ChapterPacks.Contains(chapter.stageID) ? ChestStatus.Claimed
            : chapter.info.TrueForAll(chest => chest.status == ChestStatus.Claimed) ? ChestStatus.Claimable
            : ChestStatus.Locked;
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
        // A share of 0.25 of 10 waves is 2.5, which asks for wave 3. FeatureGoods counts chests
        // from 1, because 0 stands for a victory, hence index + 1.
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
