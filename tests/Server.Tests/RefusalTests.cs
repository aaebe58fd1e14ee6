/*
 * Checks that the server turns down requests it can't accept without breaking, changing the player
 * or waiting for ever. Most tests send whole requests through Send and judge the status and error
 * code. Two others write raw bytes to a socket, since they need requests that are never finished.
 * The tests over all endpoints go through Route.All, so a new route is covered without being named
 * here.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Duskmere.Server.Tests;

public class RefusalTests : ServerTest
{
    /// <summary>
    /// Each entry has one thing wrong, such as a missing or cut-off body, an unknown name, or a
    /// session, wave or chapter that does not fit. 4294967297 is 2^32 + 1 and would turn into 1 if
    /// cut to 32 bits. 2147483647 fits an int but is more than the player holds. The session 1_1 is
    /// the one that the test opens first, so entries naming it are refused for their other values.
    /// </summary>
    private static readonly (string Request, string? Body)[] BadRequests =
    [
        ("POST consume", null),
        ("POST consume", """{"type":"Gem","amount":"""),
        ("POST consume", """{"type":"Gem","amount":-5}"""),
        ("POST consume", """{"type":"Gem","amount":4294967297}"""),
        ("POST consume", """{"type":"Gem","amount":2147483647}"""),
        ("POST consume", """{"type":"Luck","amount":1}"""),
        ("POST consume", $$"""{"type":"Gem","amount":1,"padding":"{{new string('x', 2_000_000)}}"}"""),
        ("POST consume", $$"""{"type":"Gem","amount":1,"deep":{{new string('[', 5000)}}{{new string(']', 5000)}}}"""),
        ("POST revive", """{"price_type":"Gem","price_value":-80}"""),
        ("POST buy_energy_gem", null),
        ("POST finish_wave", """{"game_session_id":"made up","wave":1,"chapter":1000000}"""),
        ("POST finish_wave", """{"game_session_id":"1_1","wave":4,"chapter":1000000}"""),
        ("POST finish_wave", """{"game_session_id":"1_1","wave":1,"chapter":1000001}"""),
        ("POST end_main_stage_v2", """{"game_session_id":"1_1","status":1,"stage":7}"""),
        ("POST end_main_stage_v2", """{"game_session_id":"1_1","status":0,"stage":1000000,"time":1e30}"""),
        ("POST enemy_drop", """{"item_list":[{"item_id":2400003,"value":5},{"item_id":2400002,"value":-1}]}"""),
        ("POST enemy_drop", """{"item_list":[{"item_id":3100009,"value":1}]}"""),
        ("POST enemy_drop", """{"item_list":[null]}"""),
        ("POST profile", """{"data_stage":{"id_stage_select":1000002}}"""),
        ("POST feature_list", """{"feature_name":"UNLOCK_SHOP","status":2}"""),
        ("POST ad/show", """{"adType":9}"""),
        ("GET game_config/..%2Fserver%2Fsettings/1", null),
        ("GET game_config/settings/1", null),
        ("POST no_such_request", null),
    ];

    [Fact]
    public async Task BadRequestsGetAClearRefusalAndChangeNothing()
    {
        await LogIn();
        Assert.Equal("1_1", (string?)(await Data("POST play_main_stage"))["game_session_id"]);
        // Ten gems cover an amount of 1, so the padded and the deeply nested bodies can't be
        // refused merely for want of gems.
        Server.EditPlayer(player => player.Wallet[Currency.Gem] = 10);
        // Taken after the set-up and compared after each request, so that a failure names the
        // request that changed the player.
        string before = WireJson.WriteFields(Server.ReadPlayer());

        foreach (var (request, body) in BadRequests)
        {
            var reply = await Send(request, body);
            // One body is two million characters long, so the message shows at most 90.
            string what = $"{request} {body?[..Math.Min(body.Length, 90)]}: {reply}";
            // A refusal must be a 4xx with an error code of its own, but not ForceQuit.
            Assert.True(reply.Status is >= 400 and < 500 && reply.ErrorCode is > 0 and not ErrorCodes.ForceQuit, what);
            Assert.True(before == WireJson.WriteFields(Server.ReadPlayer()), what);
        }
    }

    [Fact]
    public async Task OnlyTheBootGoesWithoutAToken()
    {
        var open = new List<string>();
        foreach (var route in Route.All.Where(route => route.Path.StartsWith("/api/")))
        {
            // Any answer other than error code 401 counts as open, even a refusal for another
            // reason. In a path such as /api/v1/consume the name is part 3, as the leading slash
            // makes part 0 empty.
            if ((await Send(RequestFor(route))).ErrorCode != 401)
                open.Add(route.Path.Split('/')[3]);
        }

        Assert.Equal(["game_config", "game_md5", "game_version", "login_ulmo"], open.Order());
    }

    /// <summary>Held open, such requests would fill the memory.</summary>
    [Theory]
    [InlineData("/api/v1/consume", 1000, 401)]
    [InlineData("/oauth/token", 1000, 400)]
    [InlineData("/events", 1_000_000, 413)]
    public async Task ABodyThatNeverEndsIsNotWaitedFor(string path, int length, int status)
    {
        var address = new Uri(Server.Url);
        using var client = new TcpClient(address.Host, address.Port);
        await using var stream = client.GetStream();
        // The header promises the full length but only one byte of the body follows. The server
        // must answer from what it has: no token, a bad request, or a length that is too great.
        await stream.WriteAsync(
            Encoding.ASCII.GetBytes(
                $"POST {path} HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: {length}\r\n\r\n["
            )
        );

        // If the server did wait for the rest, the read would be cancelled after 20 seconds and
        // the test would fail.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        using var reader = new StreamReader(stream);
        Assert.StartsWith($"HTTP/1.1 {status}", await reader.ReadLineAsync(patience.Token));
    }

    [Fact]
    public async Task HalfSentRequestsTakeOnlySoManyConnections()
    {
        // Six clients meet a limit of four, so two must be turned away. This test starts a server
        // of its own to set that limit.
        using var server = GameServer.Start(new() { MaxConnections = 4 });
        var address = new Uri(server.Url);
        var strangers = Enumerable.Range(0, 6).Select(_ => new TcpClient(address.Host, address.Port)).ToList();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        var waiting = strangers.ConvertAll(HalfARequest);
        for (int turnedAway = 0; turnedAway < 2; turnedAway++)
        {
            var ended = await Task.WhenAny(waiting);
            // Without the removal, WhenAny would return the same finished task again. Awaiting it
            // afterwards brings out its error, such as patience running out.
            waiting.Remove(ended);
            await ended;
        }
        // The other four must still be held open at this point. Disposing the clients afterwards
        // ends their reads.
        Assert.DoesNotContain(waiting, request => request.IsCompleted);
        strangers.ForEach(stranger => stranger.Dispose());

        // Ends when the server closes the connection.
        async Task HalfARequest(TcpClient client)
        {
            try
            {
                // The headers are never finished, so the server has nothing to answer yet. The
                // read ends with zero bytes on an orderly close, while a reset comes as an
                // IOException; both count as turned away.
                await client.GetStream().WriteAsync("POST /oauth/token HTTP/1.1\r\n"u8.ToArray(), patience.Token);
                _ = await client
                    .GetStream()
                    .ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, patience.Token);
            }
            catch (IOException) { }
        }
    }

    [Fact]
    public async Task NoEndpointBreaksOnABodyOfTheWrongShape()
    {
        await LogIn();
        foreach (var route in Route.All)
        {
            foreach (
                string body in new[]
                {
                    "",
                    "null",
                    "{}",
                    "[]",
                    "[new Date(99999999999999999)]",
                    "7",
                    "\"text\"",
                    """{"id":null,"item_list":null}""",
                }
            )
            {
                // Credentials and token go along to every route, so the body is what gets tested
                // and not the lack of a login. Any status below 500 will do.
                var reply = await Send(RequestFor(route), body, [.. Credentials, ("x-access-token", Token)]);
                Assert.True(reply.Status < 500, $"{route.Path} {body}");
            }
        }
    }

    /// <summary>
    /// Puts 1 in place of each path parameter. The pattern stops at the first closing brace, so two
    /// parameters become two ones and the text between them stays.
    /// </summary>
    private static string RequestFor(Route route) => $"{route.Verb} {Regex.Replace(route.Path, "{.*?}", "1")}";
}
