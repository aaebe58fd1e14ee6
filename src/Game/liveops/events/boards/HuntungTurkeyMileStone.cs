/*
 * Shows how many turkeys have been eaten, and a bar with the milestone rewards spread along it.
 * InitData redraws it all from the hunt's record, and it also decides whether the skip toggle may
 * be seen. That toggle is built by the hunt's page and handed over through skipAnimation, which
 * must be set before InitData runs.
 */
namespace kwb.UI.LiveOps.Turkey;

/// <summary>The turkeys eaten in the season, and the rewards along the way.</summary>
public sealed class HuntungTurkeyMileStone : Component
{
    private const int TurkeysBeforeSkip = 3;

    public Node holderMilesStone = null!;
    public Image loader = null!;
    public Label totalChickenTxt = null!;

    /// <summary>Holds the toggle that skips the running light.</summary>
    public Node skipAnimation = null!;

    public List<LiveOpsRewardMileStoneClaim> Stones { get; private set; } = [];

    public void InitData(LiveOpsGeneralPanel master, EventTurkey data)
    {
        // Milestones without items are dropped first, so the bar's fill, the places and the cards
        // are all worked out from the same list.
        var stones = data.milestone?.FindAll(stone => stone.Items is [_, ..]) ?? [];
        totalChickenTxt.Text = LOCHelper.Format("SEASON_TURKEYS_EATEN", data.totalTurkey);
        skipAnimation.SetActive(master.currentData.IsInPlay && data.totalTurkey >= TurkeysBeforeSkip);
        loader.Fill = MilestoneTrack.FillOf(data.totalTurkey, stones.ConvertAll(stone => stone.conditionValue));
        Stones = holderMilesStone.ShowEach(
            Enumerable.Range(0, stones.Count),
            (LiveOpsRewardMileStoneClaim card, int index) =>
            {
                // Places are even, whatever the conditions are: four stones stand at 0.25, 0.5,
                // 0.75 and 1, with the last at the bar's end.
                card.Node.On(new Vector2((index + 1f) / stones.Count, 0.5f));
                card.InitilizerData(master, stones[index]);
            }
        );
    }

    public static Node Build(out HuntungTurkeyMileStone track) =>
        Ui.Piece(
            out track,
            made =>
                Ui.Well(
                        Ui.Heading(out made.totalChickenTxt).TextScale(0.74f).Left(),
                        made.holderMilesStone = Ui.Bar(out made.loader, Tone.Gold, 40)
                            .With(LiveOpsRewardMileStoneClaim.Build().Hidden())
                    )
                    .Gap(56)
                    .Pad(new Padding(28, 12, 96, 104))
        );
}
