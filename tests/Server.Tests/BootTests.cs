/*
 * Follows a game client from its first contact with the server to a running session: the version
 * gate, the configuration files and their hashes, login, token refresh and signed analytics. The
 * requests go through the helpers of ServerTest, which also holds the current session Token, the
 * Credentials for the token route and the test clock. Several tests restart the server or edit its
 * tables midway to show what survives and what changes. Session and token expiry is tested by
 * moving that clock, not by waiting.
 */
using System.Security.Cryptography;
using System.Text;

namespace Duskmere.Server.Tests;

public class BootTests : ServerTest
{
    [Fact]
    public async Task TheGatePointsAtThisServerAndTurnsOldVersionsAway()
    {
        var gate = await Data($"GET game_version/{Release.Version}");

        Assert.True((bool)gate["is_valid"]!);
        Assert.Equal(Server.Url, (string?)gate["server_url"]);
        Assert.Equal("production", (string?)gate["server_env"]);
        Assert.False((bool)(await Data("GET game_version/1.0.0"))["is_valid"]!);
    }

    /// <summary>
    /// The address handed out repeats the Host header, port included. Loopback names keep http,
    /// while other hosts, even one on the local network, get https.
    /// </summary>
    [Theory]
    [InlineData("town.example:8443", "https")]
    [InlineData("192.168.1.5:7350", "https")]
    [InlineData("localhost:7350", "http")]
    [InlineData("[::1]:7350", "http")]
    public async Task WhoCallsByAnotherNameThanThisMachinesIsSentToHttpsAsTheGameAcceptsNothingElse(
        string host,
        string scheme
    )
    {
        var reply = await Send($"GET game_version/{Release.Version}", headers: [("Host", host)]);
        Assert.Equal($"{scheme}://{host}", (string?)reply.Json["data"]!["server_url"]);
    }

    [Fact]
    public async Task WhoCallsAtItsDoorBeforeItIsUpIsAnsweredOnceItIs()
    {
        using var door = GameServer.OpenDoor();
        using var client = new HttpClient(new HttpClientHandler { UseProxy = false });
        // The request is started but not awaited, since no server is there to answer yet and
        // waiting here would never end. The open door holds the connection until Start takes it
        // over.
        var answer = client.GetStringAsync(GameServer.AddressOf(door) + "/api/v1/game_version/1.0.0");

        using var server = GameServer.Start(new ServerOptions { Door = door });

        Assert.Contains(server.Url, await answer);
    }

    [Fact]
    public async Task AServerKeepsItsIdAndOneMadeOfAGamesOwnGetsAnother()
    {
        string id = await Id();
        Restart();
        Assert.Equal(id, await Id());

        // The server is stopped before its database is opened from outside, and the using block
        // closes that again before the next start. Deleting the row removes the saved id.
        Server.Dispose();
        using (var database = new Database(Folder))
            database.Execute("DELETE FROM server");
        Start(isPrivate: true);
        // A private server reports an empty id. The start after that must give a new one, not
        // bring back the first.
        Assert.Equal("", await Id());
        Restart();
        Assert.NotEqual(id, await Id());

        async Task<string> Id() => $"{(await Data("GET game_version/9.9"))["server_id"]}";
    }

