using ChestLook = kwb.UI.DailyChallenge.DailyChallengeChestButton.ChestStatus;

namespace kwb;

/// <summary>The week of meteor fall: its boss and buffs, the best damage, the chests for playing, and today's chances.</summary>
public sealed partial class MeteorFallPanel : ModeScreen
{
    /// <summary>The mode's name to the video service and to analytics.</summary>
    public const string Placement = "Meteor Fall";
    internal const int GemPrice = 300;

    private static MeteorFallData Week => GameDataManager.meteorFallData!;

    public static void Open() => Open<MeteorFallPanel>(ModeStates.FetchMeteor);

    /// <summary>The week's boss: the last that its stage names and the catalogue knows.</summary>
    public static Boss? BossOf(LevelDataStage? stage) =>
        stage
            ?.listDataSpawn.Select(row => GameDataManager.enemy.GetBoss(row.bossID, out var boss) ? boss : null)
            .LastOrDefault(boss => boss is not null);

    public override void Show()
    {
        tutorialMeteorFallPopup.Hide();
        purchaseChancePopup.Hide();
        base.Show();
        LoadDataMeteorFall(false);
    }

    public override void Hide()
    {
        base.Hide();
        AnnounceFeatures();
    }

    public override void Fill() => LoadDataMeteorFall(true);

    public void LoadDataMeteorFall(bool cancelAnim)
    {
        _buffInfo.Hide();
        _blockRewards.Hide();
        if (GameDataManager.meteorFallData is not { } week)
            return;
        if (!cancelAnim)
            AnimationMeteorFall();
        tierText.Text = LOCHelper.Format("METEOR_FALL_TIER", week.tier);
        currentTierText.Text =
            $"{UtilityGame.ConvertKMT((float)week.totalDPS)}/{UtilityGame.ConvertKMT((float)week.maxDPS)}";
        progressFillTier.Fill = week.maxDPS > 0 ? (float)(week.totalDPS / week.maxDPS) : 0;
        _timeResetmode.Until(week.endDate);
        timeBattleText.Text = LOCHelper.Format("METEOR_FALL_TIME_BATTLE", week.playTimes);
        DrawBoss(BossOf(week.stageMeteorFall));
        DrawBuffs(week.listBuff ?? []);
        DrawChests(week.listRewardChest ?? []);
        DrawChances(week);
    }

    public void AnimationMeteorFall()
    {
        Node[] pieces =
        [
            titleMeteorFall,
            _timeResetmode.Node,
            bossName.Node,
            iconMonster,
            .. btnBuffs.Select(buff => buff.Node),
            scoreBlock,
            startBtn.Node,
            _chanceText.Node,
        ];
        Tween.CancelAll(this);
        var steps = Tween.Sequence(this);
        foreach (var (index, piece) in pieces.Index())
            steps.At(0.05f * index, Spring(piece.Scaled(0)));
        steps.InRealTime();
    }

    public void BtnBuff_OnClick(DailyChallengeBuffBtn buff) => _buffInfo.Toggle(buff);

    public void BtnChest_OnClick(DailyChallengeChestButton chestButton)
    {
        if (
            chestButton.Status == ChestLook.Collected
            || chestButton.rewardChestMF is not { listReward: not null } chest
        )
            return;
        if (chestButton.Status != ChestLook.Unlocked)
        {
            OnSelectBtn(chestButton);
            return;
        }
        this.SendBehindStore<RewardMeteorFallRespone>(
            (success, fail) => Protocol_Set.Protocol_ClaimMeteorFall_Request(chest.playTimes, success, fail),
            answer =>
            {
                Lobby.showRewardItemsPanel.SetData(answer.data.item_list, $"ClaimDailyChallenge_${chest.playTimes}");
                Week.listRewardChest = answer.data.listRewardChest;
                ModeStates.Redraw<MeteorFallPanel>();
                AnimationMeteorFall();
            },
            Reload
        );
    }

    public void OnSelectBtn(DailyChallengeChestButton chestButton)
    {
        if (_blockRewards.IsOpenAt(chestButton))
            _blockRewards.Hide();
        else
            ShowBlockReward(chestButton);
    }

    public void ShowBlockReward(DailyChallengeChestButton chestButton) =>
        _blockRewards.ShowOver(chestButton, chestButton.Data?.item_list ?? []);

    public void OnStartMeteorFall()
    {
        if (Week.limitPlayMeteorFall < 1)
            purchaseChancePopup.Show();
        else
            ModeBattle.Pay<UserEnergyDataResponse>(
                Protocol_Set.Protocol_PlayMeteorFall_Request,
                LoadBattleMeteorFall,
                Reload
            );
    }

