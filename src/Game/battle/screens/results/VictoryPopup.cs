/*
 * Closes a won battle in two steps: the result is reported to the server, and the ways on open
 * once it is answered. Show reports a normal chapter through EndChapter, while Settle reports the
 * other modes. The answer brings the rewards, or for a trial its unlock, and lifts the lock that
 * AllowGoingOn keeps. OnLoadConfirm then leads to the world map or the title, and
 * NextStageChallenge to another daily challenge. Both take the lock again first, and a failed
 * request gives it back.
 */
namespace kwb.UI;

/// <summary>Reports a won battle, shows its rewards, and leads on to the next chapter or challenge.</summary>
public sealed class VictoryPopup : ResultPopup
{
    private const string Clip = "ANim_winchapter";
    private const int TopTrialDifficulty = 3;

    public Button nextStageBtn = null!;
    public ChestPowerUpResultUI PowerupPlatium = null!;

    /// <summary>The victory is recorded, and no way on is waiting for the server.</summary>
    private bool mayGoOn;

    public static Node Build() =>
        Ui.Piece<VictoryPopup>(popup =>
            popup
                .Compose(
                    Ui.Stack(480, 290, Ui.Rays(760), Ui.Picture("Battle/Victory")),
                    new Clip(Clip, 2) { Loop = true }.Key(EmblemPath, Channel.Rotation, 0, 2, 0, -2, 0),
                    "INGAME_VICTORY",
                    Tone.Accent,
                    record: null,
                    trialRecord: null,
                    Ui.Row(
                        Ui.Button(out popup.confirmBtn, "INGAME_CONTINUE", Tone.Confirm).Means(Role.Onward),
                        Ui.Button(out popup.nextStageBtn, "INGAME_END_NEXT_CHALLENGE")
                    )
                )
                .With(ChestPowerUpResultUI.Build().As(out popup.PowerupPlatium).Hidden())
        );

    /// <summary>A won chapter is stored, and comes back to its end. Nothing else would bring back a mode's.</summary>
    public override void Settle()
    {
        base.Settle();
        // Normal mode has no branch because EndChapter reports it from Show; a report here as well
        // would send the result twice.
        if (Mode == PlayMode.Trials)
            ReportTrial(Won, trial => WhenOpen(() => OnTrialRecorded(trial)));
        else if (Mode != PlayMode.Normal)
            ReportEnd(Won, answer => WhenOpen(() => ShowRewardUI(answer)));
    }

    public override void Show()
    {
        // A count of 2 goes in as 3 and stays raised until ShowRewardUI sets it to 0 with the
        // rewards.
        SetContinueCount(SaveSystem.data.countContinueCP + 1);
        Open(Clip, "won");
        EventTracking.Instance.Track_Stage_End(SelectedMap.Stage, "won");
        // Must come before EndChapter sends its report: the answer lifts the lock, and locking
        // after it would leave the buttons dead.
        AllowGoingOn(false);

        if (Mode == PlayMode.Normal)
            EndChapter();
        ShowUnseen();
        if (Mode == PlayMode.MeteorFall)
            ShowScore();
    }

    public void ShowRewardUI(EndGamePlayDataResponse config, bool mainstage)
    {
        // The lobby fetches the profile afresh, but that request may fail.
        if (mainstage)
            (GameDataManager.LoginData.gold, GameDataManager.LoginData.gem) = (config.data.gold, config.data.gem);
        SetContinueCount(0);
        var shown = FillCells(config.data, withChests: mainstage, explainsOnTap: Mode == PlayMode.DailyChallenge);
        // Only lines that are both shown and listed in the answer's item rewards count as income
        // here. A missing list counts as empty, so nothing is reported.
        foreach (var line in shown.Intersect(config.data.listItemReward ?? []))
            RewardRow.ReportIncome(line);
        AllowGoingOn(true);
    }

