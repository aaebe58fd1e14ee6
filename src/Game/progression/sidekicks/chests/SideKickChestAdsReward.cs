/*
 * Sells a chest for a watched video: the offer's remain count sets the label, the look of the
 * button and whether a tap starts a video or only explains that none is left.
 */
namespace kwb;

/// <summary>The chest that a video opens, a few times a day.</summary>
public sealed class SideKickChestAdsReward : SideKickChest
{
    internal const int VideosPerDay = 2;

    /// <summary>
    /// Before the chests are fetched Offer is null, and the comparison then gives false.
    /// </summary>
    public bool canWatchAds => Offer?.remain > 0;

    protected override void SetupPrice(ChestInfor offer)
    {
        priceIcon.Sprite = VideoMark.Picture;
        priceText.Text = canWatchAds ? $"{LOCHelper.GetLOCText("GLOBAL_FREE")} ({offer.remain})" : $"0/{VideosPerDay}";
        openChest.ShowAffordable(canWatchAds, Tone.Primary);
    }

    protected override void OnClickOpenChest()
    {
        if (canWatchAds)
            Holder.SendChangeAfterVideo<SideKickOpenChest>(
                "SideKickChestAds",
                Request,
                answer => Holder.OnOpened(answer.data, isSuper: false),
                Camp.Reload
            );
        else
            openChest.Explain("GLOBAL_NO_VIDEO_LEFT");
    }
}
