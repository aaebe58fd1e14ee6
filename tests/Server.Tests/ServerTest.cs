using System.Text;
using Microsoft.Extensions.Time.Testing;

namespace Duskmere.Server.Tests;

/// <summary>A real server on a folder of its own with three tiny stages, spoken to in literal JSON.</summary>
public abstract class ServerTest : IDisposable
{
    private const string Waves = """
        [{"wave":1,"exp_drop":10.9,"total_spawn":8},{"wave":1,"exp_drop":5.5},{"wave":2,"exp_drop":7,"hard_wave":true},{"wave":3,"boss":1,"total_spawn":1}]
        """;

    private static readonly HttpClient Http = new(new HttpClientHandler { UseProxy = false });

    protected ServerTest() => Start();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("duskmere-server-").FullName;
    protected FakeTimeProvider Time { get; } = new(new DateTimeOffset(2030, 1, 1, 9, 0, 0, TimeSpan.Zero));
    protected List<UnusableDataException> Damage { get; } = [];
    protected List<string> Warnings { get; } = [];
    protected GameServer Server { get; private set; } = null!;
    protected Economy Economy => Server.Tables.Economy;
    protected string Token { get; set; } = "";

    /// <summary>Who has logged in asks from his town by day, as the game tells.</summary>
    protected bool IsInTown { get; set; }

    protected (string, string)[] Credentials =>
        [("x-client-id", Server.Tables.Settings.ClientId), ("x-client-secret", Server.Tables.Settings.ClientSecret)];

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    protected void Restart()
    {
        Server.Dispose();
        Start();
    }

    protected int Balance(Currency currency) => Server.ReadPlayer().Wallet[currency];

    protected async Task<JToken> GuestGrant(string device = "device") =>
        (
            await Send(
                "POST /oauth/token",
                $$"""{"grantType":"authorization_code","idType":"GUEST","deviceId":"{{device}}"}""",
                Credentials
            )
        ).Json;

    /// <summary>Logs in as the device's guest and gives the profile.</summary>
    protected async Task<JToken> LogIn(string device = "device")
    {
        var profile = await Data(
            "POST login_ulmo",
            $$"""{"ulmoToken":"{{(await GuestGrant(device))["accessToken"]}}","version":"1.0.0"}"""
        );
        Token = (string)profile["jwt_token"]!;
        return profile;
    }

    /// <summary>The "data" of a request that must succeed.</summary>
    protected async Task<JToken> Data(string request, string? body = null)
    {
        var reply = await Send(request, body);
        Assert.True(reply.Status == 200, $"{request}: {reply.Text}");
        return reply.Json["data"]!;
    }

    /// <summary>Sends "VERB path", with the session token unless other headers are given.</summary>
    protected async Task<Reply> Send(string request, string? body = null, (string, string)[]? headers = null)
    {
        string[] words = request.Split(' ');
        string path = words[1].StartsWith('/') ? words[1] : "/api/v1/" + words[1];
        using var message = new HttpRequestMessage(new(words[0]), Server.Url + path);
        foreach (var (name, value) in headers ?? [("x-access-token", Token)])
            message.Headers.TryAddWithoutValidation(name, value);
        if (IsInTown && headers == null && Token != "")
            message.Headers.Add(TownView.Header, WireJson.Write(new TownView(Server.ReadPlayer().Campaign.Current)));
        if (body != null)
            message.Content = new StringContent(body, Encoding.UTF8, "application/json");
        // An oversized body is refused before it is sent, instead of breaking the connection midway.
        message.Headers.ExpectContinue = body?.Length > 100_000;
        using var answer = await Http.SendAsync(message);
        return new((int)answer.StatusCode, await answer.Content.ReadAsStringAsync());
    }

    protected void Start(bool isPrivate = false)
    {
        Server = GameServer.Start(
            new()
            {
                DataFolder = Folder,
                IsPrivate = isPrivate,
                Time = Time,
                // The same variable as for the tests of the game.
                Seed = int.Parse(Environment.GetEnvironmentVariable("DUSKMERE_TEST_SEED") ?? "1"),
                AllowancePerDay = null,
                BodyPatience = TimeSpan.FromSeconds(2),
                OnDamage = Damage.Add,
                OnWarning = Warnings.Add,
            }
        );
        string stages = string.Join(
            ',',
            Enumerable.Range(StageIds.First, 3).Select(id => $$"""{"stage_id":{{id}},"data_spawn":{{Waves}}}""")
        );
        Server.SetTable("stage", $$"""{"stages":[{{stages}}]}""");
        Server.SetTable("leveldata_townmod", $$"""{"stages":[{{stages}}]}""");
        Server.SetTable("features", """{"UNLOCK_SHOP":2}""");
    }

    protected sealed record Reply(int Status, string Text)
    {
        public JToken Json => JToken.Parse(Text);
        public int? ErrorCode => (int?)Json["errorCode"];
    }

    /// <summary>All that is kept of the player, less the count of requests: equal when nothing was paid or taken.</summary>
    protected string SavedState()
    {
        var player = Server.ReadPlayer();
        player.Revision = 0;
        return WireJson.WriteFields(player);
    }
}