    public void PlayByPurchase(TypePlayDailyChallenge typePlay)
    {
        if (typePlay == TypePlayDailyChallenge.ADS || GemPlayBtn.CanPay())
            APIPurchasePlayMeteorFall(typePlay);
    }

    public void APIPurchasePlayMeteorFall(TypePlayDailyChallenge typePlay) =>
        ModeBattle.Pay<UserEnergyDataResponse>(
            (success, fail) => Protocol_Set.Protocol_BuyGemMeteorFall_Request(success, typePlay, fail),
            LoadBattleMeteorFall,
            Reload,
            typePlay == TypePlayDailyChallenge.ADS ? Placement : null
        );

    public void LoadBattleMeteorFall(UserEnergyDataResponse play)
    {
        ModeBattle.Start(
            this,
            PlayMode.MeteorFall,
            GameDataManager.StageMeteorFall = ModeBattle.LastWonStage,
            play.data.gameSessionID,
            Week.listBuff?.Select(buff => LoadResourcesController.Instance.LoadMapBuffDefbuffModifier(buff.id))
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        tutMeteorFallBtn.AddListener(tutorialMeteorFallPopup.Show);
        closeTutMeteorFallBtn.AddListener(tutorialMeteorFallPopup.Hide);
        rewardMeteorFallBtn.AddListener(rewardMeteorFallPanel.LoadDataRewardMeteorFall);
        leaderBoardBtn.AddListener(leaderboardMFPanel.LoadDataLeaderboard);
        startBtn.AddListener(OnStartMeteorFall);
        AdsPlayBtn.AddListener(() => PlayByPurchase(TypePlayDailyChallenge.ADS));
        // The server knows the play for gems by this name.
        GemPlayBtn.button.AddListener(() => PlayByPurchase(TypePlayDailyChallenge.Energy));
        closePurchaseBtn.AddListener(purchaseChancePopup.Hide);
        btnBuffs.ForEach(buff => buff.Button.AddListener(() => BtnBuff_OnClick(buff)));
        _chestButtons.ForEach(chest => chest.Button.AddListener(() => BtnChest_OnClick(chest)));
        _timeResetmode.Ended.Add(Reload);
    }

    private static void Reload() => ModeStates.FetchMeteor();

    private void DrawBoss(Boss? boss)
    {
        bossName.Text = boss is null ? "" : TableTexts.NameOf(boss);
        var path = $"MeteorFall/{boss?.asset}";
        if (iconMonster.Children.FirstOrDefault()?.Name == path)
            return;
        iconMonster.Children.ToList().ForEach(model => model.Destroy());
        Templates.Find(path)?.Copy(iconMonster).Named(path);
    }

    private void DrawBuffs(List<DailyChallengeBuffData> buffs)
    {
        foreach (var (index, button) in btnBuffs.Index())
        {
            button.Node.SetActive(index < buffs.Count);
            if (index >= buffs.Count)
                continue;
            buffs[index].buffType = button.Type;
            button.SetUp(buffs[index]);
        }
    }

    /// <summary>Three at a time, from the first that is not claimed. The last dot stands for the one after them.</summary>
    private void DrawChests(List<RewardChestMeteorFall> chests)
    {
        var shown = _chestButtons.Count;
        var first = Math.Min(
            chests.TakeWhile(chest => chest.status == (int)ChestLook.Collected).Count(),
            Math.Max(chests.Count - shown, 0)
        );
        foreach (var (index, button) in _chestButtons.Index())
        {
            var chest = button.rewardChestMF = chests.ElementAtOrDefault(first + index);
            button.Node.SetActive(chest is not null);
            if (chest is null)
                continue;
            button.caption.Text = LOCHelper.Format("METEOR_FALL_NUMBER_BATTLE", chest.playTimes);
            button.SetUp(new() { status = chest.status, item_list = chest.listReward });
            button.Status = (ChestLook)chest.status;
        }
        foreach (var (index, dot) in DotOns.Index())
        {
            var chest = chests.ElementAtOrDefault(first + index);
            dot.Parent!.SetActive(chest is not null && (index > 0 || first > 0 || chests.Count <= shown));
            dot.SetActive(chest is { status: not 0 });
        }
    }

    private void DrawChances(MeteorFallData week)
    {
        _chanceText.Text = LOCHelper.Format("MENU_CHANCES_TODAY", week.limitPlayMeteorFall);
        adsPlayText.Text = VideosLeftText(week.limitPlayMeteorFallADS);
        GemPlayBtn.Set(CostType.Gem, GemPrice);
        notiMeteorFall.SetActive(ModeStates.HasMeteorChances);
        AdsPlayBtn.SetUsable(week.limitPlayMeteorFallADS > 0, "GLOBAL_NO_VIDEO_LEFT");
        notiADS.SetActive(AdsPlayBtn.Interactable);
    }
}
