/*
 * Takes a chapter's battle into a mode and back by each way out: victory, defeat, quitting, and
 * closing the game. Morning writes the chapter's state down as text before the trip, and the same
 * text is expected afterwards. Enter, Win, LoseAndLeave and Quit are the steps the tests are put
 * together from, and each relies on the screen the one before has left. Other tests cover the
 * question asked before the game closes, and lessons that a trip to a mode interrupts. A game that
 * is to be reopened needs a folder that outlives it.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>However a mode's battle ends, the chapter comes back as it was left.</summary>
public sealed class ModeExitTests
{
    /// <summary>
    /// Three ends are played in one game, and a fourth closes it in the middle of a mode's night.
    /// The chapter is then won to its end, to show that it is still the server's current one and
    /// pays.
    /// </summary>
    [Theory]
    [InlineData(PlayMode.GoldMine)]
    [InlineData(PlayMode.Trials)]
    [InlineData(PlayMode.DailyChallenge)]
    [InlineData(PlayMode.MeteorFall)]
    public void WonLostQuitOrKilledTheSameMorningReturnsAndItsChapterIsPaid(PlayMode mode)
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        // Has to come before the start, so that the game plays by the shortened table.
        Shorten(game);
        game.StartWithModes();
        game.BuildPlot<BuildingTower>(level: 1);
        game.BuildPlot<BuildingDojo>(level: 1);
        game.WinNight();
        game.AwaitFreeDay();
        // From here to the snapshot the chapter gets marks that a mode could easily wipe: a picked
        // mod, a used free build and a used one-time offer.
        TownModManager.Instance.PickTownMod(TownModId.FreeBuild, 1);
        (TownModFreeBuildRune.Active, TownModFreeBuildRune.Used) = (false, true);
        PlayerDataPrefabs.OneTimePerChapter = "used";
        var morning = Morning(game);
        Assert.NotEmpty(TownModManager.Instance.pickedDict);

        foreach (var end in (Action<DrivenGame>[])[Win, LoseAndLeave, Quit])
        {
            Enter(game, mode);
            end(game);
            Assert.Equal(morning, Morning(game));
            // The mine leads back to the town, the other modes to their own screen.
            Assert.Equal(mode != PlayMode.GoldMine, Scene.Find<ModeScreen>() is not null);
        }
        // The fourth end: the game is closed three seconds into the night, and the next start must
        // open the chapter and not the mode.
        Enter(game, mode);
        game.StartNight();
        game.RunFor(3);
        using var next = game.Reopen();
        next.AwaitFreeDay();
        Assert.Equal(morning, Morning(next));
        Assert.Null(Scene.Find<ModeScreen>());

        var gems = next.Server.ReadPlayer().Wallet[Currency.Gem];
        WinEveryNight(next);
        var player = next.Server.ReadPlayer();
        Assert.Equal(StageIds.OfChapter(DrivenGame.AllModesChapter + 1), player.Campaign.Current);
        Assert.True(player.Wallet[Currency.Gem] > gems);
        // Counted over both runs, since either could have asked the server to begin the chapter
        // anew.
        Assert.Equal(0, game.RequestsTo("renew_main_stage") + next.RequestsTo("renew_main_stage"));
    }

    [Theory]
    [InlineData(PlayMode.GoldMine)]
    [InlineData(PlayMode.Trials)]
    [InlineData(PlayMode.DailyChallenge)]
    [InlineData(PlayMode.MeteorFall)]
    public void ABattleIsRecordedThoughTheGameIsClosedAsItEnds(PlayMode mode)
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        Shorten(game);
        game.StartWithModes();
        Enter(game, mode);
        // Plays up to the last wave, so that the next night decides the battle.
        while (!game.Level.IsLastWave)
        {
            game.WinNight();
            game.AwaitFreeDay();
        }
        game.StartNight();
        game.RunFor(5);
        // A meteor fall ends with the hero's death, the other modes with their last wave.
        if (mode == PlayMode.MeteorFall)
            game.Hero.playerHealth.AutoKill();
        else
        {
            game.Level.EndCurrentWave();
            // A skill roll now lies over the ending, and nobody answers it: the victory must be
            // recorded without waiting for the player.
            UIUtils.SharedInstance.ShowPopup<SkillRollUI>();
        }
        game.RunFor(0.1f);

        using var next = game.Reopen();
        var player = next.Server.ReadPlayer();
        // Trials keep a number of levels won for each chapter, the other modes a list of runs in
        // their latest session. Single also fails if the battle was recorded twice.
        Assert.True(
            mode == PlayMode.Trials
                ? player.Trials.Values.Single().Won == 1
                : player.Sessions.Latest(mode)!.Runs.Values.Single().Won
        );
    }

    /// <summary>
    /// Goes round twice, first by day and then by night. The first request to close is refused and
    /// brings up the question, a second one 0.3 seconds later is refused too, and after a full
    /// second the window may close.
    /// </summary>
    [Theory]
    [InlineData(PlayMode.GoldMine)]
    [InlineData(PlayMode.Trials)]
    [InlineData(PlayMode.DailyChallenge)]
    [InlineData(PlayMode.MeteorFall)]
    public void WhoClosesTheWindowInAModeIsAskedFirst(PlayMode mode)
    {
        using var game = new DrivenGame();
        game.StartWithModes();
        Assert.True(Loop.MayClose());
        Enter(game, mode);
        for (var night = false; ; night = true)
        {
            Assert.False(Loop.MayClose());
            game.RunFor(0.3f);
            Assert.False(Loop.MayClose());
            game.RunFor(0.7f);
            // By day the question leaves the clock running and the pause menu shut; by night it
            // pauses the battle.
            Assert.Equal((night, night ? 0 : 1), (game.Battle.pauseMenu.Node.IsActive, Clock.Scale));
            Assert.True(Loop.MayClose());
            game.Press(Scene.Find<ConfirmQuitGamePopup>()!.closeButton!);
            if (night)
                break;
            game.StartNight();
            game.RunFor(3);
        }
        // Declining the question has left the battle paused, and a stopped clock would never bring
        // the end state.
        game.Press(game.Battle.pauseResumeButton);
        game.Level.mainBuilding.health.AutoKill();
        game.RunUntil(() => game.Battle.CurrentState is EndState);
        Assert.True(Loop.MayClose());
    }

    [Fact]
    public void WhoSaysYesToTheWindowsQuestionLeavesTheGameAndNotOnlyTheMode()
    {
        using var game = new DrivenGame();
        game.StartWithModes();
        Enter(game, PlayMode.GoldMine);
        Assert.False(Loop.MayClose());
        game.RunFor(1);
        game.Tap("Quit game");
        // Still in the mine: the answer ends the program and does not take the mode's own way
        // home.
        Assert.Equal((true, PlayMode.GoldMine), (Loop.QuitRequested, GameDataManager.Instance.playMode));
    }

    /// <summary>
    /// The question is declined once and accepted once. Declining must lead back to the settings it
    /// was opened from, with the clock still stopped.
    /// </summary>
    [Theory]
    [InlineData(PlayMode.Normal)]
    [InlineData(PlayMode.GoldMine)]
    public void WhoQuitsTheGameFromABattlesPauseIsAskedOnceAndLeaves(PlayMode mode)
    {
        using var game = new DrivenGame();
        game.StartWithModes();
        if (mode != PlayMode.Normal)
            Enter(game, mode);
        game.StartNight();
        game.Press(game.Battle.topUI.btn_pause);
        game.Press(game.Battle.pausePopup.settingsBtn);
        PressQuit();
        Assert.Equal((false, 0), (Loop.QuitRequested, Clock.Scale));
        game.Press(Scene.Find<ConfirmQuitGamePopup>()!.closeButton!);
        Assert.True(Scene.Find<SettingPopup>()!.active);
        PressQuit();
        game.Press(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
        Assert.Equal((true, mode), (Loop.QuitRequested, GameDataManager.Instance.playMode));

        void PressQuit() => game.Press(Scene.Find<SettingPopup>()!.quit);
    }

    [Fact]
    public void WhoQuitsTheGameAsTheLastEnemyHasFallenIsNotAskedAndHasWonTheNight()
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartWithModes();
        game.StartNight();
        // The wave is over but its morning has not come. Quitting in this gap asks nothing, and
        // the next start stands at wave 2.
        game.Level.EndCurrentWave();
        game.Tap("btn_pause");
        game.RunFor(0.5f);
        game.Press(game.Battle.pausePopup.settingsBtn);
        game.Press(Scene.Find<SettingPopup>()!.quit);
        Assert.True(Loop.QuitRequested);
        using var next = game.Reopen();
        next.AwaitFirstDay();
        Assert.Equal(2, next.Level.currentWave);
    }

    [Fact]
    public void AMineThatFallsPaysItsHaulThoughTheGameIsClosedBeforeItsScreen()
    {
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartWithModes();
        Enter(game, PlayMode.GoldMine);
        game.StartNight();
        game.Hero.playerGold.GainGold(30);
        game.Level.mainBuilding.health.AutoKill();
        // Just a few frames pass between the fall and the closing, too few for the result screen,
        // and the 30 gold must still be paid.
        game.RunFrames();
        using var next = game.Reopen();
        Assert.Equal(30, next.Server.ReadPlayer().MineFindsPaid.Of(MineFind.Gold));
    }

    [Fact]
    public void WhoHasGivenUpAChallengeCannotFightOnUntilTheServerAnswers()
    {
        using var game = new DrivenGame();
        game.StartWithModes(7);
        Enter(game, PlayMode.DailyChallenge);
        game.StartNight();
        // Only the surrender is slow. The checks come 3 seconds after it was confirmed, well
        // within the 5 its answer takes.
        Http.Lag = call => call.Url.Contains("end_challenge") ? 5 : 0;
        game.Press(game.Battle.topUI.btn_pause);
        game.Press(Scene.Find<PausePopup>()!.homeBtn);
        game.Press(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
        game.RunFor(2);
        // Escape would normally resume a paused battle; here the clock must stay stopped and the
        // button out of reach.
        game.Hold(Key.Escape, 0);
        game.RunFor(1);
        Assert.Equal((0, false), (Clock.Scale, Bot.CanTap(game.Battle.pauseResumeButton)));
        game.RunUntil(() => GameDataManager.IsCampaign);
        game.AwaitFreeDay();
    }

    [Fact]
    public void AMorningsLessonWaitsUntilTheTownIsInView()
    {
        using var game = new DrivenGame();
        game.StartWithModes(7);
        Enter(game, PlayMode.DailyChallenge);
        // Makes a lesson due for the morning that Quit brings back. The mode's screen still hides
        // the town then, so the lesson has to hold off until the home tab is chosen.
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_7_BUILD_RC;
        Quit(game);
        game.RunFor(3);
        Assert.False(game.Battle.npcTutorialPanel.Node.IsActive);

        game.Press(Scene.Find<ModeScreen>()!.closeButton!);
        game.SelectTab(BottomTabGroup.Home);
        game.RunUntil(() => game.Battle.npcTutorialPanel.Node.IsActive);
    }

    [Fact]
    public void WhoLeavesALessonForAModeIsOnlyShownItsPlotWhenHeIsBack()
    {
        using var game = new DrivenGame();
        game.SkipToChapter(7);
        game.Start();
        var bot = new Bot(game) { IsBare = true };
        // Without its day work the bot leaves the plot alone, so the arrow is still pointing when
        // the hero goes off to the mode.
        bot.Habits.RemoveAll(habit => habit is DayWork);
        bot.PlayUntil(() => IsPointing() && Clock.Scale > 0);
        // Two trips, since the second return must be as quiet as the first: the arrow is back, but
        // the panel, the camera ride and the start button are not.
        for (var trip = 0; trip < 2; trip++)
        {
            Enter(game, PlayMode.DailyChallenge);
            Quit(game);
            game.Press(Scene.Find<ModeScreen>()!.closeButton!);
            game.SelectTab(BottomTabGroup.Home);
            game.RunUntil(IsPointing, 2);
            game.RunFor(2);
            Assert.False(game.Battle.npcTutorialPanel.Node.IsActive || CameraMap.instance.cameraFollowMC);
            Assert.False(game.Battle.startWaveButton.Node.IsActive);
        }
        // A bot with all its habits finishes the lesson, and the one plot built on must be the one
        // the lesson was about.
        new Bot(game).PlayUntil(() => Bot.CanTap(game.Battle.startWaveButton));
        Assert.Equal(
            BUILDING_TYPE.RESEARCH_CENTER,
            game.Level.listBuilding.Single(plot => plot.current_buildding_level > 0).buildingType
        );

        static bool IsPointing() => LevelManager.Current is { arrowTut.IsActive: true };
    }

    /// <summary>
    /// Leaves the table's first stage two rows of enemies, so that winning every night stays short.
    /// </summary>
    private static void Shorten(DrivenGame game)
    {
        var table = WireJson.Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!;
        table.listStages[0].listDataSpawn = [DrivenGame.Row(1), DrivenGame.Row(2)];
        game.Server.SetTable("leveldata_townmod", WireJson.Write(table));
    }

    /// <summary>
    /// Gathers what a mode must not change, from the game and from the server's campaign. It is
    /// written out as text at once, so later changes cannot reach an earlier snapshot, and a failed
    /// comparison shows which value differs. State that is to survive a trip to a mode has to be
    /// added here to be checked.
    /// </summary>
    private static string Morning(DrivenGame game)
    {
        var campaign = game.Server.ReadPlayer().Campaign;
        return WireJson.Write(
            new
            {
                GameDataManager.Instance.playMode,
                game.Level.currentStageID,
                game.Level.currentWave,
                game.Level.nightMode,
                game.Hero.playerWood.totalWood,
                game.Hero.playerHealth.maxHP,
                town = game.Level.listBuilding.Select(plot => plot.current_buildding_level),
                mods = TownModManager.Instance.pickedDict.Keys.Select(mod => mod.id),
                HalvoTracking.Instance.game_session_id,
                TownModFreeBuildRune.Used,
                unseen = TownModManager.TraderBadge!.ActiveSelf,
                PlayerDataPrefabs.OneTimePerChapter,
                tabs = game.Lobby.bottomTabGroup.Node.IsActive,
                campaign.Records,
                campaign.Selected,
            }
        );
    }

    /// <summary>
    /// Opens a mode from wherever the last one ended, and checks that it begins at wave 1 in an
    /// empty town without the tabs.
    /// </summary>
    private static void Enter(DrivenGame game, PlayMode mode)
    {
        // Gives back the day's plays, as a test enters the same mode several times in one day.
        game.Server.EditPlayer(player => player.Daily = new());
        if (Scene.Find<ModeScreen>() is { } landing)
            game.Press(landing.closeButton!);
        // The mine leads back to the town, where an offer may have its turn.
        game.RunFor(1);
        // Searched again after each closing, because another offer may take the place of the last.
        while (Scene.FindAll<OfferPopup>().Find(popup => popup.active) is { } offer)
            game.Press(offer.closeButton!);
        game.EnterMode(mode);
        Assert.Equal((mode, 1), (GameDataManager.Instance.playMode, game.Level.currentWave));
        Assert.False(game.Lobby.bottomTabGroup.Node.IsActive || game.Lobby.mainGameUI.stageBtn.Node.IsActive);
        Assert.Empty(game.Level.listBuilding.FindAll(plot => plot.current_buildding_level > 0));
        // A mark that must stay behind: the chapter's own value is part of the snapshot.
        PlayerDataPrefabs.OneTimePerChapter = "used in the mode";
    }

    /// <summary>
    /// Ends when the last victory has carried the current wave past the total, so it can also take
    /// over a battle that is partly won.
    /// </summary>
    private static void WinEveryNight(DrivenGame game)
    {
        while (game.Level.currentWave <= game.Level.totalWave)
        {
            game.AwaitFreeDay();
            game.WinNight();
        }
        game.AwaitEndScreen();
    }

    /// <summary>
    /// Expects a victory screen with no way to leave besides confirming, and follows it out of the
    /// mode.
    /// </summary>
    private static void Win(DrivenGame game)
    {
        if (GameDataManager.IsMeteorFall)
            Fall(game);
        else
            WinEveryNight(game);
        var victory = Scene.Find<VictoryPopup>()!;
        Assert.False(victory.leaveBtn.Node.IsActive);
        game.PressAndReload(victory.confirmBtn);
    }

    private static void Fall(DrivenGame game)
    {
        game.StartNight();
        game.RunFor(5);
        game.Hero.playerHealth.AutoKill();
        game.AwaitEndScreen();
    }

    private static void LoseAndLeave(DrivenGame game)
    {
        // A meteor fall has but one end, which is no defeat.
        if (GameDataManager.IsMeteorFall)
        {
            Win(game);
            return;
        }
        game.LoseNight();
        game.PressAndReload(Scene.Find<DefeatPopup>()!.leaveBtn);
    }

    /// <summary>
    /// Gives the mode up through the pause menu, which returns to the chapter and leaves the
    /// program running.
    /// </summary>
    private static void Quit(DrivenGame game)
    {
        game.Press(game.Battle.topUI.btn_pause);
        game.Press(Scene.Find<PausePopup>()!.homeBtn);
        game.PressAndReload(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
    }
}
