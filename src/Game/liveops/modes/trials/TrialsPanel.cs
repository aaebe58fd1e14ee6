namespace kwb.UI;

/// <summary>The trials: a row for each chapter that has them, and one that says how to open the next.</summary>
public sealed class TrialsPanel : ModeScreen
{
    /// <summary>Holds the rows.</summary>
    public Node _chapterItems = null!;

    public static bool HasRewardsWaiting =>
        GameDataManager.Instance.trialsResponeData?.data.trialsChapterDatas?.Exists(HasReward) == true;

    public static void Open() => Open<TrialsPanel>(ModeStates.FetchTrials);

    public override void Show()
    {
        base.Show();
        HalvoTracking.Instance.Track_Client_Enter_Meta("trials", "lobby_button");
        Fill();
        ScrollToTrial();
    }

    public override void Fill()
    {
        if (GameDataManager.Instance.trialsResponeData is { } answer)
            OnLoadData(answer);
    }

    public void OnLoadData(TrialsDataResponse response)
    {
        var reached = (response.data.trialsChapterDatas ?? []).FindAll(chapter =>
            chapter.stageId <= GameDataManager.LoginData.dataStage.idStageCurrent
        );
        var rows = Math.Min(reached.Count + 1, GameDataManager.stages.listStages.Count);
        _chapterItems.ShowEach(
            Enumerable.Range(0, rows),
            (TrialsChapterItem row, int index) =>
            {
                if (index < reached.Count)
                    row.SetData(reached[index]);
                else
                    row.SetNextStageTrialData(index + 1);
            }
        );
    }

    /// <summary>To the rewards that wait, else to where the player last was, or at first to the newest chapter.</summary>
    private void ScrollToTrial()
    {
        var rows = _chapterItems.GetAllInChildren<TrialsChapterItem>().FindAll(row => row.Chapter is not null);
        var goal =
            rows.Find(row => HasReward(row.Chapter!))
            ?? rows.Find(row => row.Chapter!.stageId == GameDataManager.Instance.trialsRequestData?.stageId)
            ?? rows.LastOrDefault();
        if (goal is null)
            return;
        _chapterItems.GetInParents<ScrollView>()!.FocusOnItem(goal.Node.Box());
        goal.SelectTrial();
    }

    private static bool HasReward(TrialsChapterData chapter) =>
        chapter.trialsStageDatas.Exists(trial => trial.status == TaskStatus.Completed);

    [Template("Popups/TrialsPanel")]
    private static Node Build() =>
        Ui.Panel<TrialsPanel>(screen =>
            screen.Compose(
                "Trials",
                Ui.Ribbon("MODE_TRIALS", Tone.Epic),
                Ui.Column(
                        Ui.Plate(Ui.Small("TRIALS_RULES").Light()),
                        Ui.List(out screen._chapterItems, 0, TrialsChapterItem.Build()).InLanes()
                    )
                    .Gap(12)
                    .Broad(3, Width)
            )
        );
}
