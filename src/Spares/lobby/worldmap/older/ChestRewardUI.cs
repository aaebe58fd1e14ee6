/*
 * Fills a popup with the current chest: its goal, its rewards, its neighbours on the road and a
 * claim button that appears only once the chest is earned. LoadDataUIChestReward must run first,
 * since Progress, Stage and Threshold read the data it stores. A claim locks the button and sends
 * a request; the answer reloads the login data and hides the popup, and hiding refreshes the
 * lobby's notifications and shop.
 */
namespace kwb.UI;

/// <summary>One chest at a time, between the one before and the one after: for servers that list no more.</summary>
public sealed class ChestRewardUI : Panel, IBrowsingPopup
{
    public Label condition1ChestUITxt = null!,
        condition2ChestUITxt = null!;

    /// <summary>Three slots, each with its goal as child 0 and its chapter as child 1.</summary>
    public Node currentRewardUI = null!;
    public RewardTiles rewardUI = null!;
    public Button claimBtn = null!;

    private RewardStageData rewardStageData = null!;

    private DataStage Progress => rewardStageData.dataStage;
    /// <summary>
    /// Null when no row has the id; the wave goals then read as 0.
    /// </summary>
    private Stage? Stage => GameDataManager.stages.listStages.FindLast(row => row.stageID == Progress.idStageReward);

    /// <summary>The wave that earns the chest; 0 for the one that takes the whole chapter.</summary>
    private float Threshold =>
        Progress.currentReward switch
        {
            0 => Stage?.reward1_value,
            1 => Stage?.reward2_value,
            _ => null,
        } ?? 0;

    public static int numericalOrder(int id) => TitleScreenController.numericalOrder(id);

    public void LoadDataUIChestReward(RewardStageData rewardStageData)
    {
        this.rewardStageData = rewardStageData;
        claimBtn.Interactable = true;
        var chapter = numericalOrder(Progress.idStageReward);
        ShowSlots(chapter);
        rewardUI.Set(rewardStageData.rewards);
        SetActiveButtonClaim();
        // Each key has a twin ending in _TO_CLAIM for the lower label, so a new kind of goal needs
        // both texts.
        var (key, goal) =
            Progress.currentReward == 2
                ? ("CHEST_CLEAR_CHAPTER", $"{chapter}")
                : ("CHEST_SURVIVE", Progress.currentReward is 0 or 1 ? Waves(Threshold) : "");
        condition1ChestUITxt.Text = LOCHelper.Format(key, goal);
        condition2ChestUITxt.Text = LOCHelper.Format($"{key}_TO_CLAIM", goal);
    }

    public void SetActiveButtonClaim()
    {
        // The wave must be passed, not just reached: with a threshold of 10, 10 is too few and 11
        // is enough. A cleared chapter earns the chest as well, unless endReward is set.
        var hasSurvived = Progress.currentReward <= 1 && GameDataManager.LoginData.dataStage.timeSurvived > Threshold;
        var isEarned = hasSurvived || (!Progress.endReward && Chapters.IsCleared(Progress.idStageReward, Progress));
        claimBtn.Node.SetActive(isEarned);
        condition2ChestUITxt.Node.SetActive(!isEarned);
    }

    public void ClaimReward()
    {
        // Stops a second request while the first is out. After a failure it stays off until new
        // data is loaded.
        claimBtn.Interactable = false;
        this.SendChange<GetRewardStageDataRespond>(
            Protocol_Set.Protocol_GetRewardStage_Request,
            LoadGetRewardStage,
            // The claim may have gone through, and another would open the next chest under this one's name.
            Hide
        );
        Lobby.showRewardItemsPanel.SetData(rewardStageData.rewards, "RewardStage");
    }

    /// <summary>The chest is gone, so the popup goes too.</summary>
    public void LoadGetRewardStage(GetRewardStageDataRespond answer)
    {
        claimBtn.Interactable = true;
        // Reloaded before hiding, because Hide goes on to refresh the notifications and the shop.
        GameDataManager.ReloadLoginData(answer.data.loginData);
        Hide();
    }

    public override void Hide()
    {
        // A call on a popup already hidden would refresh the lobby again for nothing.
        if (!Node.IsActive)
            return;
        Lobby.mainGameUI.UpdateNotification();
        Lobby.shopPanel.OnLoadShop();
        base.Hide();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        claimBtn.AddListener(ClaimReward);
    }

    private static string Waves(float? count) => LOCHelper.Format("WAVE_COUNT", count ?? 0);

    /// <summary>
    /// Picks three neighbouring stops from a road of five by skipping currentReward of them, which
    /// puts the current chest in the middle slot. For chapter 4 and currentReward 1, the slots show
    /// its first wave goal, its second and its clearing.
    /// </summary>
    private void ShowSlots(int chapter)
    {
        var clear = LOCHelper.GetLOCText("CHEST_CLEAR");
        (string Goal, int Chapter)[] road =
        [
            (clear, chapter - 1),
            (Waves(Stage?.reward1_value), chapter),
            (Waves(Stage?.reward2_value), chapter),
            (clear, chapter),
            (Waves(Stage?.reward3_value), chapter + 1),
        ];
        if (Progress.currentReward is < 0 or > 2)
            return;
        foreach (var (slot, stop) in currentRewardUI.Children.Zip(road.Skip(Progress.currentReward)))
        {
            // Hides a neighbour off either end of the road, such as chapter 0 beside the first
            // chest of chapter 1.
            slot.SetActive(stop.Chapter >= 1 && stop.Chapter <= GameDataManager.stages.listStages.Count);
            slot.Children[0].Shows(stop.Goal);
            slot.Children[1].Shows(LOCHelper.Format("CHEST_CHAPTER_SHORT", stop.Chapter));
        }
    }

    [Template("Popups/ChestRewardUI")]
    private static Node Build() =>
        Ui.Popup<ChestRewardUI>(
                "CHEST_TITLE",
                popup =>
                    Ui.Column(
                        popup.currentRewardUI = Ui.Row(
                            Slot("Icons/ChestOpen", 140),
                            Slot("Icons/Chest", 240),
                            Slot("Icons/Chest", 140)
                        ),
                        Ui.Heading(out popup.condition1ChestUITxt).TextScale(0.8f),
                        Ui.Well(RewardTiles.Build(out popup.rewardUI)),
                        Ui.Small(out popup.condition2ChestUITxt),
                        Ui.Button(out popup.claimBtn, "UI_CLAIM", Tone.Confirm)
                    )
            )
            .Hidden();

    private static Node Slot(string chest, float size) =>
        Ui.Column(Ui.Heading(out _).TextScale(0.75f), Ui.Small(out _), Ui.Icon(chest, size)).Gap(0).Width(260);
}
