/*
 * Draws one day of the rookie gifts as a row with its number, its rewards, and either a claim
 * button or a waiting text. RookieLoginGiftsPopup sets day and isInReach first and calls SetData
 * afterwards, which reads both.
 */
namespace kwb.UI;

/// <summary>One day's rookie gift.</summary>
public sealed class RookieLoginGiftItem : BaseMissionItem
{
    public Label dayTxt = null!,
        coolDownTxt = null!;
    public RewardTiles _basicItems = null!;
    public ClaimButton claim = null!;
    public float day;

    /// <summary>Whoever comes every day from now on still gets it.</summary>
    public bool isInReach;

    public TaskStatus TaskStatus => TaskData.status;

    protected override string RewardSource => "Roookie Login Gifts";

    public override void SetData(TaskData eventsData, EventRequestData? requestData)
    {
        base.SetData(eventsData, requestData);
        LOCHelper.SetTextAndLOCFont(dayTxt, EventPopup.DayText(day));
        // The tiles learn of Claimed and nothing else. A Completed day passes None, so its tiles
        // look like those of a day to come, and the button makes the difference.
        _basicItems.Set(eventsData.rewards, TaskStatus == TaskStatus.Claimed ? TaskStatus : TaskStatus.None);
        claim.Set(TaskStatus);
        // This test and the next are opposites around Completed, so the button and the text do not
        // appear together.
        claim.Node.SetActive(TaskStatus >= TaskStatus.Completed);
        coolDownTxt.Node.SetActive(TaskStatus < TaskStatus.Completed);
        coolDownTxt.Node.Says(isInReach ? "ROOKIE_WAIT" : "UI_ENDED");
    }

    public override void OnClaimSuccess() => ReportEarned(TaskData, "rookie_login", TaskData.taskName);

    public static Node Build() =>
        Ui.Piece<RookieLoginGiftItem>(gift =>
        {
            var row = Ui.Row(
                Ui.Icon("Ui/Frame/Teal", 112).With(Ui.Number(out gift.dayTxt)),
                RewardTiles.Build(out gift._basicItems, 112).Align(Spot.Left),
                ClaimButton.Build(out gift.claim, "claimBtn"),
                Ui.Small("ROOKIE_WAIT").As(out gift.coolDownTxt).Width(Theme.SmallButtonSize.X)
            );
            // Points the button field inherited from BaseMissionItem at the one inside the
            // ClaimButton.
            gift.claimBtn = gift.claim.button;
            return Ui.Card(row).Pad(new Padding(18, 12, 22, 20));
        });
}
