namespace KWB.Building;

// From the last kill to the next morning: the check, the two reports, the popup.
public sealed partial class LevelManager
{
    /// <summary>Seconds of real time after the last death, so that a burst of deaths costs one check.</summary>
    private const float EndCheckDelay = 3f;
    private const int SilentRetries = 5;

    private Routine? checkEnd;
    private int networkErrorRetryCount;

    /// <summary>What the night's victory was worth; null until it is won. Whatever is chosen after it counts from the next wave on.</summary>
    public int? WonWood { get; private set; }

    public NightWork Tonight => Node.GetOrAdd<NightWork>();

    /// <summary>Something else has the player's attention: a choice, a roll or the pause menu.</summary>
    private static bool IsPlayerBusy =>
        !PauseController.SharedInstance.IsPlayerGone
        && (Game.levelUpUI.isLevelUp || Game.checkPanel || LuckyTrainUI.IsAnyOpen || Game.pauseMenu.active);

    /// <summary>The stage's last enemy is down.</summary>
    public bool IsLastNightOver => IsLastWave && IsNightOver;

    /// <summary>The waves that still pay wood: the last one pays none, and one that is over has been reckoned.</summary>
    public int PaysToCome => Math.Max(0, totalWave - currentWave - (IsNightOver ? 1 : 0));

    /// <summary>Nobody is left to fight. Who leaves others behind may still undo that.</summary>
    public bool IsNightOver => nightMode && IsFieldClear;

    /// <summary>The night's last pack is on the field.</summary>
    public bool HaveAllCome => Phase == RunPhase.Night && AreAllSpawned;

    private bool AreAllSpawned => currentWaveDataSpawn.TrueForAll(static row => row.isSpawned);
    private bool IsFieldClear => AreAllSpawned && Spawner.CountAllActiveMob() <= 0;

    /// <summary>A moment more decides the night, or stores and reports what it has come to.</summary>
    private bool IsNightEnding =>
        Game.CurrentState is EndState
            ? Background.InFlight > 0
            : Phase switch
            {
                RunPhase.Night => IsFieldClear,
                RunPhase.Won or RunPhase.Lost => true,
                RunPhase.Paid => IsLastWave && !GameDataManager.IsCampaign,
                _ => false,
            };

    /// <summary>See <see cref="Loop.WantsLastFrame"/>. Who closes the game will end no pause, and close no choice or roll.</summary>
    public bool WantsLastFrame()
    {
        if (!IsNightEnding)
            return false;
        PauseController.SharedInstance.IsPlayerGone = true;
        (Game.CurrentState as PauseState)?.OnResume();
        return IsNightEnding;
    }

    /// <summary>Asks for a look, shortly, at whether the wave is over.</summary>
    public void MinorCheckEndWave()
    {
        if (Phase != RunPhase.Night || !SlowUpdateSystem.Instance.AcceptCheckEndWave)
            return;
        checkEnd?.Stop();
        checkEnd = Tonight.StartDelayMethodRealTime(EndCheckDelay, CheckAllEnemiesDeActive);
    }

    /// <summary>The night is decided: what it had yet to do is dropped, and no check is accepted until the next one.</summary>
    public void DecideNight(RunPhase outcome)
    {
        if (Phase == RunPhase.Night)
            Phase = outcome;
        if (reviveRoutine is { IsRunning: true })
            HideBanner();
        Game.HideOnRevivePlayerButton();
        Game.WithdrawBuildingRevive();
        Tonight.StopAllRoutines();
        BattleDeeds.Report();
    }

    /// <summary>Ends the night. The day begins once the battle's gems are settled and any level-up or chest is done with.</summary>
    public void SetEndgameDaily()
    {
        BattleGemController.Instance.UseGemOnWinWave(() => Tonight.Run(Dawn()));
        this.PostNotification(Notifications.EndWave);
        isStartGame = false;
    }

    /// <summary>From here on, who leaves comes back to the next morning.</summary>
    private void KeepVictory()
    {
        if (Phase == RunPhase.Won)
            Phase = RunPhase.Paid;
        SaveBattleData();
    }

    private IEnumerator<Wait> ShowWinnings(List<BaseRewardData> rewards, List<BaseRewardData> drops)
    {
        while (IsPlayerBusy)
            yield return Wait.Frame;
        // Once more, with the experience that was still on its way and what the player has chosen meanwhile.
        SaveBattleData();
        var popup = UIUtils.SharedInstance.GetPopup<WinWavePopup>(show: true);
        // Not by a pause, which would hold up the experience that still flies to him.
        Hero.disableMove.Flip();
        popup.closeCallback = () =>
        {
            Hero.disableMove.UnFlip();
            SetEndgameDaily();
        };
        popup.SetDataEnemyDrop(drops);
        popup.mineFinds.Show(Scene.Sole<MinesController>()?.finds);
        // All the wood that the top bar has promised, though some of it comes as the popup closes.
        var due = (int)LevelHelper.GetMorningWood(this);
        WoodLineOf(rewards).value += due;
        Game.topUI.UpdateWoodText(Hero.playerWood.totalWood + due);
        popup.SetDataWinWave(rewards);
        PlayFanfare(SoundName.Battle_End);
    }

