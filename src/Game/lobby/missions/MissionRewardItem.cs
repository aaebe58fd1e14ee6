namespace kwb.UI;

/// <summary>A row of the missions popup.</summary>
public sealed class MissionRewardItem : TaskRow
{
    protected override string RewardSource => "Mission";

    public override void OnGoNow()
    {
        TitleScreenController.Instance.rewardPopup.Report("click");
        base.OnGoNow();
    }

    public override void OnClaim()
    {
        TitleScreenController.Instance.rewardPopup.Report("click");
        base.OnClaim();
    }
}
