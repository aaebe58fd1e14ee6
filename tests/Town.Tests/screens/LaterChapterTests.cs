/*
 * Stages lessons and closing scenes of later chapters by changing the stage's id, the wave and the
 * lesson counter of one running battle. BeginDay sets these and starts the day, a bot plays on,
 * and the constructor's handler collects the spoken lines in heard. AssertHeard then compares that
 * whole list, so a scene that is repeated, skipped or out of order fails. PlayUntilTheDayOpens
 * stops at the point where the player has control again.
 */
namespace Duskmere.Game.Tests;

/// <summary>The later lessons and scenes, each staged in the second chapter's town.</summary>
public sealed class LaterChapterTests : DrivenGame
{
    private const int AfterThirdChapter = 32;

    private readonly List<string> heard = [];
    private readonly Bot bot;

    public LaterChapterTests()
    {
        // Eleven waves, so that the scenes staged for waves up to 10 have a row of their own.
        StartBattle(SecondStage, [.. Enumerable.Range(1, 11).Select(wave => Row(wave))]);
        bot = new Bot(this);
        bot.Noticed += sight =>
        {
            // The text is copied at the moment a dialog is noticed, because the panel reuses the
            // same box for the next line.
            if (sight == nameof(NPCTutorial))
                heard.Add(Battle.npcTutorialPanel.boxChatText.Text);
        };
    }

    private static int Counter => PlayerDataPrefabs.NumberTutBattle;

    [Theory]
    [InlineData(2, 1, 13, 22, new[] { 17, 18 })]
    [InlineData(2, 7, 21, 22, new[] { 17, 18 })]
    [InlineData(3, 1, 22, 32, new[] { 20, 21 })]
    [InlineData(5, 1, 43, 51, new[] { 30, 31 })]
    [InlineData(8, 1, 73, 80, new int[0])]
    [InlineData(10, 1, AfterThirdChapter, 102, new[] { 40, 41, 42, 43, 44 })]
    [InlineData(11, 1, 102, 112, new[] { 48, 49, 50 })]
    [InlineData(13, 1, 112, 132, new[] { 51, 52, 53 })]
    [InlineData(13, 1, 131, 132, new[] { 51, 52, 53 })]
    [InlineData(14, 1, 134, 142, new[] { 58, 59, 60 })]
    [InlineData(15, 1, 142, 152, new[] { 61, 62 })]
    [InlineData(16, 9, 152, 160, new int[0])]
    [InlineData(16, 10, 160, 162, new[] { 63, 64, 65, 66 })]
    public void AScenePlaysOnceAndThenOpensTheDay(int chapter, int wave, int before, int after, int[] lines)
    {
        BeginDay(chapter, wave, before);
        PlayUntilTheDayOpens();
        Assert.Equal(after, Counter);

        // Starts the same morning once more. A scene that played again would add its lines to
        // heard a second time and fail the comparison.
        Level.RetryWave();
        PlayUntilTheDayOpens();
        AssertHeard(lines);
    }

    /// <summary>As on a friend's server, where the counter of this machine begins at 0.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    [InlineData(8)]
    public void TheTraderIsThereOnTheFirstMorningThoughTheLessonsWereHadElsewhere(int chapter)
    {
        BeginDay(chapter, 1, 0);
        PlayUntilTheDayOpens();
        Assert.True(Battle.btn_trader.Node.IsActive && Level.mainBuilding.tradingGroup.traderZone.Node.IsActive);
    }

    [Theory]
    [InlineData(4, AfterThirdChapter, true, 43, new[] { 23, 24, 25, 26 })]
    [InlineData(4, 41, true, 43, new[] { 23, 24, 25, 26 })]
    [InlineData(4, 40, false, 43, new[] { 23, 24, 25, 26 })]
    [InlineData(7, 61, true, 73, new[] { 36, 37, 38, 39 })]
    [InlineData(7, 71, false, 73, new[] { 36, 37, 38, 39 })]
    public void ABuildingLessonEndsEvenWithoutWoodOrAPlot(int chapter, int before, bool hasPlot, int after, int[] lines)
    {
        // Chapter 4 teaches with a wall and chapter 7 with a research plot; null stands for a town
        // that has neither.
        var plot =
            !hasPlot ? null
            : chapter == 4 ? AddWall(Hero.Position + new Vector2(0, 24), 6)
            : AddPlot("research", Hero.Position + new Vector2(0, 24));
        Hero.playerWood.SetWood(0);
        BeginDay(chapter, 1, before);
        var isHeroHidden = false;
        // Watched at each check while the bot plays, since the banner could cover the hero for
        // just a moment of the lesson.
        PlayUntilTheDayOpens(() => isHeroHidden |= Battle.WaveNotiUI.LiesOver(TownSights.OnScreen()[0]));
        Assert.False(isHeroHidden);

        // With no plot the level is taken as 1, so the same comparison serves both cases; an
        // existing plot must have been built although the purse was empty.
        Assert.Equal((after, 1), (Counter, plot?.current_buildding_level ?? 1));
        Assert.True(Level.mainBuilding.CheckUpgrade());
        AssertHeard(lines);
    }

