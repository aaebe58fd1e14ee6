namespace kwb.UI;

/// <summary>A row of the launch challenge. Its first claim ends that feature's guide.</summary>
public sealed class ServerLaunchChallengeItem : TaskRow
{
    private const GameFeatureUnlock Feature = GameFeatureUnlock.UNLOCK_SERVERLAUNCH;

    protected override string RewardSource => "Server Launch Challenge";

    public override void OnClaim()
    {
        base.OnClaim();
        if (GameDataHelper.isUnlocked(Feature))
            GameDataManager.UnlockAndShowedFeature(Feature);
        TutorialManager.Instance.HideTutorial();
    }

    public override void OnClaimSuccess()
    {
        ReportEarned(TaskData, "server_launch_challenge");
        Lobby.uiTutorial.NextStep();
    }
}
