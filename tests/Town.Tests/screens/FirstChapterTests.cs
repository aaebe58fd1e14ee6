/*
 * Plays the first chapter with a bot and interrupts it by closing, reloading, retreating or
 * losing, to show that lessons neither block progress nor repeat or hand out wood twice. Play
 * starts a game on the shared save folder, lets the bot act until a condition holds, saves and
 * closes; calling it again continues from what was saved. PlayerDataPrefabs.NumberTutBattle is the
 * lesson counter by which most tests find their place. Tests that need no second start create a
 * DrivenGame directly, then boot it and await the first day before acting.
 */
namespace Duskmere.Game.Tests;

/// <summary>However the first lessons are taken, and whenever the game is closed during them, it can be played on.</summary>
public sealed class FirstChapterTests : IDisposable
{
    /// <summary>
    /// Shared by the games of one test, which is how a later start finds the earlier progress.
    /// xUnit makes a new instance of the class for each test, so tests do not see one another's
    /// saves.
    /// </summary>
    private readonly TemporaryFolder saves = new();

    public void Dispose() => saves.Dispose();

    [Fact]
    public void ClosedAtEveryStepInTurnTheChapterIsStillWon()
    {
        // Each round reopens the save, plays until the counter has reached the step, and closes
        // again. The comparison is >= because the counter can pass over numbers.
        for (int step = 1; step <= (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_END; step++)
        {
            Play(_ => PlayerDataPrefabs.NumberTutBattle >= step);
        }
        Play(bot => bot.ChapterWon == 1);
    }

    [Fact]
    public void TheFirstLessonShowsWhatIsInHandAndIsLearntByWalking()
    {
        using var game = new DrivenGame();
        // Whose last letter the system does not tell.
        Input.Keycap = static key =>
            key switch
            {
                Key.W => 'Z',
                Key.A => 'Q',
                Key.S => 'S',
                _ => null,
            };
        game.Boot();
        game.AwaitFirstDay();
        var lesson = GameController.instance.moveTutorialPanel;
        game.RunUntil(() => lesson.active);
        game.RunFor(1);
        Assert.True(lesson.keys.IsActive && !lesson.stick.IsActive);
        Assert.Equal("ZQSD", string.Concat(lesson.letters.Select(key => key.Text)));
        Assert.StartsWith("ZQSD ", lesson.device.Text);
        // One button on a gamepad is enough to replace the picture of the keys with that of the
        // stick.
        game.PushKey(Key.PadNorth);
        Assert.True(lesson.stick.IsActive && !lesson.keys.IsActive);
        var start = Battlefield.Hero.Position;
        game.Hold(Key.W, 1);
        Assert.True(Battlefield.Hero.Position.Y > start.Y + 1);
    }

    /// <summary>
    /// The first run stops after heardBefore lines and the second counts what follows. With (5, 1,
    /// 2) the game is closed after one line and two more are heard. Where nothing may follow, as in
    /// (1, 3, 0), the first run also waits for the day to open, so that the talk has really come to
    /// its end.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 0)]
    [InlineData(5, 1, 2)]
    [InlineData(10, 4, 5)]
    public void WhatWasHeardToItsEndIsNotRepeatedAndWhatWasNotComesAgain(int chapter, int heardBefore, int heardAfter)
    {
        Assert.Equal(
            heardBefore,
            Play((bot, heard) => heard == heardBefore && (heardAfter > 0 || IsDayOpen()), chapter)
        );
        Assert.Equal(heardAfter, Play((_, _) => IsDayOpen()));

        // The day is open when the night can be started, time runs and the hero may walk; any one
        // of these alone can hold during a lesson.
        static bool IsDayOpen() =>
            Bot.CanTap(GameController.instance.startWaveButton) && Clock.Scale > 0 && Battlefield.Hero.allowMove;
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(7)]
    [InlineData(12)]
    [InlineData(22)]
    public void WithTheBattleSaveLostTheMainBaseCanStillBeBuiltAndTheNightStarted(int step)
    {
        using var game = new DrivenGame();
        // The lesson counter is set without any battle having been played, which gives a player
        // who is far on in the lessons but whose town is empty.
        PlayerDataPrefabs.NumberTutBattle = step;
        game.Boot();
        game.AwaitFirstDay();
        new Bot(game).PlayUntil(() => game.IsNight);
        Assert.Equal(1, game.Level.mainBuilding.current_buildding_level);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void QuittingToTheFirstMorningSkipsNoLessonAndBringsNoSecondPile(int step)
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        var bot = new Bot(game);
        // Measured before a log is touched, so the sum after the retry shows whether a second pile
        // was laid.
        var wood = WoodInHandAndOnTheGround();
        bot.PlayUntil(() => Clock.Scale > 0 && PlayerDataPrefabs.NumberTutBattle == step);

        game.Level.RetryWave();
        Assert.Equal(wood, WoodInHandAndOnTheGround());
        game.RunFor(0.2f);
        bot.PlayUntil(() => game.IsNight);
        Assert.Equal(4, PlayerDataPrefabs.NumberTutBattle);
    }

    /// <summary>
    /// The condition is true at its first check, so each start closes almost at once. The sum stays
    /// at 150 over three starts; a pile laid anew would raise it.
    /// </summary>
    [Fact]
    public void ClosingTheGameBesideTheFirstPileBringsNoMoreWood()
    {
        var wood = new List<float>();
        for (int start = 0; start < 3; start++)
            Play(_ =>
            {
                wood.Add(WoodInHandAndOnTheGround());
                return true;
            });
        Assert.Equal([150, 150, 150], wood);
    }

    [Fact]
    public void WalkingOnDoesNotCloseTheTradersLesson()
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        var stall = game.Level.mainBuilding.tradingGroup.traderZone;
        new Bot(game).PlayUntil(() => game.Level.currentWave == 5 && stall.Node.IsActive && game.Hero.allowMove);
        // Four units below the stall, so that six seconds of walking upwards lead into it and on
        // against it while the panel is open.
        game.Hero.Position = stall.Position - new Vector2(0, 4);
        game.Hold(Key.W, 6);
        Assert.True(UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>());

        var farewell = game.Battle.npcTutorialPanel;
        new Bot(game).PlayUntil(() => farewell.active);
        game.RunFor(0.5f);
        Assert.Equal(
            (true, false, false),
            (stall.Node.IsActive, game.Battle.battleTutorial.arrowTut.IsActive, game.Battle.WaveNotiUI.IsSeen)
        );

        // The stall is put up again round the hero, who has just left it.
        new Bot(game).PlayUntil(() => GameController.instance.startWaveButton.Node.IsActive);
        game.RunFor(1);
        Assert.False(UIUtils.SharedInstance.isPopupActive<TownModTraderPanel>());

        new Bot(game).PlayUntil(() => game.IsNight);
        Assert.True(game.Hero.allowMove);
    }

