namespace kwb.UI;

/// <summary>
/// What the victory and the defeat popup share: claiming the pickups, reporting the battle's end, and showing the rewards.
/// Everything here runs in real time.
/// </summary>
public abstract partial class ResultPopup : UITweener
{
    protected const int Lost = 0,
        Won = 1;

    private const float RevealGap = 0.2f;

    protected readonly BonusReward bonusReward = WireJson.Blank<BonusReward>();

    /// <summary>The swing of the multiplier's arrow. Nothing starts it, so the offer stays out of sight.</summary>
    [Transient]
    public Tween? tweenArrow;

    /// <summary>Shows what the end's report has paid, for which the popup came too late.</summary>
    private Action? unseen;

    /// <summary>The cells that the last answer filled.</summary>
    private int filled;
    private Routine? reveal;

    protected static PlayMode Mode => GameDataManager.Instance.playMode;
    protected static GameController Game => GameController.instance;
    protected static LevelManager Level => LevelManager.Current;
    protected static HalvoTracking Tracking => HalvoTracking.Instance;
    protected static int StageId => SelectedMap.Stage.stageID;
    protected static DataStage Progress => GameDataManager.LoginData.dataStage;

    /// <summary>A stage's chapter number; 0 for one that is not in the table.</summary>
    public static int numericalOrder(int id) => TitleScreenController.numericalOrder(id);

    /// <summary>Called as the battle is decided, seconds before the popup comes.</summary>
    public virtual void Settle() => unseen = null;

    public override void Hide() { }

    public override void SetOff() { }

    /// <summary>Reveals the filled cells, one after another.</summary>
    public void ShowAnims()
    {
        reveal?.Stop();
        reveal = Run(Reveal());
    }

    protected static void SetContinueCount(int count)
    {
        SaveSystem.data.countContinueCP = count;
        SaveSystem.Save();
    }

