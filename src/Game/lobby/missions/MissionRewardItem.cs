/*
 * Reports a click to the reward popup before TaskRow handles a go or a claim.
 */
namespace kwb.UI;

/// <summary>A row of the missions popup.</summary>
public sealed class MissionRewardItem : TaskRow
{
    protected override string RewardSource => "Mission";

    public override void OnGoNow()
    {
        Lobby.rewardPopup.Report("click");
        base.OnGoNow();
    }

    public override void OnClaim()
    {
        Lobby.rewardPopup.Report("click");
        base.OnClaim();
    }
}