    public void OnLoadConfirm()
    {
        if (!mayGoOn)
            return;
        // Locks before anything is started, so a second tap cannot repeat the claim or the
        // request. The other modes leave at once and need no unlocking.
        AllowGoingOn(false);
        if (Mode != PlayMode.Normal)
        {
            Game.ChangeState<TransitionToTitleState>();
            return;
        }
        // The clouds and the world map come before all have arrived, and cover them here.
        PlayClaimEffects(GameUI.SharedInstance.EndGameTransform);
        PauseController.SharedInstance.UnPause();
        Tracking.Track_ClaimWave(true);
        Protocol_Set.Protocol_GetDataRewardStageRework_Request(answer => GoOn(answer, OpenWorldMap), TellAndStay);
    }

    public void NextStageChallenge()
    {
        // The pattern also fails on null, so without challenge data or with 0 tickets the tap does
        // nothing and the lock stays open.
        if (!mayGoOn || GameDataManager.dailyChallengeData is not { ticket: > 0 })
            return;
        AllowGoingOn(false);
        Protocol_Set.Protocol_GetDailyChallengeData_Request(answer => GoOn(answer, Play), TellAndStay);

        void Play(DailyChallengeData challenge)
        {
            GameDataManager.dailyChallengeData = challenge;
            // Who goes home has it fetched on his way, with what this battle has paid.
            Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
            // Stay goes along so that the panel can open the buttons again if the player remains
            // here.
            DailyChallengePanel.PlayForTicket(this, Stay);
        }
    }

    protected override void OnCreate()
    {
        confirmBtn.AddListener(OnLoadConfirm);
        nextStageBtn.AddListener(NextStageChallenge);
        nextStageBtn.Node.SetActive(
            Mode == PlayMode.DailyChallenge && GameDataManager.dailyChallengeData is { ticket: > 0 }
        );
        // Compares with the last configured challenge, after which the button offers a repeat. The
        // list must not be empty, or the index throws.
        if (StageId == GameDataManager.dailyChallengeConfigData.dailyChallengeMapConfigs[^1].stageID)
            nextStageBtn.Node.Says("INGAME_END_CHALLENGE_AGAIN");
        // In a mode, the confirm button leaves too.
        leaveBtn.Node.SetActive(Mode == PlayMode.Normal);
        ExpAutoSpawner.CollectAll();
        base.OnCreate();
    }

    /// <summary>
    /// The modes' way in: the profile's gold and gems stay as they are, and no chests are shown.
    /// </summary>
    protected override void ShowRewardUI(EndGamePlayDataResponse config) => ShowRewardUI(config, mainstage: false);

    private static void OpenWorldMap(RewardStageReworkData chests)
    {
        var lobby = TitleScreenController.Instance;
        GameDataManager.rewardStageData = chests;
        lobby.mainGameUI.OnCheckNotiStageChest(chests.rewards);
        lobby.cloudPanel.GetAnimCloud(() => lobby.worldMapPanel.SetUIChestReward(true));
    }

    /// <summary>Selects the furthest stage, and drops the won battle: after the last stage it would be resumed.</summary>
    private static void PrepareNextStage()
    {
        // Relies on OnChapterRecorded having stored the new progress first. If no listed stage has
        // that id, the present selection is kept.
        SelectedMap.Stage =
            GameDataManager.stages.listStages.Find(stage => stage.stageID == Progress.idStageCurrent)
            ?? SelectedMap.Stage;
        SaveSystem.Forget();
        GameDataManager.Instance.isLoadStageProgress = false;
        Protocol_Set.OpenPlaySession();
    }

    /// <summary>
    /// Sets the four buttons and the flag together. The handlers test the flag too, so they hold
    /// even when called without a tap.
    /// </summary>
    private void AllowGoingOn(bool allowed) =>
        confirmBtn.Interactable =
            nextStageBtn.Interactable =
            leaveBtn.Interactable =
            btn_piggy.Interactable =
            mayGoOn =
                allowed;

