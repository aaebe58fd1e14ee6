/*
 * Checks that a battle survives the death of its process and that it can be repeated exactly. One
 * game plays in a first folder, its files are copied to a second while it still runs, and a new
 * game boots from the copy. The order matters: copying after the first game's disposal would no
 * longer show what a killed process leaves behind. The repeat test needs no folders and compares
 * two records of a night.
 */
namespace Duskmere.Game.Tests;

/// <summary>What takes more than one run of the game: resuming a saved battle, and repeating one.</summary>
public sealed class RestartTests : IDisposable
{
    private readonly TemporaryFolder playing = new();
    private readonly TemporaryFolder wreck = new();

    public void Dispose()
    {
        playing.Dispose();
        wreck.Dispose();
    }

    /// <summary>
    /// Puts wood, base level and each plot's level and skill id into one string, so that two towns
    /// can be compared at once. A plot without a skill leaves the part after its colon empty.
    /// </summary>
    private static string DescribeTown(DrivenGame game) =>
        $"wood {game.Hero.playerWood.totalWood}, base {game.Level.mainBuilding.current_buildding_level}, "
        + string.Join(
            ' ',
            game.Level.listBuilding.Select(building =>
                $"{building.current_buildding_level}:{building.currentSkill?.id}"
            )
        );

    /// <summary>Plays into the night of wave 3 and keeps the data folder as a killed process would leave it.</summary>
    private (string Town, int Gold) PlayUntilKilled(Action? beforeTheKill = null)
    {
        using var game = new DrivenGame(dataFolder: playing.Location);
        game.StartBattle();
        game.BuildPlot<BuildingTower>(level: 2);
        game.WinNight();
        game.BuildPlot<BuildingDojo>();
        game.WinNight();
        game.BuildPlot<BuildingHouse>();
        // Taken by day, before the night starts, because this is the state a restart has to return
        // to.
        var left = (DescribeTown(game), GameDataManager.LoginData.gold);
        game.StartNight();
        // Runs after nightfall but before the copy, so a test can replace the save that the
        // restart will find.
        beforeTheKill?.Invoke();
        game.RunFor(3);
        // The game is still open here and is disposed only on return. Its lock file is left out,
        // as it belongs to the running game.
        foreach (var file in Directory.GetFiles(playing.Location).Where(file => !file.EndsWith("lock")))
            File.Copy(file, wreck[Path.GetFileName(file)]);
        return left;
    }

    private DrivenGame Restart()
    {
        var game = new DrivenGame(dataFolder: wreck.Location);
        game.Boot();
        game.AwaitFirstDay();
        return game;
    }

    [Fact]
    public void KilledInTheNightOfWaveThreeTheGameRestartsIntoItsDay()
    {
        var (town, _) = PlayUntilKilled();
        using var game = Restart();
        Assert.Equal((3, false, town), (game.Level.currentWave, game.Level.nightMode, DescribeTown(game)));
        game.WinNight();
        Assert.Equal(4, game.Level.currentWave);
    }

    /// <summary>
    /// The saves are cut off in mid-JSON, hold a null building, or carry another play mode. The
    /// third is readable and would show as wave 2 with a base of level 3 if it were taken up.
    /// </summary>
    [Theory]
    [InlineData("{\"stageID\":1000001,\"battleSaveData\":{\"wave\":2,\"listBu")]
    [InlineData("{\"stageID\":1000001,\"battleSaveData\":{\"wave\":2,\"listBuildingData\":[null]}}")]
    [InlineData("{\"stageID\":1000001,\"playMode\":1,\"battleSaveData\":{\"wave\":2,\"mainBuilding\":{\"level\":3}}}")]
    public void ADamagedSaveOrAnotherModesStartsTheStageAfreshWithTheProfileIntact(string save)
    {
        var (_, gold) = PlayUntilKilled(() => Prefs.Player.SetString(SaveSystem.Key, save));
        using var game = Restart();
        Assert.Equal(
            (DrivenGame.SecondStage, 1, 1),
            (game.Level.currentStageID, game.Level.currentWave, game.Level.mainBuilding.current_buildding_level)
        );
        Assert.Equal(game.Level.levelData.starExp, game.Hero.playerWood.totalWood);
        Assert.Equal(gold, GameDataManager.LoginData.gold);
    }

    [Fact]
    public void TheSameSeedAndInputGiveTheSameBattle()
    {
        Assert.Equal(Fight(seed: 5), Fight(seed: 5));
        // Guards the check above: a record that ignored the seed would pass it as well.
        Assert.NotEqual(Fight(seed: 5), Fight(seed: 6));

        static List<string> Fight(int seed)
        {
            using var game = new DrivenGame(seed);
            game.StartBattle();
            game.BuildPlot<BuildingTower>();
            game.BuildPlot<BuildingDojo>();
            game.StartNight();
            game.Hold(Key.A, 1);
            game.Hold(Key.W, 2.5f);
            var record = new List<string>();
            // The condition doubles as the recorder: each time it is asked, it adds enemies, drops
            // and hero to the list, so even a passing difference between two fights shows.
            game.PlayUntil(() =>
            {
                record.AddRange(game.Enemies.Select(enemy => $"{enemy.Position} {enemy.GetHealth().HP}"));
                record.AddRange(Scene.FindAll<Pickup>().Select(drop => $"{drop.Node.Name} {drop.Position}"));
                record.Add($"{game.Hero.Position} {game.Hero.playerXP.totalXP} {game.Hero.playerGold.Gold}");
                return !game.Level.nightMode;
            });
            return record;
        }
    }
}
