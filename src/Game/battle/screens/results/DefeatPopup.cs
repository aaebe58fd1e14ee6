namespace kwb.UI;

/// <summary>Reports a lost wave, banks what it earned, and offers to play it again. It shows once for each loss.</summary>
public sealed class DefeatPopup : ResultPopup
{
    private const string Clip = "Anim_UI_losse_idle";

    /// <summary>The wave reached, the best wave (its parent is the record row), and a trial's time.</summary>
    public Label nexTimeRecordTxt = null!,
        bestTimeRecordTxt = null!,
        timeTrailText = null!;
    public Node newRecord = null!;

    /// <summary>Say what happens next and how to come back stronger, here and on a trial's window.</summary>
    public Label hint = null!,
        trialHint = null!;
    public CheckPointProgress checkpointProgress = null!;

    /// <summary>Offers the wave again with more wood.</summary>
    public Button moreWoodBtn = null!;
    public Label moreWoodTxt = null!;

    /// <summary>The clouds are closing for a retry.</summary>
    private bool isRetrying;

    public static Node Build() =>
        Ui.Piece<DefeatPopup>(popup =>
            popup.Compose(
                Ui.Picture("Battle/Defeat"),
                new Clip(Clip, 3) { Loop = true }.Scale(EmblemPath, 1, 1.03f, 1),
                "INGAME_DEFEAT",
                Tone.Danger,
                Ui.Column(
                        Ui.Row(
                            Ui.Title(out popup.nexTimeRecordTxt),
                            popup.newRecord = Ui.Chip("INGAME_END_NEW_RECORD", Tone.Accent).Pulsing()
                        ),
                        Ui.Row(
                                Ui.Icon("Icons/Trophy", 56),
                                Ui.Heading("INGAME_END_BEST").TextScale(0.8f),
                                Ui.Heading(out popup.bestTimeRecordTxt).TextScale(0.8f)
                            )
                            .Gap(12),
                        Ui.Small(out popup.hint),
                        CheckPointProgress.Build(out popup.checkpointProgress)
                    )
                    .Gap(4),
                Ui.Column(Ui.Amount(out popup.timeTrailText, "Icons/Clock"), Ui.Small(out popup.trialHint)),
                Ui.Row(
                    Ui.Button(out popup.confirmBtn, "INGAME_END_RETRY", "Icons/Refresh", Tone.Confirm).Width(460),
                    Ui.Button(out popup.moreWoodBtn, Tone.Accent, Ui.Amount(out popup.moreWoodTxt, "Icons/Wood"))
                        .Width(300)
                )
            )
        );

    /// <summary>Stores the defeat, too: who quits before the popup comes has lost.</summary>
    public override void Settle()
    {
        base.Settle();
        // The offers that the report brings go by it.
        if (Mode == PlayMode.Normal && StageId > StageIds.First)
            Prefs.Player.SetInt(ValuePackControl.TIME_END_STAGE, Maths.Floor(GameTimer.SharedInstance.timer));
        // Also earns better offers.
        EventTracking.Instance.Track_Stage_End(SelectedMap.Stage, "lose");
        Level.SaveBattleData();
        if (Mode == PlayMode.Trials)
            ReportTrial(Lost);
        else
            ReportEnd(Lost, OnPaid);

        void OnPaid(EndGamePlayDataResponse answer)
        {
            OfferDoors.Refresh();
            WhenOpen(() => ShowRewardUI(answer));
        }
    }

    public override void Show()
    {
        isRetrying = false;
        Level.loseAutoSpawnRvSilver = true;
        SetContinueCount(0);
        Level.SaveBattleData();
        // Leaving reloads the scene, which is to bring back the same morning as a restart of the game would.
        GameDataManager.Instance.isLoadStageProgress = Mode == PlayMode.Normal;
        ShowRecord();
        Open(Clip, "lose");
        GameDataManager.Instance.isDefeat = GameDataManager.StateStatus.Defeat;
        ShowUnseen();
    }

    public override void Hide() => EmptyCells();

