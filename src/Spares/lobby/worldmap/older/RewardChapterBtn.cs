/*
 * Shows one chest with its rewards and the mark for its status, and passes a tap on to the world
 * map. SetDataRewardChapter stores the chest that OnClickRewardChapter later reads, so it must run
 * before the button is used. LoadGetRewardStage takes the answer to a claim, reloads the login
 * data and has the map update.
 */
namespace kwb.UI;

/// <summary>A chest of an <see cref="ItemChapterReward"/>, with its rewards laid out.</summary>
public sealed class RewardChapterBtn : Component
{
    public Button thisBtn = null!;
    public RewardTiles contentReward = null!;

    /// <summary>The marks of a locked, a claimable and a claimed chest.</summary>
    public Node lockReward = null!,
        clameOb = null!,
        clamedOb = null!;

    private InfoRewardMilestone infoRewardMilestone = null!;

    private static WorldMapPanel Map => Lobby.worldMapPanel;

    public void SetDataRewardChapter(InfoRewardMilestone infoRewardMilestone, int stageID, bool lastReward)
    {
        this.infoRewardMilestone = infoRewardMilestone;
        contentReward.Set(infoRewardMilestone.info);
        // One status is held against three different values, so at most one mark shows.
        lockReward.SetActive(infoRewardMilestone.status == ChestStatus.Locked);
        clameOb.SetActive(infoRewardMilestone.status == ChestStatus.Claimable);
        clamedOb.SetActive(infoRewardMilestone.status == ChestStatus.Claimed);
    }

    public void OnClickRewardChapter()
    {
        // A tap on a locked or claimed chest does nothing. Claim gets no argument, so it is the
        // map that settles which chest is meant.
        if (infoRewardMilestone.status == ChestStatus.Claimable)
            Map.Claim();
    }

    public void LoadGetRewardStage(GetRewardStageDataRespond answer)
    {
        // Comes before the map call, so that the map updates with the new data in place.
        GameDataManager.ReloadLoginData(answer.data.loginData);
        Map.SetUIChestRewardAfterClaim();
    }

    protected override void OnFirstFrame() => thisBtn.AddListener(OnClickRewardChapter);

    public static Node Build() =>
        Ui.Piece<RewardChapterBtn>(chest =>
            Ui.Card(
                    Ui.Row(
                        Ui.Stack(
                                130,
                                130,
                                chest.lockReward = Ui.Icon("Icons/Lock", 96),
                                chest.clameOb = Ui.Icon("Icons/Chest", 130).Pulsing(),
                                chest.clamedOb = Ui.Icon("Icons/ChestOpen", 130)
                            )
                            .Clickable(out chest.thisBtn),
                        RewardTiles.Build(out chest.contentReward, 120)
                    )
                )
                .Pad(20, 16)
                .Width(600)
        );
}
