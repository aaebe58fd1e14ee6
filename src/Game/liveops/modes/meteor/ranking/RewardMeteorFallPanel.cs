namespace kwb;

/// <summary>What each share of the ranking is paid. No server keeps one, so nothing opens it.</summary>
public sealed class RewardMeteorFallPanel : Component
{
    public Button closeBtn = null!,
        tutSplitReward = null!,
        closeTutBtn = null!;
    public Node tutorialMeteorFallLeaderboardPopup = null!;

    public void LoadDataRewardMeteorFall() { }

    protected override void OnFirstFrame()
    {
        closeBtn.AddListener(Node.Hide);
        tutSplitReward.AddListener(tutorialMeteorFallLeaderboardPopup.Show);
        closeTutBtn.AddListener(tutorialMeteorFallLeaderboardPopup.Hide);
    }

    public static Node Build() =>
        Ui.Piece<RewardMeteorFallPanel>(view =>
            RankingView.Build(
                "METEOR_FALL_RANK_REWARDS",
                ItemSplitReward.Build(),
                out view.closeBtn,
                out view.tutSplitReward,
                out view.tutorialMeteorFallLeaderboardPopup,
                out view.closeTutBtn
            )
        );
}