    [Theory]
    [InlineData(false, new int[0])]
    [InlineData(true, new[] { 73, 74, 78 })]
    public void TheFifthChaptersFirstNightSendsItsWaveOnce(bool hasLesson, int[] lines)
    {
        GameDataManager.townModeDataConfigs.pityConfigs.is_new_ftue_unlock = hasLesson;
        BeginDay(5, 1, 51);
        bot.PlayUntil(() => IsNight && heard.Count == lines.Length);
        RunFor(4);
        // Enemies killed and enemies still active are added, because the towers may have shot the
        // one enemy already. A wave sent twice would make 2.
        Assert.Equal((53, 1), (Counter, MapInitializer.instance.EnemyKilled + Enemies.Count(enemy => enemy.IsActive)));
        AssertHeard(lines);
    }

    [Theory]
    [InlineData(6, 60, new[] { 32, 33, 34, 35 })]
    [InlineData(6, 61, new int[0])]
    [InlineData(13, AfterThirdChapter, new[] { 54, 55, 56, 57 })]
    [InlineData(13, 133, new[] { 54, 55, 56, 57 })]
    [InlineData(13, 134, new int[0])]
    [InlineData(18, 162, new[] { 67, 68, 69, 70, 71 })]
    [InlineData(18, 181, new int[0])]
    public void AClosingSceneAlwaysEndsInVictory(int chapter, int before, int[] lines)
    {
        // One wave past the last, where the closing scene is due instead of another night. The
        // rows with no lines show that victory comes even when the scene has been seen.
        BeginDay(chapter, Level.totalWave + 1, before);
        bot.PlayUntil(() => Battle.CurrentState is PlayerSurvivedState);
        AssertHeard(lines);
    }

    [Fact]
    public void ALessonIsOfTheTownsChapterWhicheverIsChosenInTheLobby()
    {
        SelectedMap.Stage = GameDataManager.stages.listStages[0];
        PlayerDataPrefabs.NumberTutBattle = 13;
        Level.RetryWave();
        PlayUntilTheDayOpens();
        AssertHeard([17, 18]);
    }

    [Fact]
    public void AStoryWaitsForWhateverHasPausedTheBattle()
    {
        // Paused before the day begins, so the story has to wait from its first line and start
        // when the pause is lifted.
        PauseController.SharedInstance.Pause();
        BeginDay(13, Level.totalWave + 1, 132);
        RunFor(2);
        Assert.False(Battle.npcTutorialPanel.Node.IsActive);

        PauseController.SharedInstance.UnPause();
        bot.PlayUntil(() => Battle.CurrentState is PlayerSurvivedState);
        AssertHeard([54, 55, 56, 57]);
    }

    [Fact]
    public void ADialogSkipsUnknownLinesIgnoresAHastyTapAndClosesInAPause()
    {
        var dialog = Battle.npcTutorialPanel;
        int closed = 0;
        PauseController.SharedInstance.Pause();
        // Of the three ids 6 alone has a line, so the dialog must consist of one page and still
        // call back once.
        dialog.ShowDialogs([999, 6, 998], () => closed++);
        // Comes in the same moment as the line and must be ignored: two seconds later nothing has
        // closed and the hero is still held.
        dialog.HideDialog();
        RunFor(2);
        Assert.Equal((0, false), (closed, Hero.allowMove));

        Hold(Key.Space, 0);
        dialog.HideDialog();
        RunFor(2);
        Assert.Equal((1, true, false), (closed, Hero.allowMove, dialog.Node.IsActive));
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void APressThatComesWithTheNextLineDoesNotCloseItUnread(Key key)
    {
        var dialog = Battle.npcTutorialPanel;
        dialog.ShowDialogs([17, 18], null);
        RunFor(1);
        // Two lines need three presses here. The press that arrives with a line does not close it,
        // so the box must still stand after the first two.
        for (var press = 0; press < 2; press++)
        {
            PushKey(key);
            RunFor(0.9f);
            Assert.True(dialog.boxChat.Node.IsActive);
        }
        PushKey(key);
        RunFor(0.9f);
        Assert.False(dialog.active);
    }

    private void BeginDay(int chapter, int wave, int counter)
    {
        // The stage is cloned before its id is changed, so the shared list of stages keeps its own
        // ids. The wave is set one lower than wanted, before the day is started.
        SelectedMap.Stage = GameHelper.Clone(SelectedMap.Stage);
        SelectedMap.Stage.stageID = Level.levelData.stageID = StageIds.OfChapter(chapter);
        PlayerDataPrefabs.NumberTutBattle = counter;
        Level.currentWave = wave - 1;
        Level.StartDailyMode(false);
    }

    private void PlayUntilTheDayOpens(Action? watch = null)
    {
        // Takes the bot's daytime work away, so that it does not carry on with the day at the
        // point where the test wants to stop.
        bot.Habits.RemoveAll(habit => habit is DayWork);
        bot.PlayUntil(() =>
        {
            watch?.Invoke();
            return Bot.CanTap(Battle.startWaveButton) && Clock.Scale > 0 && Hero.allowMove;
        });
    }

    private void AssertHeard(int[] lines)
    {
        Assert.Equal(lines.Select(id => LOCHelper.GetLOCText($"INGAME_DIALOG_id-{id}")), heard);
        // If the lookup gave back the bare key for a missing text, both sides above would agree;
        // this catches it.
        Assert.DoesNotContain(heard, line => line.StartsWith("INGAME_"));
    }
}
