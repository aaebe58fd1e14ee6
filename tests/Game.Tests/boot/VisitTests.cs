/*
 * Plays at home and on a friend's server from one data folder and checks that neither game spoils
 * the other. Play runs one session, copies the folder while the game is still alive and pushes the
 * copy onto own, so the next Play carries on as after a kill. The order of the Play calls
 * therefore matters. The remaining tests start one game on the top folder and check how it takes
 * odd or failing answers from a server.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>One data folder, from which the player goes to a friend's server and back, and is killed each time.</summary>
public sealed class VisitTests : IDisposable
{
    private readonly TemporaryFolder friend = new();
    /// <summary>
    /// The top folder is the one the next game opens; older ones stay below it until Dispose.
    /// </summary>
    private readonly Stack<TemporaryFolder> own = new([new()]);

    public void Dispose()
    {
        friend.Dispose();
        foreach (var folder in own)
            folder.Dispose();
    }

    [Theory]
    [InlineData(DrivenGame.SecondStage)]
    [InlineData(DrivenGame.SecondStage + 1)]
    public void AVisitLeavesTheTownAtHomeAsItWasAndFindsItsOwnAgain(int stageThere)
    {
        var host = new ServerOptions { Url = FreeAddress(), DataFolder = friend.Location };

        var home = Play(null, game => BuildAndWin(game, DrivenGame.SecondStage, nights: 2));
        var away = Play(host, game => BuildAndWin(game, stageThere, nights: 1));
        Assert.Equal(home, Play(null, Resume));
        Assert.Equal(away, Play(host, Resume));
        using var stranger = new TemporaryFolder();
        // The same address with an empty data folder must give 0 demolished, not the 1 that the
        // visit left behind.
        Assert.Equal(0, Play(host with { DataFolder = stranger.Location }, Resume).Demolished);
        // A new address with the friend's data folder must give the visit's town again, so
        // progress goes with the data and not with the address.
        Assert.Equal(away, Play(host with { Url = FreeAddress() }, Resume));
        // Waves start at 1 and a night won adds one: 1 + 2 = 3 at home, 1 + 1 = 2 away.
        Assert.Equal((3, 2), (home.Wave, away.Wave));
    }

    [Theory]
    [InlineData("game_version", 502, "Can't connect to server (HTTP 502)")]
    [InlineData("oauth/token", 507, "The server cannot save your progress")]
    public void WhatAilsAFriendsServerIsNotTakenForTheGamesOwnTrouble(string path, int status, string message)
    {
        var host = new ServerOptions { Url = FreeAddress(), DataFolder = friend.Location };
        using var game = new DrivenGame(dataFolder: own.Peek().Location, host: host);
        Http.Intercept = call => call.Url.Contains(path) ? new HttpAnswer(status, "") : null;
        game.Start();
        game.RunUntil(() => game.Shows(message));
    }

    [Theory]
    [InlineData("http://127.0.0.1:7350", "https://town.example:8443")]
    [InlineData("https://town.example", "https://town.example:8443")]
    [InlineData("https://moved.example", "https://moved.example")]
    public void AServerThatKnowsOnlyItsProxyIsPlayedOnWhereItWasFound(string named, string played)
    {
        using var game = new DrivenGame(dataFolder: own.Peek().Location);
        Http.Intercept = call => new HttpAnswer(
            call.Url.Contains("game_version") ? 200 : 503,
            $$$"""{"data":{"is_valid":true,"server_version":"99.0","server_env":"production","server_url":"{{{named}}}"}}"""
        );
        GameApp.Start(new Uri("https://town.example:8443"), isVisit: true);
        Reachability.IsOnline = true;
        game.RunUntil(() => GameDataManager.TestURL == played);
    }

    [Theory]
    [InlineData("en", "English", "Merge all")]
    [InlineData("de", "Deutsch", "Alles verschmelzen")]
    public void WhatAnOlderServerHasNoWordsForTheGameSaysItself(string language, string column, string merge)
    {
        var host = new ServerOptions { Url = FreeAddress(), DataFolder = friend.Location };
        using var game = new DrivenGame(dataFolder: own.Peek().Location, host: host);
        LOCHelper.Choose(Language.WithId(language)!);
        game.Server.SetTable($"localization_{language}", $$"""[{"Key_Dev":"SHOP","{{column}}":"There"}]""");
        game.Boot();
        // The table has a row for SHOP and none for MERGE_ALL, so the second text has to come from
        // the game itself.
        Assert.Equal(("There", merge), (LOCHelper.GetLOCText("SHOP"), LOCHelper.GetLOCText("MERGE_ALL")));
    }

    private static string FreeAddress()
    {
        // The door closes on return, which frees the port for the host that is to use it.
        using var door = GameServer.OpenDoor();
        return GameServer.AddressOf(door);
    }

    private static void BuildAndWin(DrivenGame game, int stage, int nights)
    {
        game.StartBattle(stage);
        Assert.Equal(1, game.Level.currentWave);
        for (int night = 0; night < nights; night++)
        {
            game.BuildPlot<BuildingTower>();
            game.WinNight();
        }
        // Leaves a count that differs by place, 2 at home and 1 away, so a mix-up shows.
        PlayerDataPrefabs.BuildingDemolition_Used = nights;
    }

    private static void Resume(DrivenGame game)
    {
        game.Boot();
        game.AwaitFirstDay();
    }

    private (int Stage, int Wave, string Town, int Demolished) Play(ServerOptions? host, Action<DrivenGame> play)
    {
        using var game = new DrivenGame(dataFolder: own.Peek().Location, host: host);
        play(game);
        game.RunFor(1);
        var wreck = new TemporaryFolder();
        // Copied before the game is disposed, so nothing written on shutdown reaches the next run.
        // The lock stays behind with the run it belongs to.
        foreach (string file in Directory.GetFiles(own.Peek().Location).Where(file => !file.EndsWith("lock")))
            File.Copy(file, wreck[Path.GetFileName(file)]);
        own.Push(wreck);
        // Buildings of levels 1 and 2 with 30 wood give "1 2, 30 wood", so a lost building, level
        // or log makes the results unequal.
        string town = string.Join(' ', game.Level.listBuilding.Select(building => building.current_buildding_level));
        return (
            game.Level.currentStageID,
            game.Level.currentWave,
            $"{town}, {game.Hero.playerWood.totalWood} wood",
            PlayerDataPrefabs.BuildingDemolition_Used
        );
    }
}
