namespace kwb.UI;

/// <summary>One chapter's row of trials, or the lock in the place of the next chapter's.</summary>
public sealed class TrialsChapterItem : Component
{
    public Label chapterName = null!;

    /// <summary>Holds the trials.</summary>
    public Node _items = null!;
    public Node nextStageTrialBlock = null!;

    /// <summary>Null for the lock.</summary>
    public TrialsChapterData? Chapter { get; private set; }

    public void SetData(TrialsChapterData data)
    {
        Chapter = data;
        nextStageTrialBlock.Hide();
        _items.Show();
        chapterName.Text = $"{StageIds.ChapterOf(data.stageId)}. {Chapters.NameOf(data.stageId)}";
        _items.ShowEach(
            data.trialsStageDatas.Index(),
            (TrialsStageItem item, (int Index, TrialsStageData Item) trial) =>
                item.SetData(trial.Item, data, trial.Index)
        );
    }

    public void SetNextStageTrialData(int nextStage)
    {
        Chapter = null;
        nextStageTrialBlock.Show();
        _items.Hide();
        chapterName.Text = LOCHelper.Format("TRIALS_LOCKED", nextStage);
    }

    /// <summary>Gives the focus to the one that pays now, or else that is yet to be won.</summary>
    public void SelectTrial()
    {
        var trials = _items.GetAllInChildren<TrialsStageItem>();
        var next =
            trials.Find(trial => trial.Status == TaskStatus.Completed)
            ?? trials.FindLast(trial => trial.Status != TaskStatus.None);
        next?._button.Select();
    }

    public static Node Build() =>
        Ui.Piece<TrialsChapterItem>(row =>
            Ui.Card(
                    Ui.Row(
                            row.nextStageTrialBlock = Ui.Icon("Icons/Lock", 72),
                            Ui.Heading(out row.chapterName).TextScale(0.85f)
                        )
                        .Gap(12),
                    row._items = Ui.Row(TrialsStageItem.Build()).Gap(40)
                )
                .Gap(28)
        );
}
