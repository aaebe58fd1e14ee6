namespace kwb;

/// <summary>The week's ranking. No server keeps one, so nothing opens it.</summary>
public sealed class LeaderboardMFPanel : Component
{
    public Button backBtn = null!,
        tutLeaderboardBtn = null!,
        closeTutLeaderboardBtn = null!;
    public Node tutLeaderboard = null!;

    public void LoadDataLeaderboard() { }

    protected override void OnFirstFrame()
    {
        backBtn.AddListener(Node.Hide);
        tutLeaderboardBtn.AddListener(tutLeaderboard.Show);
        closeTutLeaderboardBtn.AddListener(tutLeaderboard.Hide);
    }

    public static Node Build() =>
        Ui.Piece<LeaderboardMFPanel>(view =>
            RankingView.Build(
                "METEOR_FALL_LEADERBOARD",
                InfoScoreUser.Build(),
                out view.backBtn,
                out view.tutLeaderboardBtn,
                out view.tutLeaderboard,
                out view.closeTutLeaderboardBtn
            )
        );
}
