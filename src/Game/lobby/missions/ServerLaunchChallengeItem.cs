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

    public override void OnClaimSuccess(EventsDataResponse response, bool checkRewardRandom)
    {
        // First, since the redrawn row holds another task.
        ReportEarned(TaskData, "server_launch_challenge");
        base.OnClaimSuccess(response, checkRewardRandom);
        Lobby.uiTutorial.NextStep();
    }
}
