/*
 * Draws one chest on a chapter's road and answers taps on it. The chapter row calls Stand and
 * SetupUIChestRow at each redraw, so nothing shown here outlives a refill. A tap on a claimable
 * chest plays the opening and then calls the map's Claim; its answer or failure redraws the map,
 * which comes back to SetupUIChestRow and frees the tap again. Other taps show the contents,
 * unless the chest is already claimed.
 */
namespace kwb.UI;

/// <summary>The chest for reaching one wave of a chapter. A tap opens it, or else shows what it holds.</summary>
public sealed class ChestItemRewardChapterRow : Component
{
    /// <summary>Real seconds that the lid rattles before the rewards show.</summary>
    private const float OpenSeconds = 0.4f;

    public Image chestIcon = null!;
    public Button chestBtn = null!;
    public ButtonBadge notiChest = null!;

    /// <summary>The track to the chest and on from it.</summary>
    public Image trackBefore = null!,
        trackAfter = null!;
    public Label milestonesTxt = null!;

    private InfoRewardMilestone infoRewardMilestone = null!;

    /// <summary>The chest is being opened.</summary>
    private bool click;

    private static WorldMapPanel Map => Lobby.worldMapPanel;

    public void SetupUIChestRow(InfoRewardMilestone infoRewardMilestone, string milestone, bool lastReward)
    {
        (this.infoRewardMilestone, click) = (infoRewardMilestone, false);
        // Earned is wider than claimable: IsEarned looks for the lastReward mark from this chest
        // onwards. With the mark on the second of three chests, the first two are in colour and
        // the third is grey.
        var (status, isEarned) = (infoRewardMilestone.status, WorldMapPanel.IsEarned(infoRewardMilestone));
        chestIcon.Sprite = Art.Get(status == ChestStatus.Claimed ? "Icons/ChestOpen" : "Icons/Chest");
        chestIcon.Grey = !isEarned;
        notiChest.News = News.Gift.If(status == ChestStatus.Claimable);
        trackBefore.Color = Theme.ColorOf(isEarned ? Tone.Gold : Tone.Neutral);
        // The road is gold only as far as the marked chest, so the colour changes in the middle of
        // that one.
        trackAfter.Color = lastReward ? Theme.ColorOf(Tone.Neutral) : trackBefore.Color;
        milestonesTxt.Text = milestone;
    }

    /// <summary>Comes after the chests before it in the direction of the road.</summary>
    public void Stand(bool isLeftwards)
    {
        // Relies on being called for the chests in list order: putting each one first turns 1, 2,
        // 3 into 3, 2, 1, while putting each one last keeps 1, 2, 3.
        Node.SiblingIndex = isLeftwards ? 0 : int.MaxValue;
        trackBefore.Node.At(isLeftwards ? Spot.Right : Spot.Left);
        trackAfter.Node.At(isLeftwards ? Spot.Left : Spot.Right);
    }

    public void ClickChestRow()
    {
        if (infoRewardMilestone.status == ChestStatus.Claimed || click)
            return;
        if (!notiChest.IsOn || Map.IsClaiming)
        {
            // The bubble belongs to the panel around the chest and is hidden until needed, so the
            // search has to include inactive nodes.
            var screen = Node.GetInParents<Panel>()!;
            var bubble = screen.Node.GetInChildren<BlockRewards>(includeInactive: true)!;
            bubble.OnShow(infoRewardMilestone.info, Position, Node);
            return;
        }
        // IsClaiming turns true only when Claim sends, so this flag bars a second tap during the
        // 0.4 seconds before that.
        click = true;
        AudioManager.Instance.PlaySound(SoundName.Open_Chest);
        chestIcon.Node.ScaleTo(1.3f, OpenSeconds / 2).PingPong(2).InRealTime();
        this.StartDelayMethodRealTime(OpenSeconds, Map.Claim);
    }

    protected override void OnFirstFrame() => chestBtn.AddListener(ClickChestRow);

    public static Node Build() =>
        Ui.Piece<ChestItemRewardChapterRow>(chest =>
            Ui.Stack(
                230,
                190,
                Track(out chest.trackBefore).At(Spot.Left),
                Track(out chest.trackAfter).At(Spot.Right),
                Ui.Piece(
                        out chest.notiChest,
                        news =>
                            Ui.Stack(
                                136,
                                136,
                                news.icon = Ui.Icon(out chest.chestIcon, "Icons/Chest", 136),
                                Ui.Badge(out news.mark)
                            )
                    )
                    .Clickable(out chest.chestBtn)
                    .At(Spot.Top, 0, -8),
                Ui.Number(out chest.milestonesTxt).TextScale(0.85f).At(Spot.Bottom)
            )
        );

    /// <summary>
    /// Two tracks of 115 fill the chest's width of 230, so neighbouring chests join into one line.
    /// </summary>
    private static Node Track(out Image track) => Ui.Blank("Track").With(new Image(), out track).Size(115, 12);
}
