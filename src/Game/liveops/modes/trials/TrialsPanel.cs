namespace kwb.UI;

/// <summary>The trials: a row for each chapter that has them, and one that says how to open the next.</summary>
public sealed class TrialsPanel : ModeScreen
{
    /// <summary>Holds the rows.</summary>
    public Node _chapterItems = null!;

    public static bool HasRewardsWaiting =>
        GameDataManager.Instance.trialsResponeData?.data.trialsChapterDatas?.Exists(chapter =>
            chapter.trialsStageDatas.Exists(trial => trial.status == TaskStatus.Completed)
        ) == true;

    public static void Open() => Open<TrialsPanel>(ModeStates.FetchTrials);

    public override void Show()
    {
        base.Show();
        HalvoTracking.Instance.Track_Client_Enter_Meta("trials", "lobby_button");
        Fill();
        Run(FocusOnReward());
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

    /// <summary>A trial that was just won may lie far down the list.</summary>
    private IEnumerator<Wait> FocusOnReward()
    {
        yield return Wait.Frame;
        if (
            _chapterItems.GetAllInChildren<TrialsStageItem>().Find(item => item.Status == TaskStatus.Completed) is
            { } won
        )
            _chapterItems.GetInParents<ScrollView>()!.FocusOnItem(won.Node.Box());
    }

    [Template("Popups/TrialsPanel")]
    private static Node Build() =>
        Ui.Panel<TrialsPanel>(screen =>
            screen.Compose(
                "Trials",
                Ui.Ribbon("MODE_TRIALS", Tone.Epic),
                Ui.Column(
                        Ui.Plate(Ui.Small("TRIALS_RULES").Light()),
                        Ui.List(out screen._chapterItems, 0, TrialsChapterItem.Build())
                    )
                    .Gap(12)
            )
        );
}
