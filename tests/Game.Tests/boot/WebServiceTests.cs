/*
 * Checks the game's web code against real sockets on loopback: file downloads, reading the time,
 * and signing requests. Where a test needs a broken or exact answer, Serve plays raw HTTP text
 * from a listener; where it needs a working server, it starts a GameServer. Calls finish through
 * callbacks or flags, so the tests run the engine on until these are set and only then assert. The
 * last test needs no network and compares a signature with a fixed text.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Downloads, web time and signed requests, over loopback.</summary>
public sealed class WebServiceTests : EngineTest
{
    private const string NewFile = "new";
    private const string Whole = "200 OK\r\nContent-Length: 3\r\n\r\n" + NewFile;

    private readonly TemporaryFolder folder = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, which is known once the listener has started.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public WebServiceTests()
    {
        Background.Lockstep = true;
        DataFolder.TryOpen(folder.Location);
        DrivenGame.BringSpares();
    }

    public override void Dispose()
    {
        base.Dispose();
        // The data folder is closed before the folder under it is deleted.
        DataFolder.Close();
        listener.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// A row holds the text expected in the file, the hash asked for (null means the right one) and
    /// the answers in order. The second row succeeds on a retry after a 503; the third promises 99
    /// bytes and sends 2. "22af" is just the start of the right hash, and a partial match must not
    /// pass.
    /// </summary>
    [Theory]
    [InlineData(NewFile, null, Whole)]
    [InlineData(NewFile, null, "503 Busy\r\nContent-Length: 9\r\n\r\ntry later", Whole)]
    [InlineData("old", null, "200 OK\r\nContent-Length: 99\r\n\r\nne")]
    [InlineData("old", null, "404 Not Found\r\nContent-Length: 0\r\n\r\n")]
    [InlineData("old", "22af", Whole)]
    [InlineData("old", "../../escape", Whole)]
    public void Only_a_whole_download_with_the_right_hash_replaces_the_old_file(
        string expected,
        string? hash,
        params string[] answers
    )
    {
        File.WriteAllText(folder["table"], "old");
        // Stays null until one of the callbacks runs, which tells a failure from a download still
        // under way.
        bool? succeeded = null;
        Templates
            .Spawn("Managers/GameChecker")
            .Require<GameChecker>()
            .DownloadSingleFile(
                new DownloadRequest(Serve(answers), folder["table"], hash ?? "22AF645D1859CB5CA6DA0C484F1F37EA"),
                downloadedCallback: () => succeeded = true,
                downloadFailedCallback: () => succeeded = false
            );

        RunUntil(() => succeeded is not null);
        // Success is expected exactly when the new text is, so one comparison covers the file and
        // the callback.
        Assert.Equal((expected, expected == NewFile), (File.ReadAllText(folder["table"]), succeeded));
        Assert.Empty(Directory.GetFiles(folder.Location, "*.tmp"));
    }

    [Fact]
    public void Web_time_is_read_from_the_second_site_when_the_first_refuses_and_a_bad_date_is_a_failed_read()
    {
        using var server = GameServer.Start(new ServerOptions());
        var garbled = Serve("200 OK\r\nDate: soon\r\nContent-Length: 0\r\n\r\n");
        var time = Place(new TimeManager { firstSite = garbled });
        RunFor(0.5f);
        // "soon" is no date, so the read must leave check false.
        Assert.False(time.check);

        (time.firstSite, time.secondSite) = ($"{server.Url}/nothing", $"{server.Url}/time");
        time.UpdateTime();
        RunUntil(() => time.check);
        Assert.InRange(time.currentTime, DateTime.UtcNow.AddMinutes(-5), DateTime.UtcNow.AddMinutes(5));
    }

    [Fact]
    public void The_server_accepts_a_signed_request_refuses_a_tampered_one_and_every_request_is_answered()
    {
        using var server = GameServer.Start(new ServerOptions());
        Ulmo.Settings.Core.Initialize();
        var sender = UlmoSignedWebRequest.Instance!;
        List<string> outcomes = [];
        void Send(string name, Dictionary<string, string>? headers = null) =>
            sender.SendRequest(
                server.Url,
                "/signature",
                UlmoWebRequest.Method.Post,
                headers,
                "{}",
                _ => outcomes.Add($"{name} accepted"),
                _ => outcomes.Add($"{name} failed")
            );

        Send("early");
        // Sending before Initialize logs one error, which is cleared because it is expected.
        Assert.Single(Errors);
        Errors.Clear();
        sender.Initialize(Ulmo.Settings.Core);
        Send("honest");
        // Brings its own x-ulmo-date, and the server must refuse the request for it.
        Send("tampered", new() { ["x-ulmo-date"] = "20200101T000000Z" });
        Send("surplus");
        RunFor(0.2f);
        // The order matters: "surplus", sent while two requests are still unanswered, fails before
        // either of them gets its answer.
        Assert.Equal(["early failed", "surplus failed", "honest accepted", "tampered failed"], outcomes);
    }

    [Fact]
    public void The_signature_follows_the_published_scheme()
    {
        Ulmo.Settings.Core.SigningPrefix = "ULMO1";
        var signer = UlmoSDK.Common.Signature.UlmoSignature.Instance!;
        signer.Initialize("A1", "secret", "production");
        // The fixed time makes the whole header a constant. Its date gives the 20240305 in the
        // credential, and the prefix returns in lower case in ulmo1_request.
        Assert.Equal(
            "ULMO1-HMAC-SHA256 Credential=20240305/A1/production/ulmo1_request, "
                + "SignedHeaders=content-type;host;x-ulmo-client;x-ulmo-date, "
                + "Signature=2d479edff6cf9a803efa6d7c6aabcddf83891f8c39a20486d57791554d6b8995",
            signer.GenerateAuthorizationHeader("https://example.test", "/v1/me", "post", "{}", new(2024, 3, 5, 6, 7, 8))
        );
    }

    /// <summary>Gives each answer as it stands to one request, and hangs up.</summary>
    private string Serve(params string[] answers)
    {
        // Must come before LocalEndpoint is read below, or the address would still hold port 0.
        listener.Start();
        Task.Run(() =>
        {
            foreach (var answer in answers)
            {
                using var client = listener.AcceptSocket();
                // The request is read before the answer goes out, as closing a socket with unread
                // data can reset the connection and lose the answer.
                client.Receive(new byte[4096]);
                client.Send(Encoding.ASCII.GetBytes("HTTP/1.1 " + answer));
            }
        });
        return $"http://{listener.LocalEndpoint}/file";
    }
}