    protected override void OnCreate()
    {
        confirmBtn.AddListener(() => Retry(moreWood: 0));
        moreWoodBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<RevivalUI>(offer => offer.replayWave = Retry));
        base.OnCreate();
    }

    protected override void ShowRewardUI(EndGamePlayDataResponse config)
    {
        FillCells(config.data, withChests: true, explainsOnTap: false).ForEach(RewardRow.ReportIncome);
        _itemsDrop.Lines.ForEach(RewardRow.ReportIncome);
    }

    /// <summary>
    /// What the trader has for nothing turns most lost nights, and lies there anew each morning once his lesson is over. The
    /// lobby's tabs are closed to a mode: whoever left it for them would lose his try.
    /// </summary>
    private static string HintKey =>
        TownModManager.Instance.forceHideRerollTM ? "INGAME_END_RETRY_HINT"
        : GameDataManager.IsCampaign && GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_EVOLVE)
            ? "INGAME_END_STRONGER_HINT"
        : "INGAME_END_TRADER_HINT";

    private void ShowRecord()
    {
        // The profile counts the waves that were won, so the wave of an earlier defeat is noted here.
        var reachedKey = $"WaveReached_{StageId}";
        var (wave, best) = (
            Level.currentWave,
            Math.Max(Maths.Floor(Progress.timeSurvived), Prefs.Player.GetInt(reachedKey))
        );
        var isCleared = Chapters.IsCleared(StageId, Progress);
        LOCHelper.SetTextAndLOCFont(
            nexTimeRecordTxt,
            Mode == PlayMode.GoldMine
                ? LOCHelper.GetLOCText("INGAME_END_MINE_LOST")
                : LOCHelper.Format("INGAME_WAVE", $"{wave}/{Level.totalWave}")
        );
        bestTimeRecordTxt.Text = isCleared
            ? LOCHelper.GetLOCText("INGAME_END_CLEARED")
            : $"{Math.Max(wave, best)}/{Level.totalWave}";
        bestTimeRecordTxt.Node.Parent!.SetActive(Mode == PlayMode.Normal);
        // To fall in the very first night is no feat, and the last one is there to be won.
        newRecord.SetActive(Mode == PlayMode.Normal && !isCleared && !Level.IsLastWave && wave > Math.Max(best, 1));
        if (Mode == PlayMode.Normal)
            Prefs.Player.SetInt(reachedKey, Math.Max(wave, best));
        timeTrailText.Text = GameTimer.SharedInstance.TimeToString();
        foreach (var label in (Label[])[hint, trialHint])
            LOCHelper.SetLOCTextAndFontByKey(label, HintKey);
        checkpointProgress.Hide();
        moreWoodBtn.Node.SetActive(Mode == PlayMode.Normal);
        moreWoodTxt.Text = LOCHelper.Format("INGAME_RETRY_REWARD", RevivalUI.Wood);
    }

    private void Retry(int moreWood)
    {
        if (isRetrying)
            return;
        isRetrying = true;
        Tracking.Track_ClaimWave(false);
        // It has been paid for, and the game may be closed under the clouds.
        Game.playerWood.GainWood(moreWood);
        Level.SaveBattleData();
        TitleScreenController.Instance.cloudPanel.GetAnimCloud(ReplayWave);
    }

    private void ReplayWave()
    {
        if (IsDestroyed || Game.CurrentState is not PlayerDeadState)
            return;
        PlayClaimEffects();
        UIUtils.SharedInstance.HidePopup<EndScreenUIC>();
        // The next fall shows the layer early, and the cover would hide it.
        UIUtils.SharedInstance.ActionOn<EndScreenUIC>(screen => screen.screenCoverPanel.Hide());
        GameUI.SharedInstance.EndGameTransform.Hide();
        Game.hud.Show();
        Game.ChangeState<CombatState>();
        // Before the day begins, so that a tutorial which opens with it keeps its pause.
        PauseController.SharedInstance.UnPause();
        Level.RetryWave();
    }

    // Nothing in the game calls what follows.

    public void ShowProgressCheckPoint() => checkpointProgress.Show(GameTimer.SharedInstance.timer);
}
