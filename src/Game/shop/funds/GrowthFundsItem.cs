/*
 * Draws one tier of a fund track and sets what a tap on it does. SetData works out the tier's
 * status from the fund and is run again on each redraw; a tap on a finished tier goes to
 * GrowthFundsPanel.ClickReward.
 */
namespace kwb.UI;

/// <summary>One tier of one track. A tap collects it if it can be collected, and else explains its reward.</summary>
public sealed class GrowthFundsItem : Component
{
    public BasicItem item = null!;
    public Node iconLock = null!,
        noti = null!;

    public Button thisBtn => item._button;

    /// <summary>Hidden if the track has no such tier.</summary>
    public void SetData(Fund fund, int trackIndex, int tierIndex)
    {
        // Either index may lie outside its list, as when a fund has no second track or that track
        // is shorter than the free one.
        var track = fund.Tracks.ElementAtOrDefault(trackIndex);
        var tier = track?.rewardDatas.ElementAtOrDefault(tierIndex);
        Node.SetActive(tier is not null);
        if (track is null || tier is null)
            return;
        var status = fund.StatusOf(track, tier);
        item.SetData(tier, status);
        // The claim names the tier by track and required level, the same level that Fund looks for
        // in the progress.
        if (status == TaskStatus.Completed)
            item.BasicItem_AddListener(() => Lobby.growthFundsPanel.ClickReward(track.packID, tier.levelRequired));
        else
            item.ActiveShowInforReward(tier);
        // Lock and badge exclude each other, and a collected tier has neither.
        iconLock.SetActive(status == TaskStatus.Inprogress);
        noti.SetActive(status == TaskStatus.Completed);
    }

    public static Node Build(out GrowthFundsItem tier) =>
        Ui.Piece(
            out tier,
            made =>
                Ui.Stack(
                    140,
                    140,
                    BasicItem.Build(140).As(out made.item),
                    made.iconLock = Ui.Icon("Icons/Lock", 56).On(Spot.TopRight, -10, -10),
                    Ui.Badge(out made.noti)
                )
        );
}
