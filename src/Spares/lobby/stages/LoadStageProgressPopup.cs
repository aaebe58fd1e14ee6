/*
 * Puts the question about a saved battle and carries out the answer. Continuing restores the
 * stored session id, marks the battle as a resumed one and moves to the battle scene. Dropping it
 * zeroes the continue count, saves, hides the popup and runs the caller's callback. Both answers
 * work on SaveSystem.data, which the first frame loads before it wires the buttons.
 */
namespace kwb.UI;

/// <summary>Asks whether to go on with a saved battle. The boot resumes one unasked.</summary>
public sealed class LoadStageProgressPopup : Panel
{
    public Button continueBtn = null!,
        cancelBtn = null!;

    private Action? cancelCallback;

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    public void SetCancelCallback(Action? callback) => cancelCallback = callback;

    public void OnContinue()
    {
        HalvoTracking.Instance.game_session_id = Prefs.Player.GetString(HalvoTracking.GameSessionKey, "something");
        AudioManager.Instance.FadeOutMusic(1);
        GameDataManager.Instance.isLoadStageProgress = true;
        SaveSystem.data.countContinueCP--;
        Lobby.loadingScenePanel.Show();
        ControlMoveScene.MoveToBattle();
    }

    public void OnCancel()
    {
        if (SaveSystem.data.playMode == PlayMode.DailyChallenge)
            TakeBackBorrowedStage();
        SaveSystem.data.countContinueCP = 0;
        SaveSystem.Save();
        Hide();
        // Cleared before the call, so it runs once at most, and a callback that registers a new
        // one here keeps it.
        var callback = cancelCallback;
        cancelCallback = null;
        callback?.Invoke();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SaveSystem.Load();
        continueBtn.AddListener(OnContinue);
        cancelBtn.AddListener(OnCancel);
    }

    /// <summary>A daily challenge may have put its own id on a chapter's row.</summary>
    private static void TakeBackBorrowedStage()
    {
        var stages = GameDataManager.stages.listStages;
        foreach (var (place, stage) in stages.Index())
        {
            // The first row gets StageIds.First, any other its predecessor's id plus one: after
            // 1004 comes 1005. Going in list order means the row before has already been put
            // right.
            if (stage.stageID == GameDataManager.dailyChallengeData?.stage_id)
                stage.stageID = place == 0 ? StageIds.First : stages[place - 1].stageID + 1;
            // Checked after the repair, so the selection is matched against the chapter's own id
            // and not the borrowed one.
            if (stage.stageID == GameDataManager.LoginData.dataStage.idStageSelect)
                SelectedMap.Stage = stage;
        }
    }

    [Template("Popups/LoadStageProgressPopup")]
    private static Node Build() =>
        Ui.Popup<LoadStageProgressPopup>(
                "RESUME_TITLE",
                prompt =>
                    Ui.Column(
                        Ui.Banner("Banner/Night", "Townsfolk/Captain", "RESUME_QUESTION"),
                        Ui.Row(
                            Ui.Button(out prompt.cancelBtn, "RESUME_DROP", Tone.Neutral),
                            Ui.Button(out prompt.continueBtn, "RESUME_CONTINUE", Tone.Confirm)
                        )
                    ),
                closable: false
            )
            .Hidden();
}
