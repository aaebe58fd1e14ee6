/*
 * Boots the game on a scratch folder and judges it by the requests it made, the text on screen and
 * the preferences it left. Restart puts a new game on the same folder, so it finds the earlier
 * files while its list of requests starts empty. A test sets up a fault through Http.Intercept,
 * the server or damaged files, then drives frames until a dialog or the battle appears. RetryAfter
 * and ExpectBattle are the shared steps for that.
 */
using System.Net;
using System.Net.Sockets;
using Duskmere.Server;
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>The real boot against the real server.</summary>
public sealed class BootTests : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private DrivenGame game;

    public BootTests() => game = new DrivenGame(dataFolder: folder.Location);

    /// <summary>
    /// The table's name is the last segment but one: /api/v1/game_config/enemy/x gives "enemy".
    /// Repeated downloads stay in the list, so retries can be counted.
    /// </summary>
    private List<string> Downloads => [.. PathsOf("/game_config/").Select(path => path.Split('/')[^2])];

    public void Dispose()
    {
        // The folder is disposed after the game, even if disposing the game throws.
        using (folder)
            game.Dispose();
    }

    [Fact]
    public void AFreshStartDownloadsEverythingAndLaterStartsOnlyWhatChanged()
    {
        game.Boot();
        // Requests to /events may fall between these four, so they are filtered out before the
        // order is compared.
        Assert.Equal(
            [
                $"/api/v1/game_version/{Release.Version}",
                "/oauth/token",
                "/api/v1/login_ulmo",
                $"/api/v1/game_md5/{Release.Version}",
            ],
            PathsOf("").Where(path => path != "/events").Take(4)
        );
        // Sixteen different names and sixteen in total mean that no table was fetched twice.
        Assert.Equal(16, Downloads.Distinct().Count());
        Assert.Equal(16, Downloads.Count);
        Assert.NotEmpty(PathsOf("/events"));
        Assert.All(game.Requests, request => Assert.True(request.Succeeded, request.Url));
        var player = GameDataManager.LoginData.playerID;

        Restart();
        game.Boot();
        Assert.Empty(Downloads);
        Assert.Equal(player, GameDataManager.LoginData.playerID);
        Assert.DoesNotContain(game.Requests, request => request.BodyText!.Contains("1st_open"));

        Restart();
        // An extra property changes the text of this one table, so its checksum no longer matches
        // the one kept from the first start.
        var hero = JObject.Parse(Content.ReadText("data/character.json")!);
        hero["note"] = "changed";
        game.Server.SetTable("character", hero.ToString());
        game.Boot();
        Assert.Equal(["character"], Downloads);
    }

    [Fact]
    public void FilesThatAreDamagedUnwritableOrAnsweredEmptyCostOnlyADownload()
    {
        game.Boot();
        Restart();
        // enemy.json is cut off, and skill.json is gone and cannot be rewritten, because a
        // directory takes the name of its temporary file.
        File.WriteAllText(folder["enemy.json"], "{\"data\":");
        File.Delete(folder["skill.json"]);
        Directory.CreateDirectory(folder["skill.json.tmp"]);
        Prefs.Machine.SetString("currentLanguageid", "../../secret");
        // The first two enemy answers are an empty body and a JSON null. After that TryDequeue
        // fails and the null result lets the request through to the server.
        var empty = new Queue<string>(["", "null"]);
        Http.Intercept = call =>
            call.Url.Contains("/enemy/") && empty.TryDequeue(out var body) ? new HttpAnswer(200, body) : null;

        game.Boot();

        // enemy counts three times, for two unusable answers and the server's good one. skill is
        // fetched once, although it cannot be stored.
        Assert.Equal(["skill", "enemy", "enemy", "enemy"], Downloads);
        // A table that was not stored may leave no checksum, and a stored one must have the
        // checksum of the file now on disk.
        Assert.False(Prefs.Machine.Has("MD5_skill"));
        Assert.Equal(Digest.Md5(File.ReadAllText(folder["enemy.json"])), Prefs.Machine.GetString("MD5_enemy"));
    }

    /// <summary>
    /// Both tables are valid JSON, so another download would bring the same text again. The boot
    /// has to stop at a message after one request.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""{"other":1}""")]
    public void ATableOfTheWrongShapeIsNamedInsteadOfDownloadedForEver(string table)
    {
        game.Server.SetTable("leveldata_townmod", table);
        game.Start();
        game.RunUntil(() => game.Shows("content/data/leveldata_townmod.json"));
        Assert.Single(Downloads, "leveldata_townmod");
    }

    [Fact]
    public void ThePlayerOutlivesDamageToTheDeviceIdThePreferencesAndBothAtOnce()
    {
        game.Boot();
        var player = GameDataManager.LoginData.playerID;
        SecurePrefs.SetString(UlmoSecurePrefKeys.DeviceUniqueIdKey, "garbled");
        Assert.Equal(Device.Id, Ulmo.DeviceUniqueIdentifier);
        // The rounds build on each other: each starts from what the boot before it left in the
        // folder.
        foreach (var files in new string[][] { ["device-id"], ["preferences.json"], ["device-id", "preferences.json"] })
        {
            // The game is closed first, so that nothing it saves on closing replaces the torn
            // text.
            game.Dispose();
            foreach (var file in files)
                File.WriteAllText(folder[file], "torn");
            game = new DrivenGame(dataFolder: folder.Location);
            game.Boot();
            Assert.Equal(player, GameDataManager.LoginData.playerID);
        }
    }

    [Fact]
    public void AWaveOfUnknownEnemiesIsReportedAsDamage()
    {
        List<string> damage = [];
        DamagedContentException.Reported += found => damage.Add(found.Message);
        // The row sends an enemy with id 404, which the enemy table lacks. The first report has to
        // name both the level table and the id.
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: 404));
        game.StartNight();
        Assert.Contains("leveldata_townmod.json sends enemy 404", damage[0]);
    }

    [Fact]
    public void PreferencesThatCannotBeSavedAreToldOfOnce()
    {
        game.Boot();
        Directory.CreateDirectory(folder["preferences.json.tmp"]);
        Prefs.Player.SetInt("probe", 1);
        game.RunFor(1);
        // The second try comes by the clock on the wall.
        Thread.Sleep(1100);
        game.RunFor(1);
        Assert.True(game.Shows("cannot be saved"));

        game.Tap("Close");
        // The directory is still in the way, so this change cannot be saved either, but the
        // message must not come back once closed.
        Prefs.Player.SetInt("probe", 2);
        game.RunFor(1);
        Assert.False(game.Shows("cannot be saved"));
    }

    [Theory]
    [InlineData(StageIds.First, true)]
    [InlineData(StageIds.First + 1, false)]
    public void OnlyASaveOfTheSelectedStageIsResumedAndItKeepsItsSession(int savedStage, bool resumes)
    {
        Prefs.Player.SetString(SaveSystem.Key, LocalJson.Write(new SaveData { stageID = savedStage }));
        Prefs.Player.SetString("game_session_id", "earlier");
        game.Start();
        ExpectBattle();

        Assert.Equal(resumes, GameDataManager.Instance.isLoadStageProgress);
        // Two frames let the request of a new battle go out. A resumed battle sends none.
        game.RunFrames(2);
        Assert.Equal(resumes ? 0 : 1, PathsOf("play_main_stage").Count);
        Assert.Equal(resumes, HalvoTracking.Instance.game_session_id == "earlier");
        Assert.Equal(Prefs.Player.GetString("game_session_id"), HalvoTracking.Instance.game_session_id);
    }

    [Fact]
    public void AnEquippedGunThatTheTableLacksLeavesTheFirstGun()
    {
        // The enemy table never arrives, so the gun is looked up while the boot is still held at
        // the downloads.
        game.Server.Fail("game_config/enemy", times: int.MaxValue);
        Http.Ended += call =>
        {
            // The checksum list is requested after the login, so the login can no longer replace
            // the slot that is overwritten here.
            if (call.Url.Contains("game_md5"))
                EquipmentDataHelper.BasicEquipmentSlot[EquipmentEquipSlot.Weapon] = WireJson.Blank<EquipmentData>(it =>
                    it.equipmentId = 404
                );
        };
        game.Start();
        game.RunFor(1);

        Assert.Same(GameDataManager.weaponDatas.weapons[0], Loadout.GunSelection);
    }

    [Fact]
    public void ADeadPortOffersARetryThatWorksOnceTheServerIsUp()
    {
        string url;
        // Port 0 lets the system pick a free port. Disposing the listener leaves an address where
        // nothing answers until the server below takes it.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            url = $"http://{probe.LocalEndpoint}";
        }
        GameApp.Start(new Uri(url));
        // This Retry meets the dead port again, so the same message has to return before the
        // server is started.
        RetryAfter("Can't connect to server (");
        game.RunUntil(() => game.Shows("Can't connect to server ("));

        using var server = GameServer.Start(new ServerOptions { Url = url, Time = game.Calendar });
        RetryAfter("Can't connect to server (");
        ExpectBattle();
    }

    /// <summary>
    /// All these answers have status 200. Of the three long version answers, one lacks
    /// server_version, one names staging and one gives an address without a scheme.
    /// </summary>
    [Theory]
    [InlineData("game_version", """{"errorCode":7}""", "could not be fetched (7)")]
    [InlineData("game_version", "<html>", "could not be read")]
    [InlineData(
        "game_version",
        """{"data":{"is_valid":true,"server_env":"production","server_url":"https://a.invalid"}}""",
        "This server is older"
    )]
    [InlineData(
        "game_version",
        """{"data":{"is_valid":true,"server_version":"99.0","server_env":"staging","server_url":"https://a.invalid"}}""",
        "Can't connect to server!"
    )]
    [InlineData(
        "game_version",
        """{"data":{"is_valid":true,"server_version":"99.0","server_env":"production","server_url":"a.invalid"}}""",
        "Can't connect to server!"
    )]
    [InlineData("login_ulmo", "", "Could not log in to the game server.")]
    [InlineData("login_ulmo", "{}", "Could not log in to the game server.")]
    [InlineData("game_md5", """{"data":{"config":[]}}""", "The server has no")]
    [InlineData("/weapon/", """{"data":{}}""", "\"weapon\" data cannot be used")]
    [InlineData("/stage/", """{"data":{"config":{"stages":[]}}}""", "\"stage\" data cannot be used")]
    public void AnAnswerThatCannotBeUsedOffersARetry(string path, string body, string message)
    {
        Http.Intercept = call => call.Url.Contains(path) ? new HttpAnswer(200, body) : null;
        game.Start();
        game.RunUntil(() => game.Shows(message));
        game.RunFor(2);

        Http.Intercept = null;
        RetryAfter(message);
        ExpectBattle();
    }

    [Theory]
    [InlineData("oauth/token")]
    [InlineData("game_md5")]
    [InlineData("game_config/enemy")]
    public void AServerThatStopsAnsweringIsToldOfAndTheBootGoesOnWhenItIsBack(string path)
    {
        game.Server.Fail(path, times: int.MaxValue);
        game.Start();
        game.RunFor(3);
        // Three seconds of silence are not reported yet. The message has to come within the next
        // five.
        Assert.False(game.Shows("not answering"));
        game.RunUntil(() => game.Shows("not answering"), 5);
        game.RunFor(12);
        // At least fifteen seconds have passed, so 4 to 9 requests mean that the game keeps
        // trying, but with pauses.
        Assert.InRange(PathsOf(path).Count, 4, 9);

        game.Server.StopFailing();
        // Nothing is tapped here: the boot has to go on by itself.
        ExpectBattle();
    }

    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void AStartThatFailedShowsItsReasonAndTheWayOutInThePlayersLanguage(Key key)
    {
        LOCHelper.Choose(Language.WithId("es")!);
        // The language is chosen before the reason is worded, so that both are in Spanish. The
        // screen then has to work with the data folder closed.
        var reason = StartFailureScreen.Word("BOOT_FAILED_CRASH", "/games");
        DataFolder.Close();
        StartFailureScreen.Open(reason);
        game.RunFor(1);
        Assert.True(game.Shows("Su registro está en /games"));
        if (key == Key.None)
            game.Tap("Salir");
        else
            game.Hold(key, 0);
        Assert.True(Loop.QuitRequested);
    }

    [Fact]
    public void ARefusedVersionStopsAtTheUpgradeDialog()
    {
        // Any request gets the refusal, so the single request counted below shows that the boot
        // went no further than the version.
        Http.Intercept = _ => new HttpAnswer(200, """{"data":{"is_valid":false}}""");
        game.Start();
        game.RunFor(2);
        Assert.True(game.Shows("needs a newer version"));
        // There is no page to get it from.
        Assert.False(game.Shows("Get it now"));
        game.Tap("Quit");

        Assert.Single(game.Requests);
        Assert.True(Loop.QuitRequested);
    }

    [Fact]
    public void ErrorCode405DuringADownloadLeavesOnlyTheWayOut()
    {
        game.Server.Fail("game_config/enemy", errorCode: 405);
        game.Start();
        game.RunFor(2);

        // Other failures of this path are retried, but error 405 must end the attempts after the
        // first request.
        Assert.Single(PathsOf("game_config/enemy"));
        game.Tap("Quit");
        Assert.True(Loop.QuitRequested);
    }

    [Fact]
    public void WithoutANetworkTheBootWaitsForThePlayerAtTheStartAndAtTheLogin()
    {
        Reachability.IsOnline = false;
        game.Start();
        RetryAfter("No network");
        // Retry was already tapped while offline, and still nothing may have been sent.
        Assert.Empty(game.Requests);

        Reachability.IsOnline = true;
        game.Server.Fail("login_ulmo");
        // The first failed request takes the network down. As &= cannot turn it on again, the game
        // stays offline until the test sets IsOnline.
        Http.Ended += call => Reachability.IsOnline &= call.Succeeded;
        RetryAfter("No network");
        game.RunUntil(() => PathsOf("login_ulmo").Count == 1);
        game.RunFor(2);

        Reachability.IsOnline = true;
        RetryAfter("No network");
        ExpectBattle();
    }

    [Fact]
    public void ResumingInEveryFrameNeverLogsInWithoutAToken()
    {
        // The token is refused for a while, so that resumes fall between its request and its arrival.
        game.Server.Fail("oauth/token", times: 5);
        game.Start();
        // RunUntil evaluates this condition again and again, which makes it the place to pause and
        // resume.
        game.RunUntil(() =>
        {
            Loop.SetAppPaused(true);
            Loop.SetAppPaused(false);
            return Scene.Name == BattleScene.Name;
        });

        Assert.All(
            game.Requests.Where(request => request.Url.Contains("login_ulmo")),
            login => Assert.True(login.Succeeded)
        );
    }

    /// <summary>
    /// An empty part matches any path. The result keeps the order of the requests and leaves out
    /// host and query.
    /// </summary>
    private List<string> PathsOf(string part) =>
        [.. game.Requests.Select(request => new Uri(request.Url).AbsolutePath).Where(path => path.Contains(part))];

    private void Restart()
    {
        game.Dispose();
        game = new DrivenGame(dataFolder: folder.Location);
    }

    /// <summary>
    /// It returns right after the tap, so the caller still has to run the game to see what Retry
    /// brings.
    /// </summary>
    private void RetryAfter(string message)
    {
        game.RunUntil(() => game.Shows(message));
        game.RunFor(0.5f);
        game.Tap("Retry");
    }

    private void ExpectBattle() => game.RunUntil(() => Scene.Name == BattleScene.Name, 5);
}
