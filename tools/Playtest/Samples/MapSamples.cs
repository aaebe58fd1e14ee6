/*
 * Sets up the battle map at day, at night and on the morning after the final wave. Each method
 * starts a battle, builds or loads plots, and then runs the game for as long as the scene needs;
 * Night goes on from Day.
 */
namespace Duskmere.Playtest;

/// <summary>The town by day and by night.</summary>
internal static class MapSamples
{
    [Sample("BattleDay")]
    private static void Day(DrivenGame game)
    {
        game.StartBattle();
        game.BuildPlot<BuildingTower>();
        game.BuildPlot<BuildingDojo>();
    }

    [Sample("VideoPlot")]
    private static void VideoPlot(DrivenGame game)
    {
        game.StartBattle(StageIds.First + 9);
        game.Level.mainBuilding.LoadData(2, 0);
        // Passes over the towers flagged IsRVBulding, which keep what they have.
        foreach (var tower in game.Level.listBuilding.OfType<BuildingTower>().Where(tower => !tower.IsRVBulding))
            tower.LoadData(3, BuildingSkillId.PlasmaTower);
        game.Hero.Position = new Vector2(-13, 10);
        game.RunFor(3);
    }

    [Sample("BattleNight")]
    private static void Night(DrivenGame game)
    {
        Day(game);
        game.BuildPlot<BuildingTower>();
        game.Hero.Position = new Vector2(-2, 13);
        game.StartNight();
        game.RunFor(8);
    }

    /// <summary>The morning after the last night of all.</summary>
    [Sample("Ending", Settle = 14)]
    private static void Ending(DrivenGame game)
    {
        // Chapters count from 1, so the number of stages is also the last chapter.
        game.StartBattle(StageIds.OfChapter(DrivenGame.PackagedTables.Stages.Count));
        PlayerDataPrefabs.NumberTutBattle = (int)BATTLE_TUTORIAL.BATTLE_TUTORIAL_18_START - 1;
        // Puts the level at its last wave before the day and night start, so that EndCurrentWave
        // below ends the whole stage.
        game.Level.currentWave = game.Level.totalWave - 1;
        game.Level.StartDailyMode(false);
        game.StartNight();
        game.RunFor(6);
        game.Level.EndCurrentWave();
    }
}