    [Fact]
    public void TheDragThatClosesTheMovementLessonAlreadyMovesTheHero()
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        var start = game.Hero.Position;
        // Time stands still during the movement lesson, so the drag has to start the clock as well
        // as move the hero.
        Assert.Equal(0, Clock.Scale);

        game.Drag(Vector2.Zero, new Vector2(-300, 0), 0.5f);
        Assert.True(game.Hero.Position.X < start.X - 1);
        game.RunFor(1);
        Assert.True(game.Shows("Collect wood!"));
    }

    [Fact]
    public void WhoHasWalkedIsNotTaughtItAgainAsTheDayIsLoadedInAnotherLanguage()
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        game.Drag(Vector2.Zero, new Vector2(-300, 0), 0.5f);
        game.RunFor(1);
        var town = game.Battle;
        ControlMoveScene.LoadMorning();
        // The old town must be gone before the first day is awaited, or the wait could be
        // satisfied by the town that is just being left.
        game.RunUntil(() => town.IsDestroyed);
        game.AwaitFirstDay();
        Assert.Equal((1f, true), (Clock.Scale, game.Shows("Collect wood!")));
        Assert.True(game.Battle.battleTutorial.arrowTut.IsActive);
    }

    [Fact]
    public void TheFirstArrowAtTheStartButtonLeavesTheBannerFree()
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        new Bot(game).PlayUntil(() => game.Battle.arrowTut.IsActive);
        for (var frame = 0; frame < 60; frame++)
        {
            game.RunFrames();
            Assert.False(game.Battle.WaveNotiUI.LiesOver(game.Battle.arrowTut.Box().ScreenBounds));
        }
        // Without this the loop above would also pass with no banner on the screen.
        Assert.True(game.Battle.WaveNotiUI.IsSeen);
    }

    [Fact]
    public void LosingEachNightOnceTheChapterIsStillWon()
    {
        using var game = new DrivenGame();
        game.Boot();
        game.AwaitFirstDay();
        var bot = new Bot(game);
        for (int wave = 1; wave <= game.Level.totalWave; wave++)
        {
            bot.PlayUntil(() => game.Level.currentWave == wave && game.Level.nightMode);
            // Kills the main base once in each wave. The final count equals the number of waves,
            // so no night was lost a second time.
            game.Level.mainBuilding.health.AutoKill();
            bot.PlayUntil(() => game.IsDay);
        }
        bot.PlayUntil(() => bot.ChapterWon == 1);
        Assert.Equal(game.Level.totalWave, bot.Defeats);
    }

    [Fact]
    public void WhoPicksUpOnlyWhatTheFirstLessonAsksForCanStillBuildHisTower()
    {
        // The tenth log of this pile can be had without the others.
        using var game = new DrivenGame(seed: 7);
        game.Boot();
        game.AwaitFirstDay();
        var bot = new Bot(game) { IdlesFrom = 1 };
        bot.PlayUntil(() => Logs().Exists(log => log.picking));
        bot.Legs.Go(Vector2.UnitY);
        // Logs already on their way to the hero count as 10 each, added to the wood in hand, and
        // he stops as soon as that makes 100. Of the pile's 150 wood, 50 therefore remains lying,
        // and the check on the second day expects exactly that.
        game.RunUntil(() => 10 * Logs().Count(log => log.picking) + game.Hero.playerWood.totalWood >= 100);
        bot.Legs.Stop();
        game.RunFor(1);
        bot.PlayUntil(() => game.IsDay && game.Level.currentWave == 2);
        Assert.Equal(50, Logs().Sum(log => log.amount));
        bot.PlayUntil(() => game.IsNight);
        Assert.Contains(game.Level.listBuilding, building => building is BuildingTower { current_buildding_level: 1 });

        static List<WoodPickup> Logs() => Scene.FindAll<WoodPickup>();
    }

    /// <summary>What he has bought after a defeat can be spent, whichever way he comes back to the morning.</summary>
    [Fact]
    public void ALostNightLeavesThePlotsOpenOnceTheLessonIsOver()
    {
        // Not a using declaration, because one of the ways back replaces the variable with the
        // reopened game; the finally block disposes whichever game is current.
        var game = new DrivenGame(dataFolder: saves.Location);
        try
        {
            game.Boot();
            game.AwaitFirstDay();
            new Bot(game) { IdlesFrom = 1 }.PlayUntil(() => game.IsNight && game.Level.currentWave == 2);
            Assert.DoesNotContain(game.Level.listBuilding, CanBeBuilt);
            // Four ways back to the morning: staying, loading the morning again, retreating from a
            // new night, and closing the game. Each follows its own defeat.
            foreach (var comeBack in (Action[])[() => { }, Reload, Retreat, () => game = game.Reopen()])
            {
                LoseAndBuyWood();
                comeBack();
                game.AwaitFreeDay();
                Assert.Contains(game.Level.listBuilding, CanBeBuilt);
            }

            // The next day's lesson closes no plot that was open. He upgrades the main base before he would be asked to.
            var bot = new Bot(game) { IdlesFrom = 1 };
            bot.PlayUntil(() => game.IsNight);
            bot.PlayUntil(() => game.Level.currentWave == 3 && Bot.CanTap(game.Battle.startWaveButton));
            Assert.Contains(game.Level.listBuilding, CanBeBuilt);
            bot = new Bot(game);
            bot.PlayUntil(() => game.Level.mainBuilding.current_buildding_level > 1);
            bot.PlayUntil(() => game.IsNight && game.Level.currentWave == 4);
            // Shows that the main base was upgraded before the counter reached the lesson that
            // asks for it.
            Assert.True(PlayerDataPrefabs.NumberTutBattle < (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE);
        }
        finally
        {
            game.Dispose();
        }

        // A plot is open if it is unbuilt, its zone is visible and the lesson has not locked it.
        static bool CanBeBuilt(BuildingBase plot) =>
            plot is { current_buildding_level: 0, upgradeZone: { Node.IsActive: true, isLockedbyTutorial: false } };

        void LoseAndBuyWood()
        {
            // Read before the night is lost, since the tokens decide which buttons the defeat
            // offers.
            var tokens = GameDataManager.LoginData.reviveToken;
            game.LoseNight();
            if (tokens > 0)
            {
                game.Tap("moreWoodBtn");
                game.RunFor(1);
                game.Tap("coinRevivalBtn");
            }
            else
                game.Tap("Try again");
            game.PlayUntil(() => game.IsDay && DrivenGame.IsTownOpen);
        }

        void Reload()
        {
            var left = game.Battle;
            ControlMoveScene.LoadMorning();
            game.RunUntil(() => left.IsDestroyed);
        }

        void Retreat()
        {
            game.StartNight();
            game.RunFor(1);
            game.Retreat();
        }
    }

    /// <summary>
    /// Counts both places together, so picking up a log does not change the sum.
    /// </summary>
    private static float WoodInHandAndOnTheGround() =>
        GameController.instance.playerWood.totalWood + Scene.FindAll<WoodPickup>().Sum(log => log.amount);

    private void Play(Func<Bot, bool> until) => Play((bot, _) => until(bot));

    /// <param name="until">Is given the number of lines that the townsfolk have said.</param>
    /// <param name="from">The chapter in which a new player begins.</param>
    private int Play(Func<Bot, int, bool> until, int from = 1)
    {
        using var game = new DrivenGame(dataFolder: saves.Location);
        if (from > 1)
            game.SkipToChapter(from);
        game.Boot();
        game.AwaitFirstDay();
        var (bot, lines) = (new Bot(game), 0);
        bot.Noticed += sight => lines += sight == nameof(NPCTutorial) ? 1 : 0;
        bot.PlayUntil(() => until(bot, lines));
        Prefs.Save();
        return lines;
    }
}
