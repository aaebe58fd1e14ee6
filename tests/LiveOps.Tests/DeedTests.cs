/*
 * Plays whole battles and compares the deeds that the server has counted with the kills, nights
 * and buildings the battle itself knows. Deeds belong to the player and add up across battles,
 * while Killed belongs to the battle now running, so the tests note one before they leave it.
 * Those that close and reopen the game give it a data folder of its own, from which the next start
 * takes up what was not yet counted.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>What missions and seasons count of a battle is what its end screen says.</summary>
public sealed class DeedTests : DrivenGame
{
    /// <summary>
    /// Read from the battle of the moment: a given-up night sets it back, and entering a mode
    /// starts another count.
    /// </summary>
    private static int Killed => MapInitializer.instance.EnemyKilled;

    [Theory]
    [InlineData(PlayMode.Normal, Deed.StageWon)]
    [InlineData(PlayMode.Trials, Deed.TrialWon)]
    [InlineData(PlayMode.DailyChallenge, Deed.ChallengeWon)]
    [InlineData(PlayMode.GoldMine, Deed.GoldMinePlayed)]
    public void ALostNightAWonOneAndAVictoryCountOnceInEachMode(PlayMode mode, Deed victory)
    {
        StartWithModes();
        // Only a chapter's town counts, and only its lost nights comfort.
        var isChapter = mode == PlayMode.Normal;
        if (!isChapter)
            EnterMode(mode);
        // Entering the mine has already counted as playing it, so the end is measured against this
        // number.
        var wins = Count(victory);

        BuildPlot<BuildingTower>(level: 2);
        KillSome();
        // Whom the wave's table does not know.
        SpawnEnemy(new Vector2(0, 20));
        StrikeEnemiesDown();
        LoseNight();
        AssertCounted(nights: 0, upgrades: 0);
        Assert.Equal(isChapter ? (1, 1) : (0, 0), (Count(Deed.StageLost), Count(Deed.StagePlayed)));

        Press(Scene.Find<DefeatPopup>()!.confirmBtn);
        AwaitFreeDay();
        if (isChapter)
            Assert.Equal(Killed, ShownKills());
        // One level for the base, which the server is to hear of with the night that follows.
        Level.mainBuilding.LoadData(1, 0);
        WinNight();
        AssertCounted(nights: 1, upgrades: 1);

        AwaitFreeDay();
        Level.currentWave = Level.totalWave;
        // The jump to the last wave leaves the server's record behind, so it is set as if the
        // skipped nights had been won.
        if (isChapter)
            Server.EditPlayer(player => player.Campaign.RecordOf(Level.currentStageID).BestWave = Level.totalWave - 1);
        WinNight();
        AwaitEndScreen();
        AssertCounted(nights: 2, upgrades: 1);
        Assert.Equal(wins + (mode == PlayMode.GoldMine ? 0 : 1), Count(victory));
        Assert.Equal(isChapter ? 1 : 0, Count(Deed.StagePlayed));

        // Takes totals since the start of the test, not what the last night added. The second of
        // waiting lets the report reach the server. Two defences are expected in a chapter because
        // the one tower was built to level 2.
        void AssertCounted(int nights, int upgrades)
        {
            RunFor(1);
            if (Scene.Find<ResultPopup>() is { } screen)
                Assert.Equal(
                    $"{Count(Deed.EnemyKilled)}",
                    (mode == PlayMode.Trials ? screen.numberEnemyKilledText : screen.numberEnemyKilledTxt).Text
                );
            Assert.Equal(
                (Killed, MapInitializer.instance.bossKilled, nights),
                (Count(Deed.EnemyKilled), Count(Deed.BossKilled), Count(Deed.WaveWon))
            );
            Assert.Equal(isChapter ? (2, upgrades) : (0, 0), (Count(Deed.DefenceBuilt), Count(Deed.BaseUpgraded)));
        }
    }

    [Fact]
    public void ANightGivenUpCountsWithItsNextTryAndASurrenderCountsWhatWasKilled()
    {
        StartWithModes();
        KillSome();
        Retreat();
        // Retreating from a chapter's night takes its kills back, so nothing may have been counted
        // yet.
        Assert.Equal((0, 0), (Killed, Count(Deed.EnemyKilled)));
        KillSome();
        LoseNight();
        RunFor(1);
        var inChapter = Killed;
        Assert.Equal(inChapter, Count(Deed.EnemyKilled));
        PressAndReload(Scene.Find<DefeatPopup>()!.leaveBtn);

        EnterMode(PlayMode.DailyChallenge);
        KillSome();
        var inMode = Killed;
        Retreat();
        RunFor(1);
        // Retreating from a mode ends its battle, so there the kills do count, on top of the
        // chapter's.
        Assert.Equal((inChapter, inChapter + inMode), (Killed, Count(Deed.EnemyKilled)));
    }

    [Fact]
    public void WhoTravelsAwayOrClosesTheGameIsCountedAtItsNextStart()
    {
        // Ends the game that the base class set up, because a second one would share its static
        // instances.
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartWithModes();
        game.Level.mainBuilding.LoadData(1, 0);
        game.BuildPlot<BuildingTower>(level: 2);
        // More failures than the game will try before it closes, so the server still holds zeros
        // below.
        game.Server.Fail("battle_deeds", times: 100);
        game.ChoosePreviousChapter();
        game.PressAndReload(game.Lobby.travelPrompt.travelBtn);
        Assert.Equal((0, 0), (Count(Deed.BaseUpgraded, game), Count(Deed.DefenceBuilt, game)));

        using var next = game.Reopen();
        next.AwaitFreeDay();
        Assert.Equal((1, 2), (Count(Deed.BaseUpgraded, next), Count(Deed.DefenceBuilt, next)));

        // No start comes back to a mode's battle.
        next.EnterMode(PlayMode.GoldMine);
        KillSome(next);
        var killed = Killed;
        using var last = next.Reopen();
        last.AwaitFreeDay();
        Assert.Equal(killed, Count(Deed.EnemyKilled, last));
    }

    [Fact]
    public void ABattleThatAnEarlierVersionHasCountedGoesOnFromThere()
    {
        Dispose();
        using var folder = new TemporaryFolder();
        using var game = new DrivenGame(dataFolder: folder.Location);
        game.StartWithModes();
        game.WinNight();
        game.AwaitFreeDay();
        var killed = Killed;
        // Of its town that version has told nothing yet.
        SaveSystem.data.battleSaveData.mainBuilding.level = 2;
        // Without this share the save no longer tells what was reported, and the kills must still
        // not be counted twice.
        SaveSystem.data.battleSaveData.shares.Remove("deeds");
        SaveSystem.Save();

        using var next = game.Reopen();
        next.AwaitFreeDay();
        next.RunFor(1);
        Assert.Equal((killed, killed), (Killed, Count(Deed.EnemyKilled, next)));
        Assert.Equal(1, Count(Deed.BaseUpgraded, next));
        next.WinNight();
        next.RunFor(1);
        Assert.Equal(Killed, Count(Deed.EnemyKilled, next));
    }

    /// <summary>What the daily mission says.</summary>
    private static int ShownKills() =>
        GameDataManager
            .eventsDataResponse!.data.datas!.Find(list => list.eventType == EventType.Dailies)!
            .tabs[0]
            .tasks.Find(task => task.dataId == "kills")!
            .conditions[0]
            .currentValue;

    /// <summary>
    /// Asks the server and not the game's own copy, so a deed shows only when its report has
    /// arrived.
    /// </summary>
    private int Count(Deed deed, DrivenGame? game = null) => (game ?? this).Server.ReadPlayer().Deeds.Of(deed);

    /// <summary>
    /// Leaves the night running, so that the caller decides whether it is won, lost, given up or
    /// cut off.
    /// </summary>
    private void KillSome(DrivenGame? game = null)
    {
        game ??= this;
        game.StartNight();
        game.RunUntil(() => game.Enemies.Count > 2);
        game.StrikeEnemiesDown();
        game.RunFor(0.1f);
        Assert.True(Killed > 0);
    }
}