    /// <summary>
    /// An answer counts only with error code 0, with data, and while this popup still exists;
    /// otherwise the next step is not taken.
    /// </summary>
    private void GoOn<T>(CamelEnvelope<T> answer, Action<T> next)
    {
        if (answer is { errorCode: 0, data: { } data } && !IsDestroyed)
            next(data);
        else
            TellAndStay();
    }

    private void TellAndStay()
    {
        Protocol_Set.TellNoAnswer();
        Stay();
    }

    private void Stay()
    {
        // An answer can arrive after the popup is gone, and its buttons must not be touched then.
        if (!IsDestroyed)
            AllowGoingOn(true);
    }

    private void EndChapter()
    {
        // Read before the report goes out, because the answer replaces the stage data. Winning
        // stage 5 as the furthest stores 6 as the new stage; replaying stage 3 stores -1, as does
        // winning the last one again.
        var isFurthest = StageId == Progress.idStageCurrent;
        // The last chapter stays the furthest, and is news but once.
        Prefs.Player.SetInt(NewFeaturePopup.keyUnlockNewStage, isFurthest && !Progress.endStage ? StageId + 1 : -1);
        if (isFurthest)
            CRMManager.CRMTriggerCheck[CRMTriggerConditionEnum.STAGE_REACH] = StageId + 1;
        GameDataManager.Instance.isDefeat = GameDataManager.StateStatus.Victory;
        PlayerDataPrefabs.VictoryShowPurple = numericalOrder(StageId) is 2 or 4 ? 1 : 0;
        Prefs.Player.Delete(ValuePackControl.TIME_END_STAGE);
        TownModManager.Instance.ClearModOnEndBattle();
        ReportEnd(Won, OnChapterRecorded);
    }

    private void OnChapterRecorded(EndGamePlayDataResponse answer)
    {
        // Kept from before the new stage data is stored, so the comparison below uses the progress
        // the battle began with. Winning 5 with 5 as the furthest tracks 6 as unlocked, and a
        // replay of 3 tracks nothing.
        var furthest = Progress.idStageCurrent;
        GameDataManager.LoginData.dataStage = answer.data.dataStage;
        GameDataManager.LoginData.gameFeatureList = answer.data.gameFeatureList;
        if (StageId >= furthest)
        {
            Tracking.Track_Client_Unlock_Meta("Campaign", furthest + 1, -1);
            Tracking.Track_Client_Unlock_Meta("UnlockTrials", furthest + 1, 1);
            EventTracking.Instance.Track_Chapter_Complete(Progress.idStageCurrent);
        }
        ShowRewardUI(answer, mainstage: true);
        piggyBank.PlayWhenLoaded();
        PrepareNextStage();
    }

    private void OnTrialRecorded(TrialsRequestData trial)
    {
        // Winning difficulty 2 tracks 3 as unlocked; winning 3 tracks none, as there is no higher
        // one. Going on is allowed either way.
        if (trial.difficultyLevel < TopTrialDifficulty)
            Tracking.Track_Client_Unlock_Meta("UnlockTrials", trial.stageId, trial.difficultyLevel + 1);
        AllowGoingOn(true);
    }

    /// <summary>Nobody beats a meteor, so the title claims no victory.</summary>
    private void ShowScore()
    {
        LOCHelper.SetLOCTextAndFontByKey(mainTitle, "INGAME_METEOR_OVER");
        // Counts from the kills up to the damage dealt in two seconds, dropping fractions: from 40
        // to 1000, the halfway value is 520.
        var (from, to) = (MapInitializer.instance.EnemyKilled, (long)Game.meteorFallController.currentDamage);
        iconIndex.Sprite = Art.Get("icon_DMG");
        Tween.Value(0, 1, 2, t => numberEnemyKilledTxt.Text = $"{(long)double.Lerp(from, to, t)}").InRealTime();
    }
}
