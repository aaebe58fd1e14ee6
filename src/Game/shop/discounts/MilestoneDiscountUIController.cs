/*
 * Shows the milestone chests on a track and claims them for the discount panel. Init passes the
 * days and chests to the track, whose callback leads to Collect, and the answer goes through
 * OnCollect into the panel's shared State before everything is redrawn.
 */
namespace kwb.UI;

/// <summary>The discount shop's chests for the number of days on which something was bought.</summary>
public sealed class MilestoneDiscountUIController : Component
{
    public MilestoneTrack track = null!;

    private DailyDiscountPanel panel = null!;

    public void Init(int totalDaysPurchased, List<MileStone> milestones, DailyDiscountPanel owner)
    {
        panel = owner;
        // The track reports a chest by its index, while the server is asked by taskName, which is
        // the number of days.
        track.Set(
            totalDaysPurchased,
            milestones.ConvertAll(milestone => new Milestone(milestone.taskName, milestone.status, milestone.itemList)),
            index => Collect(milestones[index].taskName)
        );
    }

    public void Collect(int days) =>
        panel.SendChange<GetMilestoneRewardRespone>(
            (success, fail) => Protocol_Set.Protocol_ClaimDailyDiscountMilestone_Request(days, success, fail),
            answer => OnCollect(answer.data, days),
            panel.ReloadData
        );

    private void OnCollect(List<MileStone> milestones, int days)
    {
        // Has to come before LoadUI, which draws the chests from State.
        DailyDiscountPanel.State?.totalDaysPurchase = milestones;
        panel.LoadUI();
        // The answer brings no profile.
        Protocol_Set.CatchUp(this, () => { });
        // Finds the claimed chest in the new list by its days; if it is not there, an empty list
        // of rewards is shown.
        DailyDiscountPanel.ShowItem(milestones.Find(milestone => milestone.taskName == days)?.itemList ?? []);
    }

    public static Node Build(out MilestoneDiscountUIController bar) =>
        Ui.Piece(
            out bar,
            made =>
                Ui.Column(Ui.Small("DISCOUNT_DAYS_HINT"), MilestoneTrack.Build(out made.track, "Icons/Calendar")).Gap(4)
        );
}