    protected override void OnCreate()
    {
        noThanksBtn.AddListener(Game.ChangeState<TransitionToTitleState>);
        leaveBtn.AddListener(Game.ChangeState<TransitionToTitleState>);
        btn_piggy.AddListener(LeaveForPiggyBank);
        archivementBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<TotalDamagePopup>());
        smcBtn.AddListener(() => UIUtils.SharedInstance.ShowPopup<SuperMonthlyCardPopup>());
        x2RewardBtn.AddListener(OfferMultiplier);
        if (Mode == PlayMode.Trials)
            _itemsDrop.Node.SetParent(trialWindow, keepWorldTransform: false);
        HideMultiplierOffer();
    }

    /// <summary>At once, or else with <see cref="ShowUnseen"/>.</summary>
    protected void WhenOpen(Action show)
    {
        unseen = show;
        if (Node.IsActive)
            ShowUnseen();
    }

    protected void ShowUnseen()
    {
        if (unseen is not { } show)
            return;
        unseen = null;
        show();
        ReportLastCoins();
    }

    /// <summary>Shows the server's answer to the end report, or to the multiplier's claim.</summary>
    protected abstract void ShowRewardUI(EndGamePlayDataResponse config);

    /// <summary>Writes the lines that both popups have, claims what the night has brought, and lets the popup appear.</summary>
    protected void Open(string clip, string result)
    {
        ClaimPickups();
        animator.Restart(clip);
        LOCHelper.SetTextAndLOCFont(chapterTxt, LOCHelper.Format("INGAME_END_CHAPTER", numericalOrder(StageId)));
        chapterTxt.Node.SetActive(Mode == PlayMode.Normal);
        numberEnemyKilledTxt.Text = numberEnemyKilledText.Text = $"{MapInitializer.instance.EnemyKilled}";
        smcPopup.SetActive(GameController.isShowSMC());
        if (Mode != PlayMode.DailyChallenge)
            CRMManager.SetActiveBanner(crmBanner, CRMBanner.EndScreen);
        mainPanel.Box().Offset = new(0, PanelY - crmBanner.RoomTaken / 2);
        mainPanel.SetActive(Mode != PlayMode.Trials);
        trialPanel.SetActive(Mode == PlayMode.Trials);
        PlayAnim();

        Tracking.Track_Client_End_Wave(result, true);
        Tracking.Track_Client_Reachability_Funnel_FTUE(FUNNEL_DEFAULT_STEP.GAME_FINISH);
    }

    /// <summary>Reports the end of any battle but a trial.</summary>
    protected void ReportEnd(int result, Action<EndGamePlayDataResponse> onAnswer) =>
        Report(fail => SendEnd(result, onAnswer, fail));

    protected void ReportTrial(int result, Action<TrialsRequestData>? onAnswer = null)
    {
        var trial = GameDataManager.Instance.trialsRequestData!;
        iconTrial.Sprite = Art.Find($"IconBossTrial/{trial.difficultyLevel}");
        chapterTrialText.Text = LOCHelper.Format("INGAME_END_CHAPTER", numericalOrder(StageId));

        Report(fail =>
            Protocol_Set.Protocol_EndTrials_Request(
                trial,
                result == Won ? TaskStatus.Completed : TaskStatus.Inprogress,
                Tracking.game_session_id,
                result,
                answer =>
                {
                    if (answer is not { errorCode: 0, data: not null })
                        fail();
                    else if (!IsDestroyed)
                        onAnswer?.Invoke(trial);
                },
                fail
            )
        );
    }

    /// <summary>Fills a cell for each item that an answer rewards, and reveals them.</summary>
    /// <returns>The lines that were given a cell, or a share of one.</returns>
    protected List<BaseRewardData> FillCells(EndGamePlayData answer, bool withChests, bool explainsOnTap)
    {
        (bonusReward.md5, bonusReward.item_list) = (answer.md5, answer.listItemReward);
        EmptyCells();
        var plain = answer.listItemReward?.FindAll(line => line.value > 0) ?? [];
        var silver = withChests ? answer.listSilverReward?.FindAll(line => line.value > 0) ?? [] : [];
        var gold = withChests ? answer.listGoldReward ?? [] : [];
        var items = plain.Concat(silver).Concat(gold).GroupBy(KindOf).Take(_items.Count).ToList();
        foreach (var lines in items)
        {
            var total = GameHelper.Clone(lines.First());
            total.value = lines.Sum(line => line.value);
            var cell = _items[filled++];
            cell.SetData(total, gold.Contains(lines.Last()), silver.Contains(lines.Last()));
            if (explainsOnTap)
                cell.item.ActiveShowInforReward(total);
            var source = Mode is PlayMode.GoldMine or PlayMode.Trials ? Mode : PlayMode.Normal;
            EventTracking.Instance.Track_Earn_Resource(total.itemId, total.type, total.value, $"{source}", StageId);
        }

        grid.Places = filled;
        contentReward.SetActive(filled > 0);
        ShowAnims();
        return [.. items.SelectMany(lines => lines)];
    }

    protected void EmptyCells()
    {
        reveal?.Stop();
        filled = 0;
        _items.ForEach(cell => cell.Hide());
        contentReward.Hide();
    }

    /// <summary>Flies this showing's rewards to their counters.</summary>
    /// <param name="layer">What they fly on, if not above every popup.</param>
    protected void PlayClaimEffects(Node? layer = null)
    {
        foreach (var cell in _items.Take(filled))
            cell.item.SetClaimEffect(layer);
        _itemsDrop.Claim(layer);
    }

    /// <summary>The rarity of gold or gems is only the colour of their tile.</summary>
    private static (ResourceType, int, Rarity?) KindOf(BaseRewardData line) =>
        (line.type, line.itemId, line.type is ResourceType.Gold or ResourceType.Gem ? null : line.currentRarity);

    /// <summary>The server has paid all the mined gold that a report names.</summary>
    private static Action<EndGamePlayDataResponse> Banking(int reported)
    {
        var mine = MinesController.Instance;
        return _ =>
        {
            if (!mine.IsAlive())
                return;
            mine.unpaidGold = Game.playerGold.Gold - reported;
            Game.topUI.UpdateGoldText();
        };
    }

    /// <summary>A mine's town earns on until the popup comes. Of the battle's result the server knows by now.</summary>
    private static void ReportLastCoins()
    {
        if (Scene.Sole<MinesController>() is not { unpaidGold: > 0 })
            return;
        var gold = Game.playerGold.Gold;
        Protocol_Set.Protocol_EndGoldMine_Request(1, gold, Tracking.game_session_id, Lost, Banking(gold));
    }

    private static void LeaveForPiggyBank()
    {
        PlayerDataPrefabs.OpenPiggyBankEndGame = true;
        Game.ChangeState<TransitionToTitleState>();
    }

    /// <summary>A report that fails is offered again, or given up.</summary>
    /// <param name="send">Builds and sends it, and takes what to do when it fails.</param>
    private void Report(Action<Action> send)
    {
        var report = new Operation(mostTries: 1);
        report.Begin(() => send(() => OfferRetry(() => report.TryAgain(() => Report(send)))));
    }

    private void SendEnd(int result, Action<EndGamePlayDataResponse> onAnswer, Action fail)
    {
        var map = MapInitializer.instance;
        var (gold, session, wave) = (Game.playerGold.Gold, Tracking.game_session_id, Level.currentWave);
        Action<EndGamePlayDataResponse> success = answer =>
        {
            if (answer is not { error_code: 0, data: not null })
                fail();
            else if (!IsDestroyed)
                onAnswer(answer);
        };

        switch (Mode)
        {
            case PlayMode.GoldMine:
                // The status is always 1: the server goes by the result.
                Protocol_Set.Protocol_EndGoldMine_Request(1, gold, session, result, Banking(gold) + success, fail);
                break;
            case PlayMode.DailyChallenge:
                var kills = result == Won ? map.EnemyKilled : map.mobKilled;
                Protocol_Set.Protocol_EndDailyChallenge_Request(
                    result,
                    wave,
                    kills,
                    gold,
                    session,
                    result,
                    success,
                    fail
                );
                break;
            case PlayMode.MeteorFall:
                Protocol_Set.Protocol_EndMeteorFall_Request(Game.meteorFallController.currentDamage, success, fail);
                break;
            default:
                int[] pickUp = [map.numberBomb, map.numberMagnet, map.numberHeart];
                Protocol_Set.Protocol_EndMainStage_Chest_Request(
                    Level.totalWave,
                    result,
                    wave,
                    pickUp,
                    gold,
                    session,
                    result,
                    success,
                    fail
                );
                break;
        }
    }

    private void OfferRetry(Action send)
    {
        if (IsDestroyed)
            return;
        TitleScreenController.Instance.OfferRetry(send);
        TitleScreenController.Instance.networkErrorPanel.OfferLeaving(LeaveUnrecorded);
    }

    /// <summary>A chapter comes back with its last day, so that its end can be played and reported again.</summary>
    private static void LeaveUnrecorded()
    {
        GameDataManager.Instance.isLoadStageProgress = Mode == PlayMode.Normal;
        var battle = SaveSystem.data.battleSaveData;
        battle.wave = Math.Min(battle.wave, Level.totalWave - 1);
        SaveSystem.Save();
        Game.ChangeState<TransitionToTitleState>();
    }

    private void ClaimPickups()
    {
        // What an earlier night has brought is claimed, and known.
        _itemsDrop.Show(null);
        BattlePickups.Settle(paid =>
        {
            // A town that is won needs no more wood.
            if (!IsDestroyed)
                _itemsDrop.Show(Game.endGame ? paid?.FindAll(line => line.type != ResourceType.Silver) : paid);
        });
    }

    private IEnumerator<Wait> Reveal()
    {
        for (var i = 0; i < filled; i++)
        {
            _items[i].Show();
            _items[i].ShowAnim();
            yield return Wait.RealSeconds(RevealGap);
        }
    }

    private void HideMultiplierOffer()
    {
        confirmBtn.Show();
        x2RewardBtn.Hide();
        noThanksBtn.Hide();
        randomReward.Hide();
    }

    private void OfferMultiplier()
    {
        if (tweenArrow is not null)
        {
            tweenArrow.Cancel();
            bonusReward.bonus_value = MathF.Abs(randomReward.Children[0].LocalPosition.X) switch
            {
                > 230 => 1.3f,
                > 75 => 2,
                _ => 2.5f,
            };
        }
        if (bonusReward.bonus_value != 0)
            this.SendChangeAfterVideo<EndGamePlayDataResponse>(
                "X2_REWARD_END_STAGE",
                (success, fail) => Protocol_Set.Protocol_PostEndMainStageBonus_Request(bonusReward, success, fail),
                OnPaid
            );

        void OnPaid(EndGamePlayDataResponse answer)
        {
            HideMultiplierOffer();
            ShowRewardUI(answer);
        }
    }
}
