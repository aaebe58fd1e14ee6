/*
 * Plays stages to a defeat or a victory and compares the outcome in up to three places: the labels
 * on screen, the client's login data and the player as the server reads it back. A test usually
 * starts a stage, ends a night by winning or losing it, taps a control by its label or node name,
 * and lets time run until a condition holds. Edits to new players come before the battle starts,
 * and failures, delays and canned answers are set before the action whose request they are to
 * meet. Static client state, such as the play mode or the purchase count, is written once the
 * battle has started and before the step that reads it.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Losing, retrying, quitting and winning, against the real server.</summary>
public class ResultTests : DrivenGame
{
    /// <summary>
    /// Matched against the end of a request's address and also handed to Server.Fail and
    /// RequestsTo, so delays, failures and counts all concern the same request.
    /// </summary>
    private const string EndReport = "end_main_stage_v2";

    /// <summary>
    /// Read from the server anew on each use. To measure a change, keep the value in a local before
    /// the action and compare the property with it afterwards.
    /// </summary>
    private int ServerGold => Server.ReadPlayer().Wallet[Currency.Gold];
    private int Wins => Server.ReadPlayer().Campaign.RecordOf(SecondStage).Wins;

    /// <summary>
    /// Makes one row for each wave, numbered from 1, so waves: 2 gives rows 1 and 2. The tests end
    /// these nights themselves instead of fighting through them.
    /// </summary>
    private void StartEmptyStage(int waves, int stage = SecondStage) =>
        StartBattle(stage, [.. Enumerable.Range(1, waves).Select(wave => Row(wave, mob: -1))]);

    /// <summary>
    /// Asserts a clock scale of 0 between the two taps, so the control is tapped only in a battle
    /// that has really stopped. The half seconds give the menu time to answer each tap.
    /// </summary>
    private void PauseAnd(string control)
    {
        Tap("btn_pause");
        RunFor(0.5f);
        Assert.Equal(0, Clock.Scale);
        Tap(control);
        RunFor(0.5f);
    }

    [Fact]
    public void LoseRetryPauseResumeAndWinGivesOneReward()
    {
        StartEmptyStage(waves: 2);
        WinNight();
        Prefs.Player.SetInt($"{ItemIds.Gold}", 30);
        LoseNight();
        Assert.True(Shows("Wave 2/2") && !Shows("New record"));
        Assert.Equal(ServerGold, GameDataManager.LoginData.gold);
        Assert.False(Hero.playerHealth.isDead || Hero.Node.GetInChildren<ShadowClonePassive>()!.button!.Node.IsActive);

        // Fetched before the tap so that its handler can be called a second time right after it.
        // Invoking Clicked goes past the hit test, so the second press arrives even if the button
        // is covered by then. The state below must still be that of a single retry: wave 2, by
        // day, with the hud shown.
        var retry = Scene.Find<DefeatPopup>()!.confirmBtn;
        Tap("Try again");
        retry.Clicked.Invoke();
        PlayUntil(() => Clock.Scale == 1 && !TitleScreenController.Instance.cloudPanel.active);
        Assert.Equal((2, false, true), (Level.currentWave, Level.nightMode, Battle.hud.active));

        StartNight();
        PlayUntil(() => Clock.Scale == 1);
        PauseAnd("Resume");
        Assert.Equal(1, Clock.Scale);
        WinNight();
        AwaitEndScreen();
        // One report is for the defeat and one for the victory. The first won night sends none,
        // since wave 1 of 2 does not end the stage.
        Assert.Equal((2, 1), (RequestsTo(EndReport), Wins));
    }

    [Fact]
    public void AVictoryIsLeftOnlyOnceRecordedAndByOneWay()
    {
        StartEmptyStage(waves: 1);
        // Holds back the end report alone, so the victory screen opens while the answer is
        // outstanding and the locked leave button can be observed.
        Http.Lag = call => call.Url.EndsWith(EndReport) ? 3 : 0;
        WinNight();
        AwaitEndScreen();
        var leave = Scene.Find<VictoryPopup>()!.leaveBtn;
        Assert.False(leave.IsUsable);

        RunUntil(() => leave.IsUsable);
        // Fails the next chest request only. Confirming locks the leave button while its request
        // is under way, the failure unlocks it, and the second confirm, which meets no failure,
        // locks it again. Without that lock a player could leave by both ways at once.
        Server.Fail("reward_stage_v2");
        Tap("confirmBtn");
        RunUntil(() => leave.IsUsable, 1);
        Assert.True(Shows("The server is not answering"));
        Tap("Close");
        Tap("confirmBtn");
        Assert.False(leave.IsUsable);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadSouth)]
    [InlineData(Key.PadEast)]
    [InlineData(Key.Pointer)]
    public void APressMeantForTheBattleDoesNothingToItsEnd(Key key)
    {
        StartEmptyStage(waves: 2);
        StartNight();
        // Another fall shows the same screen again.
        for (var fall = 0; fall < 2; fall++)
        {
            Level.mainBuilding.health.AutoKill();
            PlayUntil(() => Scene.Find<DefeatPopup>() is not null);
            var popup = Scene.Find<DefeatPopup>()!;
            // Presses for as long as the confirm button is still growing to its full scale of 1,
            // so the presses fall while the popup opens. PushKey must let frames pass, or this
            // loop would not end.
            while (popup.confirmBtn.Node.LocalScale.X < 1)
            {
                // A pointer press needs a place, so it goes to the leave button. Had it counted,
                // the popup would not still be standing with a usable confirm button below.
                if (key == Key.Pointer)
                    Input.Tap(popup.leaveBtn.Box.ScreenBounds.Center);
                PushKey(key);
            }
            RunFor(0.5f);
            Assert.True(popup.Node.IsActive && popup.confirmBtn.IsUsable);
            Tap("Try again");
            PlayUntil(() => Clock.Scale == 1 && !TitleScreenController.Instance.cloudPanel.active);
            StartNight();
        }
    }

    /// <summary>In a wide window the damage report lies beside the panel, and a victory's way on waits for the server.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EnterGoesOnFromTheEndAndOpensNoReport(bool isWon)
    {
        Viewport.Pixels = new(1920, 1080);
        StartEmptyStage(waves: 1);
        // Delays only the end report. The presses below therefore begin while a victory is still
        // unrecorded.
        Http.Lag = call => call.Url.EndsWith(EndReport) ? 4 : 0;
        StartNight();
        if (isWon)
            Level.EndCurrentWave();
        else
            Level.mainBuilding.health.AutoKill();
        PlayUntil(() => Scene.Find<ResultPopup>() is not null);
        // Stops once the battle has left its end state, or after 20 presses. At 0.4 seconds each
        // they cover at least 8 seconds, which outlasts the lag of 4 and leaves a victory's button
        // time to unlock.
        for (var press = 0; Battle.CurrentState is EndState && press < 20; press++)
        {
            PushKey(Key.Enter);
            RunFor(0.4f);
            Assert.False(UIUtils.SharedInstance.isPopupActive<TotalDamagePopup>());
        }
        // A victory goes on to the world map, a defeat back into the battle. If 20 presses were
        // not enough, this is what fails.
        Assert.True(isWon ? Lobby.worldMapPanel.active : Battle.CurrentState is CombatState);
    }

    [Fact]
    public void AVictoryShowsTheGemsOfBothChestsOnOneTile()
    {
        StartEmptyStage(waves: 1);
        WinNight();
        AwaitEndScreen();
        RunFor(2);
        // Joins the lines of both chest tables, since a first victory pays both. The label must
        // carry their sum: lines of 10 and 20 gems would have to read x30, not x10 beside x20.
        var gems = Server.Tables.Economy.VictoryChest.Concat(Server.Tables.Economy.FirstVictoryChest);
        var amounts = Scene.Find<VictoryPopup>()!.Node.GetAllInChildren<Label>().Select(label => label.Text);
        Assert.Contains($"x{gems.Where(line => line.type == ResourceType.Gem).Sum(line => line.value)}", amounts);
    }

    [Fact]
    public void WoodCountsAsPickedUpOnlyWhereThereIsAMorningToUseIt()
    {
        StartEmptyStage(waves: 1);
        // Picked up wood appears as a Silver line among the drops. After a defeat the wave is
        // tried again, so its 12 wood has a morning to be spent in. The victory below ends the
        // only wave, so its list must hold gold alone.
        Assert.Contains(ResourceType.Silver, PickedUp(LoseNight));
        Tap("Try again");
        // The next call of PickedUp starts a night, which needs the town open and the day back.
        PlayUntil(() => IsTownOpen && !Level.nightMode);
        Assert.Equal(
            [ResourceType.Gold],
            PickedUp(() =>
            {
                WinNight();
                AwaitEndScreen();
            })
        );

        // Adds the same pickups to a fresh night, ends it in the given way and reads the popup
        // that follows, so end must not return before a ResultPopup exists. The returned query is
        // lazy; the assertions enumerate it at once, before the next tap can change the row.
        IEnumerable<ResourceType> PickedUp(Action end)
        {
            StartNight();
            BattlePickups.Add(ItemIds.Wood, 12);
            BattlePickups.Add(ItemIds.Gold, 30);
            end();
            return Scene.Find<ResultPopup>()!._itemsDrop.Lines.Select(line => line.type);
        }
    }

    [Fact]
    public void EachFallAndTheDawnAfterThemListWhatTheirOwnNightHasBrought()
    {
        StartEmptyStage(waves: 2);
        // The amounts show up both kinds of leftover. A row that kept its last content would show
        // 15 at the second fall, and one that added up would show 22 at the third instead of 7.
        foreach (var gold in (int[])[15, 0, 7])
        {
            StartNight();
            BattlePickups.Add(ItemIds.Gold, gold);
            LoseNight();
            Assert.Equal(gold, GoldIn(Scene.Find<DefeatPopup>()!._itemsDrop));
            Tap("Try again");
            PlayUntil(() => IsTownOpen && !Level.nightMode);
        }
        StartNight();
        BattlePickups.Add(ItemIds.Gold, 4);
        // Ends the wave directly and waits for the dawn's popup, whose drops must be this night's
        // 4 and not 26, the total of all four nights.
        Level.EndCurrentWave();
        RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);
        Assert.Equal(4, GoldIn(UIUtils.SharedInstance.GetPopup<WinWavePopup>().enemyDrops));

        // Counts a hidden row as 0 whatever its lines hold, so the fall without gold passes
        // whether the row is hidden or merely sums to nothing.
        static int GoldIn(RewardRow row) =>
            row.Node.IsActive ? row.Lines.Where(line => line.type == ResourceType.Gold).Sum(line => line.value) : 0;
    }

    [Fact]
    public void ADefeatCountsAndPaysThoughTheGameIsClosedBeforeItsScreen()
    {
        StartEmptyStage(waves: 2);
        WinNight();
        // Taken after the won night, so that whatever the night paid cannot pass for the defeat's
        // pay.
        var before = ServerGold;
        StartNight();
        Level.mainBuilding.health.AutoKill();
        // One second is too short for the defeat screen to appear, which the next line confirms.
        // Payment, loss count and save must therefore already be done without any popup.
        RunFor(1);
        Assert.Null(Scene.Find<DefeatPopup>());
        Assert.True(ServerGold > before);
        Assert.Equal((1, 1), (Server.ReadPlayer().Campaign.RecordOf(SecondStage).Losses, TownModManager.countLose));
        Assert.True(SaveSystem.data.battleSaveData.shares["night_lost"].ToObject<bool>());
    }

    [Fact]
    public void ADefeatSendsHimToTheTraderOnceALessonHasLedHimThereAndToWhatElseHelps()
    {
        // Must precede the start of the stage, because it shapes the player that the server
        // creates for it.
        Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_EVOLVE] = GameFeatureStatus.UNLOCK_SHOWED
        );
        StartEmptyStage(waves: 2);
        // The counter is static, so its value is kept and put back. At 9 the first defeat gives
        // the plain advice to try again; with the old value restored before the retry, the second
        // defeat names the trader.
        var lessons = PlayerDataPrefabs.NumberTutBattle;
        PlayerDataPrefabs.NumberTutBattle = 9;
        LoseNight();
        Assert.True(Shows("Try this wave again!"));
        PlayerDataPrefabs.NumberTutBattle = lessons;
        Tap("Try again");
        TakeMorningGifts();
        LoseNight();
        Assert.True(Shows("Take what the trader has for free, level up buildings"));
        Tap("Try again");
        // The advice promised something free, so the morning after it must really have a gift to
        // take.
        PlayUntil(() => !Level.nightMode);
        Assert.NotNull(TownModManager.Instance.Gift);
    }

    [Fact]
    public void ADefeatOfFiveToFifteenMinutesAsksForTheOfferThatItHasEarned()
    {
        Server.EditNewPlayers(player => player.Deeds[Deed.Purchase] = 1);
        StartEmptyStage(waves: 2);
        StartNight();
        // 400 seconds are 6 minutes and 40 seconds, which lies within five to fifteen minutes. The
        // count of 0 below rules out that the request had been sent before the defeat.
        GameTimer.SharedInstance.timer = 400;
        Assert.Equal(0, RequestsTo("combat_care"));
        LoseNight();
        Assert.Equal(1, RequestsTo("combat_care"));
    }

    [Fact]
    public void LeavingADefeatKeepsTheTown()
    {
        StartEmptyStage(waves: 3);
        WinNight();
        LoseNight();
        Tap("leaveBtn");
        AwaitFirstDay();
        // One won night had brought the town to wave 2. A return to wave 1 would mean that leaving
        // had thrown the town away.
        Assert.Equal(2, Level.currentWave);
    }

    /// <summary>
    /// With false the report fails before the server has recorded it. With true the server has
    /// already counted the win and only the answer is lost, so the retry repeats a report that took
    /// effect. Both must end with one win and one payment.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVictoryReportThatFailsIsOfferedAgainAndPaidOnce(bool onlyTheAnswerIsLost)
    {
        StartEmptyStage(waves: 1);
        // Otherwise the features that this victory opens would add their gifts.
        Server.EditPlayer(player =>
            player.Features = Server.Tables.FeatureChapters.ToDictionary(
                gate => gate.Key,
                _ => GameFeatureStatus.UNLOCK_SHOWED
            )
        );
        var before = ServerGold;
        Server.Fail(EndReport, afterCommit: onlyTheAnswerIsLost);
        WinNight();
        AwaitEndScreen();
        var popup = Scene.Find<VictoryPopup>()!;
        Assert.False(popup.confirmBtn.Interactable);

        Tap("Retry");
        RunFor(3);
        // Takes the expected gold from the answer to the last report. The purse must equal its
        // former content plus every gold line of the three lists, so a repeated report has to name
        // the same rewards that were paid and must not pay them twice.
        var shown = WireJson
            .Read<EndGamePlayDataResponse>(Requests.Last(call => call.Url.ToString().EndsWith(EndReport)).Answer!.Text)!
            .data;
        var gold = shown
            .listItemReward.Concat(shown.listSilverReward)
            .Concat(shown.listGoldReward)
            .Where(line => line.type == ResourceType.Gold);
        Assert.Equal((1, before + gold.Sum(line => line.value)), (Wins, ServerGold));

        // A failed chest request must not use the button up either.
        Server.Fail("reward_stage_v2");
        Tap("Continue");
        RunFor(1);
        Assert.False(TitleScreenController.Instance.cloudPanel.active);
        Tap("Close");
        Tap("Continue");
        RunUntil(() => TitleScreenController.Instance.cloudPanel.active);
        RunFor(3);
        // Arriving is not enough: at least one control of the world map must be uncovered, or the
        // player would be stuck there.
        var map = TitleScreenController.Instance.worldMapPanel.Node;
        Assert.Contains(Controls, control => control.IsWithin(map) && IsUncovered(control));
    }

    [Fact]
    public void ADefeatReportThatFailsIsOfferedAgainAndLeavingReachesTheLobby()
    {
        StartEmptyStage(waves: 2);
        WinNight();
        // Taken after the won night and before the failing report, so the rise checked below comes
        // from the defeat that the retry reports.
        var before = ServerGold;
        Server.Fail(EndReport);
        LoseNight();
        Tap("Retry");
        RunFor(1);
        Assert.True(ServerGold > before);
        Assert.Equal(ServerGold, GameDataManager.LoginData.gold);

        // Kept in a local because the battle is replaced on the way out. Its destruction shows
        // that the old town is gone before the first day is awaited.
        var lost = Battle;
        Tap("leaveBtn");
        RunUntil(() => lost.IsDestroyed);
        AwaitFirstDay();
        PlayUntil(() => Clock.Scale == 1);
    }

    [Fact]
    public void ATrialVictoryCanBeConfirmedOnceItIsRecorded()
    {
        StartEmptyStage(waves: 1);
        // Set only after an ordinary stage has started, so the ending alone runs as a trial.
        GameDataManager.Instance.playMode = PlayMode.Trials;
        GameDataManager.Instance.trialsRequestData = new(SecondStage, status: 0, difficultyLevel: 1);
        // Answers the trial's report with a success that carries empty data. Null leaves other
        // requests to take their usual way.
        Http.Intercept = call =>
            call.Url.ToString().EndsWith("end_trials")
                ? new HttpAnswer(200, """{"errorCode":0,"data":{}}"""u8.ToArray())
                : null;
        WinNight();
        AwaitEndScreen();
        Tap("Continue");
        Assert.IsType<TransitionToTitleState>(Battle.CurrentState);
    }

    [Fact]
    public void WinningTheLastStageDropsItsSaveAndTheLastDefeatsOfferAndKeepsTheChallengeTickets()
    {
        var last = Server.Tables.Stages[^1].stageID;
        StartEmptyStage(waves: 1, last);
        GameDataManager.LoginData.purchaseCount = 1;
        Prefs.Player.SetInt(ValuePackControl.TIME_END_STAGE, 400);
        // Proves that the offer is open before the victory. Without this check the False at the
        // end could pass merely because some condition was missing from the start.
        Assert.True(ValuePackControl.CanShowCombatCarePack);
        GameDataManager.dailyChallengeData = WireJson.Blank<DailyChallengeData>(it => it.ticket = 2);
        var session = HalvoTracking.Instance.game_session_id;
        WinNight();
        AwaitEndScreen();
        Assert.Equal(
            (last, 0, 2),
            (SelectedMap.Stage.stageID, SaveSystem.data.stageID, GameDataManager.dailyChallengeData.ticket)
        );
        Assert.NotEqual(session, HalvoTracking.Instance.game_session_id);
        // Set once more so that a lack of purchases cannot be what closes the offer. Only the
        // victory's clearing of the last defeat is left to explain it.
        GameDataManager.LoginData.purchaseCount = 1;
        Assert.False(ValuePackControl.CanShowCombatCarePack);
    }

    /// <summary>
    /// Wave 1 beats a best of 0 but is the first, so it is no record. Wave 2 beats a best of 1 and
    /// is one. Wave 2 against a best of 2 only equals it and is none.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(2, 1, true)]
    [InlineData(2, 2, false)]
    public void OnlyAWaveBeyondTheFirstAndTheBestIsANewRecord(int wave, int best, bool isRecord)
    {
        // The long delays keep the mobs of waves 1 and 2 away, so the hero falls only when the
        // test says so.
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2, delay: 9999), Row(3));
        StartNight();
        if (wave == 2)
        {
            SkipToDawn();
            StartNight();
        }
        RunFor(3);
        GameDataManager.LoginData.dataStage.timeSurvived = best;
        LoseNight();
        Assert.Equal(isRecord, Shows("New record"));

        Tap("Try again");
        PlayUntil(() => Clock.Scale == 1 && !TitleScreenController.Instance.cloudPanel.active);
        // Falls in the same wave again. Even where the first fall set a record of 2, this one only
        // equals it, so no record may be shown.
        LoseNight();
        Assert.False(Shows("New record"));
    }

    [Fact]
    public void OnceTheCampaignIsWonItsLastChapterIsClearedToo()
    {
        StartEmptyStage(waves: 2, Server.Tables.Stages[^1].stageID);
        // Marks the campaign as won on the client. The defeat then happens in wave 1 of the last
        // stage, where nothing of this run could account for the word.
        GameDataManager.LoginData.dataStage.endStage = true;
        LoseNight();
        Assert.True(Shows("Cleared"));
    }

    [Fact]
    public void TheDamageReportClosesAndQuittingAChapterReplaysTheWave()
    {
        StartQuietNight();
        PauseAnd("archivementBtn");
        Tap("Close");
        // The report was opened over the pause menu, so closing it leaves that menu's home button
        // within reach.
        Tap("homeBtn");
        RunFor(0.5f);
        Tap("_confirmButton");
        AwaitFirstDay();
        Assert.Equal((1, false, 1, false), (Level.currentWave, Level.nightMode, Clock.Scale, Battle.pauseMenu.active));
    }

    [Fact]
    public void GemsAreSettledOnceUnderThePauseAndARefusedSpendIsRefunded()
    {
        Server.EditNewPlayers(player => player.Wallet.Earn(Currency.Gem, 100));
        StartQuietNight();
        var before = GameDataManager.LoginData.gem;
        List<string> log = [];
        // The last amount is one more than the whole purse held at the start, so it must be
        // refused whatever was charged before it.
        foreach (var gems in new[] { 30, 1, before + 1 })
            BattleGemController.Instance.AddGemToWaitingList(
                gems,
                () => log.Add("charged"),
                () => log.Add("refunded"),
                GEM_SOURCE.TRADER
            );

        // Settling has to go on while the battle stands still, since the gems are used during the
        // pause.
        PauseController.SharedInstance.Pause();
        BattleGemController.Instance.UseGemOnWinWave(() => log.Add("first"));
        RunFor(0.4f);
        // Comes 0.4 seconds after the first call. Its callback must still run, after the first
        // one's, without charging the list again: the log holds each outcome once.
        BattleGemController.Instance.UseGemOnWinWave(() => log.Add("second"));
        RunFor(2);
        Assert.Equal(["charged", "charged", "refunded", "first", "second"], log);
        Assert.Equal((2, before - 30), (RequestsTo("consume"), GameDataManager.LoginData.gem));
    }

    [Fact]
    public void ALostWaveCanBeBoughtBackWithMoreWood()
    {
        Server.EditNewPlayers(player =>
        {
            player.Wallet.Earn(Currency.Gem, 100);
            // Spends all revive tokens, so that the revival has to be paid in gems.
            player.Wallet.Spend(Currency.ReviveToken, player.Wallet[Currency.ReviveToken]);
        });
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2));
        var (gems, wood) = (GameDataManager.LoginData.gem, Hero.playerWood.totalWood);
        LoseNight();
        // Empties only the client's purse, so the offer must ask for the full price of 80. The
        // true amount is put back before the offer is opened again.
        GameDataManager.LoginData.gem = 0;
        Tap("moreWoodBtn");
        RunFor(1);
        var offer = UIUtils.SharedInstance.GetPopup<RevivalUI>();
        Press(offer.gemRevivalBtn);
        Assert.True(Shows("You need 80 more gems"));
        Press(offer.closeBtn);
        GameDataManager.LoginData.gem = gems;
        Tap("moreWoodBtn");
        // The first of the two taps below meets this refusal and the second goes through. The
        // price must be taken once, leaving gems - 80.
        Server.Fail("revive", errorCode: 409);
        for (var tries = 0; tries < 2; tries++)
        {
            RunFor(0.5f);
            Tap("gemRevivalBtn");
        }
        RunUntil(() => GameDataManager.LoginData.gem == gems - 80);
        // The save already holds the 350 extra wood while it is still night. The check after dawn
        // then shows that the wood reached the hero and was not added twice.
        Assert.Equal((true, wood + 350), (Level.nightMode, SaveSystem.data.battleSaveData.exp));
        PlayUntil(() => IsDay);
        RunFor(2);
        Assert.Equal(
            (gems - 80, wood + 350, 1, false),
            (
                GameDataManager.LoginData.gem,
                Hero.playerWood.totalWood,
                Level.currentWave,
                UIUtils.SharedInstance.isPopupActive<RevivalUI>()
            )
        );
    }

    [Fact]
    public void ThePauseMenuCountsWhatMakesTheHeroStrongerAndTellsTheShotsSpeedFromHis()
    {
        StartQuietNight();
        Hero.stats[StatType.BulletDamage].UpdateBaseValue(67);
        Hero.stats[StatType.BulletDamage].AddPassiveBonus(0.55f);
        Town.Bonus.AddPlayerATKBonus(0.5f);
        // Beyond what he can run.
        Hero.stats[StatType.MoveSpeed].AddPassiveBonus(2);
        Hero.stats[StatType.ProjectileSpeed].AddPassiveBonus(0.3f);
        // As gear does.
        Hero.stats[StatType.ProjectileSize].AddEquipmentBonus(0.15f);
        Hero.stats[StatType.ReloadRate].AddEquipmentBonus(-0.1f);
        // As a challenge does.
        Battle.indexSpeedAttack = 2;
        Tap("btn_pause");
        // The two bonuses multiply and the result is cut, not rounded: 67 × 1.55 × 1.5 = 155.775,
        // shown as 155. Adding them would give 67 × 2.05, about 137.
        Assert.Equal("155", Battle.infoMC.Atk.Text);
        var info = Battle.infoMC;
        // The cooldown joins gear and challenge: a reload rate of 0.9 divided by an attack speed
        // of 2 is 0.45, which reads as -55%. The projectile's speed shows its own +30% and nothing
        // of the hero's capped run.
        Assert.Equal(
            ("10", "+30%", "+15%", "-55%", "0%"),
            (
                info.Speed.Text,
                info.ProjectileSpeedBonus.Text,
                info.ProjectileSizeBonus.Text,
                info.SkillCooldownReduction.Text,
                info.Gold.Text
            )
        );
    }

    [Fact]
    public void AShorterListOfRewardsKeepsNothingOfTheLast()
    {
        StartQuietNight();
        var row = UIUtils.SharedInstance.GetPopup<WinWavePopup>(show: true).waveRewards;
        // Fills two tiles and then shows a shorter list worth 0. Claiming would send a flier from
        // any tile that had kept its old 50.
        row.Show([new() { type = ResourceType.Gold, value = 50 }, new() { type = ResourceType.Gem, value = 50 }]);
        row.Show([new() { type = ResourceType.Gold, value = 0 }]);
        row.Claim();
        Assert.DoesNotContain(Lobby.lastPanel.Children, node => node is { Name: "Flier", IsActive: true });
    }

    /// <summary>
    /// The leading slash keeps the two cases apart: an address ending in /play_challenge does not
    /// end in /challenge.
    /// </summary>
    [Theory]
    [InlineData("/challenge")]
    [InlineData("/play_challenge")]
    public void ANextChallengeThatFailsCanBeAskedForAgain(string path)
    {
        StartEmptyStage(waves: 1);
        WinNight();
        AwaitEndScreen();
        GameDataManager.dailyChallengeData = WireJson.Blank<DailyChallengeData>(it => it.ticket = 2);
        Http.Intercept = call =>
            call.Url.EndsWith(path)
                ? new HttpAnswer(200, """{"errorCode":7}""")
                : new HttpAnswer(200, """{"errorCode":0,"data":{"ticket":2}}""");
        // If the first failure left the popup busy, the second call would send nothing and the
        // count would stay at 1.
        for (var tries = 0; tries < 2; tries++)
        {
            Scene.Find<VictoryPopup>()!.NextStageChallenge();
            RunFor(1);
        }
        Assert.Equal(2, RequestsTo(path));
    }
}
