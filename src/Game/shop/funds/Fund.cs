/*
 * Joins a fund's table of tiers with the player's progress and answers which tiers can be
 * collected. Of builds a fresh snapshot from GameDataManager, so a Fund must be made again after
 * new data is stored. StatusOf and IsOpen both rest on EntryOf, which finds the player's entry for
 * a track.
 */
namespace kwb.UI;

/// <summary>One fund's tracks, the free one first, joined with what the server last said of the player.</summary>
public sealed record Fund(List<PackageData> Tracks, List<GrowthFundsDataUser> Owned, double Reached)
{
    public static bool AnyHasNews => Enum.GetValues<TypeTab>().Any(tab => Of(tab).HasNews);

    public bool HasNews =>
        Tracks.Exists(track => track.rewardDatas.Exists(tier => StatusOf(track, tier) == TaskStatus.Completed));

    /// <summary>
    /// Missing tables or player data become empty lists and 0, so callers can draw a fund before
    /// the server has answered.
    /// </summary>
    public static Fund Of(TypeTab tab)
    {
        var state = GameDataManager.FundsDataRespone?.data;
        var reached = state?.currentValue;
        var (table, owned, value) = tab switch
        {
            TypeTab.growFunds => (GameDataManager.growthFundsData, state?.growth_funds, reached?.growth_funds),
            TypeTab.treasureFunds => (
                GameDataManager.treasure_fundsData,
                state?.treasure_funds,
                reached?.treasure_funds
            ),
            TypeTab.challengeFunds => (
                GameDataManager.challenge_fundsData,
                state?.challenge_funds,
                reached?.challenge_funds
            ),
            _ => (GameDataManager.meteor_fundsData, state?.meteor_funds, reached?.meteor_funds),
        };
        return new(table?.groupPackages?.FirstOrDefault()?.packages ?? [], owned ?? [], value ?? 0);
    }

    public bool IsOpen(PackageData track) => EntryOf(track) is { status: true };

    /// <summary>
    /// With 25 reached on an open track, the tier at 20 meets the first condition and the one at 30
    /// does not. The second is met once progress lists the tier's own level, 20, as collected.
    /// </summary>
    public TaskStatus StatusOf(PackageData track, BaseRewardData tier)
    {
        var entry = EntryOf(track);
        return TaskStatus.Of(
            entry is { status: true } && Reached >= tier.levelRequired,
            entry?.progress?.Contains(tier.levelRequired) == true
        );
    }

    /// <summary>The home button's badge asks this for every tier and frame, hence without a callback.</summary>
    private GrowthFundsDataUser? EntryOf(PackageData track)
    {
        // Goes from the end, so the last entry counts if a track has several.
        for (var i = Owned.Count - 1; i >= 0; i--)
        {
            if (Owned[i].packID == track.packID)
                return Owned[i];
        }
        return null;
    }
}
