/*
 * Fills one milestone cell of the hunt and claims its reward. InitilizerData stores the hub and a
 * request body made from the stone's task id, then sets the tile, the number and the button; it
 * has to run before a click, because OnClickClaimReward works from the two stored values. A
 * successful answer goes back to the hub, which takes the new ticket count, redraws the hunt and
 * shows the rewards.
 */
namespace kwb.UI.LiveOps.Turkey;

/// <summary>One milestone of the hunt: its reward, and under it its number of turkeys or its claim button.</summary>
public sealed class LiveOpsRewardMileStoneClaim : Component
{
    public BasicItem reward = null!;
    public Button claimRewardBtn = null!;
    public Label numberMileStineValue = null!;

    private LiveOpsGeneralPanel masterPanel = null!;
    private MileStoneLiveOpsRequestBody freeRequestBody = new();

    public void InitilizerData(LiveOpsGeneralPanel master, MilestoneTurkey stone)
    {
        (masterPanel, freeRequestBody) = (master, new(stone.taskId));
        // Only the first item is drawn, so the stone must hold at least one.
        reward.SetData(stone.Items[0], (TaskStatus)stone.status);
        reward.ActiveShowInforReward(stone.Items[0]);
        claimRewardBtn.Node.SetActive(stone.status == (int)TaskStatus.Completed);
        numberMileStineValue.Text = $"{stone.conditionValue}";
    }

    protected override void OnCreate() => claimRewardBtn.AddListener(OnClickClaimReward);

    private void OnClickClaimReward()
    {
        // Local copies keep the hub and body of this click for the callbacks, even if the cell is
        // filled again before the answer.
        var (hub, body) = (masterPanel, freeRequestBody);
        hub.Send<LiveOpsMileStoneClaim>(
            (ok, fail) => Protocol_Set.Protocol_ClaimMileStoneTurkey(hub.EventId, body, ok, fail),
            answer =>
            {
                hub.SetHoldings(hub.totalToken, answer.data.eventTicket);
                hub.ShowHunt(answer.data.eventTurkey);
                LiveOpsGeneralPanel.ShowRewards(answer.data.Items, "MileStone Liveops Turkey");
            }
        );
    }

    public static Node Build() =>
        Ui.Piece<LiveOpsRewardMileStoneClaim>(stone =>
            Ui.Stack(
                112,
                112,
                BasicItem.Build(112).As(out stone.reward),
                Ui.Amount(out stone.numberMileStineValue, SeasonLook.Turkey.Emblem).On(Spot.Bottom, 0, -32),
                Ui.Button(out stone.claimRewardBtn, "UI_CLAIM", Tone.Confirm)
                    .Compact()
                    .Size(156, 76)
                    .On(Spot.Bottom, 0, -30)
                    .Pulsing()
            )
        );
}