    [Fact]
    public async Task EachListedHashIsThatOfTheExactAnswerAndOnlyAChangedTableChangesIt()
    {
        var before = await ListFiles();
        foreach (var file in before)
        {
            var reply = await Send($"GET game_config/{file["name"]}/{file["version"]}");
            // The hash covers the UTF-8 bytes of the whole reply, not just the config inside it,
            // so even a change of spacing or key order in the answer would break the match.
            Assert.Equal(
                (string?)file["md5"],
                Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(reply.Text)))
            );
            Assert.NotNull(reply.Json["data"]!["config"]);
        }

        // The restart comes before the change, so an entry that differed merely because of a
        // restart would show up as a second one and fail Assert.Single.
        Restart();
        Server.SetTable("weapon", """{"weapons":[]}""");

        // Entries are compared as a whole, by name, version and hash, and those without an equal
        // in the first list remain.
        var changed = (await ListFiles()).Where(file => !before.Any(old => JToken.DeepEquals(old, file)));
        Assert.Equal("weapon", (string?)Assert.Single(changed)["name"]);
        Assert.Equal(0, (await Send("GET game_config/weapon/1")).ErrorCode);
        Assert.Equal(0, (int?)(await Send("GET game_config/stage/1")).Json["error_code"]);

        async Task<JToken> ListFiles() => (await Data("GET game_md5/1.0.0"))["config"]!;
    }

    /// <summary>
    /// The accents must stay unescaped, and text that looks like a date must stay text: a JSON
    /// library that recognises dates could rewrite it on the way.
    /// </summary>
    [Fact]
    public void ALanguageIsComposedFromItsTexts() =>
        Assert.Equal(
            """[{"Key_Dev":"A","French":"Été"},{"Key_Dev":"B","French":"2030-01-01T00:00:00"}]""",
            Localization.Compose("French", [new("A", "Été"), new("B", "2030-01-01T00:00:00")])
        );

    [Fact]
    public async Task ANewPlayerHasFullEnergyTheStarterBuildingsAndEveryFeatureLocked()
    {
        var profile = await LogIn();

        var items = profile["equipment"]!["items"]!;
        // Both sides are sorted, so the order is free but a missing, extra or doubled building
        // fails.
        Assert.Equal(Economy.StartBuildings.Order(), items.Select(item => (int)item["item_id"]!).Order());
        // The slot must hold the _id of the first dojo in the list, so the player starts with it
        // already placed.
        var firstDojo = items.First(item => (string?)item["item_type"] == "Addon_dojo");
        Assert.Equal(firstDojo["_id"], profile["equipment"]!["slots"]!["addon_dojo_1"]);
        Assert.Equal(
            [(3, 22), (15, 110), (26, 1)],
            items[0]!["next_level_bonus"]!.Select(stat => ((int)stat["type"]!, (int)stat["value"]!))
        );
        Assert.Equal(Economy.Energy.Max, (int)profile["energy"]!);
        Assert.Equal(1000000, (int)profile["data_stage"]!["id_stage_select"]!);
        // UNLOCK_COUNT serves as the expected length, so the list must have one entry for each
        // feature, each with status 0.
        Assert.Equal(
            Enumerable.Repeat(0, (int)GameFeatureUnlock.UNLOCK_COUNT),
            profile["game_feature_list"]!.Select(feature => (int)feature["status"]!)
        );
    }

    [Fact]
    public async Task OnlyASupersededOrExpiredSessionForcesAQuit()
    {
        await LogIn();
        string first = Token;
        await LogIn();
        string second = Token;
        await LogIn("another device");

        // Code 405 stands for a session that was replaced or ran out, and 401 for a token that is
        // no session at all, such as an empty one or an access token from the OAuth grant. The
        // login from another device leaves the second session valid.
        Assert.Equal(405, await CodeFor(first));
        Assert.Null(await CodeFor(second));
        Assert.Equal(401, await CodeFor(""));
        Assert.Equal(401, await CodeFor((string)(await GuestGrant())["accessToken"]!));

        var lifetime = TimeSpan.FromSeconds(Server.Tables.Settings.SessionSeconds);
        // Two steps of 0.6 make 1.2 lifetimes, longer than a session lasts without use. It
        // survives because the request in between renews it; the full lifetime without one then
        // ends it.
        for (int i = 0; i < 2; i++)
        {
            Time.Advance(lifetime * 0.6);
            Assert.Null(await CodeFor(second));
        }
        Time.Advance(lifetime);
        Assert.Equal(405, await CodeFor(second));

        async Task<int?> CodeFor(string token) =>
            (await Send("GET profile", headers: [("x-access-token", token)])).ErrorCode;
    }

    [Fact]
    public async Task AnExpiredAccessTokenIsRefreshedIntoTheSameAccountByAKnownClientOnly()
    {
        var player = await LogIn();
        var grant = await GuestGrant();
        // The clock is set to the very second of expiry, at which the access token must already be
        // refused.
        Time.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds((long)grant["expiresAtSec"]!));
        string refresh = $$"""{"grantType":"refresh_token","refreshToken":"{{grant["refreshToken"]}}"}""";

        Assert.Equal(401, (await Send("POST login_ulmo", $$"""{"ulmoToken":"{{grant["accessToken"]}}"}""")).Status);
        // The client id is right and only the secret is wrong. The same refresh token works in the
        // next request, so a refused attempt must not use it up.
        Assert.Equal(
            401,
            (int?)
                (await Send("POST /oauth/token", refresh, [Credentials[0], ("x-client-secret", "guess")])).Json[
                    "statusCode"
                ]
        );

        var fresh = (await Send("POST /oauth/token", refresh, Credentials)).Json;
        Assert.Equal(
            player["id"],
            (await Data("POST login_ulmo", $$"""{"ulmoToken":"{{fresh["accessToken"]}}"}"""))["id"]
        );
    }

    [Fact]
    public async Task NoTokenOrDeviceIdReachesTheDisk()
    {
        await LogIn("my-secret-device");
        var grant = await GuestGrant("my-secret-device");
        // The restart closes the server before the file is read, so that what it stored is on
        // disk.
        Restart();

        // Latin-1 maps each byte to one character, so a binary file can be searched as text.
        // Finding "LoginCount" proves that stored text is readable this way; without it the
        // missing secrets would prove nothing.
        string stored = File.ReadAllText(Path.Combine(Folder, "server.db"), Encoding.Latin1);
        Assert.Contains("LoginCount", stored);
        Assert.All(
            [Token, "my-secret-device", (string)grant["accessToken"]!, (string)grant["refreshToken"]!],
            secret => Assert.DoesNotContain(secret, stored)
        );
    }

    /// <summary>
    /// One signature goes with three bodies and fits the first. The last is not even valid JSON and
    /// must still give 401, so the signature has to be judged before the content is parsed.
    /// </summary>
    [Theory]
    [InlineData("""[{"event_name":"login"}]""", 200)]
    [InlineData("""[{"event_name":"forged"}]""", 401)]
    [InlineData("[{ forged", 401)]
    public async Task AnalyticsTakesOnlyTheBatchThatWasSigned(string batch, int status)
    {
        Server.SetTable(
            "settings",
            """{"analyticsAppName":"app","analyticsAccessKey":"key","analyticsSecretKey":"secret","analyticsKeyPrefix":"HALVO1"}"""
        );
        // The signature covers the body and the headers named here. A change to the first batch,
        // the host or the date sent below needs a newly computed one.
        const string authorization =
            "HALVO1-HMAC-SHA256 Credential=key/20300101/app/prod/halvo1_request, "
            + "SignedHeaders=content-type;host;x-halvo-date, "
            + "Signature=64f3e3a772d9c001925ce217c057de42a77a50b94d741454127f4c738ecdc7c0";

        var reply = await Send(
            "POST /events",
            batch,
            [("Host", "events.test"), ("X-Halvo-Date", "20300101T090000Z"), ("Authorization", authorization)]
        );

        Assert.Equal(status, reply.Status);
    }
}