    private IEnumerator<Wait> Dawn()
    {
        yield return Wait.RealSeconds(0.2f);
        while (IsPlayerBusy)
            yield return Wait.Frame;
        // The other nights' came with their winnings.
        if (IsLastWave)
            PlayFanfare(SoundName.Battle_End);
        Game.StartDailyLight();
        StartDailyMode(false);
    }

    private void CheckAllEnemiesDeActive()
    {
        if (!IsFieldClear)
            return;
        DecideNight(RunPhase.Won);
        AIController.SharedInstance.KillAll();
        if (GameDataManager.Instance.playMode == PlayMode.GoldMine)
            MinesController.Instance.RewardMining();
        var wood = LevelHelper.GetWavePay(this);
        WonWood = wood;
        ExpAutoSpawner.CollectAll();
        // The last wave is reported by the end screen, with the stage. A closing scene may come before it.
        if (IsLastWave)
        {
            BattleGemController.Instance.UseGemOnWinWave(KeepVictory);
            SetEndgameDaily();
            return;
        }
        Audio.PlaySound(SoundName.Wood_Increase);
        var drop = BattlePickups.Claim();
        CallEndGameRequest(currentWave, wood - LevelHelper.GetBaseWood(this, currentWave), drop);
    }

    /// <param name="wave">The won wave.</param>
    /// <param name="townWood">What houses, talents and town mods add to the wave's base wood, which is all the server knows.</param>
    /// <param name="drop">What was picked up during the wave.</param>
    private void CallEndGameRequest(int wave, int townWood, EnemyDropRw drop)
    {
        Protocol_Set.FinishWave(wave, Hero.playerXP.level, (int)Hero.playerXP.totalXP, OnAnswer, OnFailure);

        void OnAnswer(WaveFinishData answer)
        {
            if (IsDestroyed || answer is not { error_code: 0, data: { } paid })
            {
                OnFailure();
                return;
            }
            var rewards = paid.Items ?? [];
            Pay(rewards, townWood);
            HalvoTracking.Instance.Track_Client_End_Wave("won", false);
            CallPostEndMainStageBonus(rewards, drop);
        }

        void OnFailure() => Retry(() => CallEndGameRequest(wave, townWood, drop));
    }

    /// <summary>Pays the wave's wood, and corrects its line to what was paid.</summary>
    private static void Pay(List<BaseRewardData> rewards, int townWood)
    {
        var wood = WoodLineOf(rewards);
        wood.value = Math.Max(wood.value + townWood, 0);
        Hero.playerWood.SetWood(wood.value);
    }

    /// <summary>A line that is still worth nothing is not shown.</summary>
    private static BaseRewardData WoodLineOf(List<BaseRewardData> rewards)
    {
        if (rewards.Find(reward => reward.type == ResourceType.Silver) is { } line)
            return line;
        rewards.Add(new BaseRewardData { type = ResourceType.Silver, itemId = ItemIds.Wood });
        return rewards[^1];
    }

    private void CallPostEndMainStageBonus(List<BaseRewardData> listReward, EnemyDropRw dtDrop)
    {
        Protocol_Set.Protocol_PostEndMainStageBonus_RequestEnemyDrop(dtDrop, OnAnswer, OnFailure);

        void OnAnswer(EndGamePlayDataResponse answer)
        {
            if (answer is not { error_code: 0, data: { } paid })
            {
                OnFailure();
                return;
            }
            BattlePickups.Forget(dtDrop);
            if (IsDestroyed)
                return;
            BattleGemController.Instance.UseGemOnWinWave(KeepVictory);
            Tonight.Run(ShowWinnings(listReward, paid.listItemReward ?? []));
            Lobby.OnLoadWorldMap();
        }

        void OnFailure() => Retry(() => CallPostEndMainStageBonus(listReward, dtDrop));
    }

    /// <summary>Sends a failed report again at once a few times, then leaves it to the player.</summary>
    private void Retry(Action send)
    {
        if (IsDestroyed)
            return;
        if (networkErrorRetryCount++ < SilentRetries)
        {
            send();
            return;
        }
        Lobby.OfferRetry(() =>
        {
            networkErrorRetryCount = 0;
            send();
        });
    }

    // Nothing in the game calls what follows.

    /// <summary>Wins the wave without waiting for its remaining enemies.</summary>
    public void EndCurrentWave()
    {
        ClearField();
        SlowUpdateSystem.Instance.AcceptCheckEndWave = true;
        MinorCheckEndWave();
    }
}
