using System.Reflection;

namespace Duskmere.Server.Tests;

/// <summary>One player sends sound and spoiled requests to every endpoint, in any order, while another looks on.</summary>
public partial class FuzzTests : ServerTest
{
    private const int Requests = 1500;

    /// <summary>Only the bystander has these.</summary>
    private const int MarkedGold = 918273645;
    private const string MarkedItem = "bystanders-item";
    private const string SharedKey = "shared";

    /// <summary>Each request takes the next of several goods that wait. Whatever else costs nothing pays once.</summary>
    private static readonly string[] TakenInTurn = ["reward_stage", "claim_hidden_treasure_cell"];

    private static readonly Dictionary<string, MethodInfo> Makers = (
        from method in typeof(FuzzTests).GetMethods(
            BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic
        )
        from path in method.GetCustomAttribute<FuzzesAttribute>()?.Paths ?? []
        select (path, method)
    ).ToDictionary();

    private Mutator mutator = null!;
    private JToken grant = null!;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 3000)]
    [InlineData(3, int.MaxValue)]
    public async Task NoRequestBreaksTheServerOverdrawsOrReachesAnotherPlayer(int seed, int wealth)
    {
        await LogIn("bystander");
        string bystanderToken = Token;
        string bystanderSession = (string)(await Data("POST play_main_stage"))["game_session_id"]!;
        Server.EditPlayer(player =>
            (player.Wallet[Currency.Gold], player.Inventory.Items[^1].Id) = (MarkedGold, MarkedItem)
        );
        // A receipt that holds the marks, under a key that the fuzzer uses too.
        await Send("POST profile", "{}", [("x-access-token", Token), ("idempotency-key", SharedKey)]);
        string bystander = StateOfAccount(1);
        string[] secrets = [$"{MarkedGold}", MarkedItem, "\"player1\"", "\"guest1\"", bystanderToken];

        // So much later that the fuzzer stays the latest player when the clock is put back.
        Time.Advance(TimeSpan.FromDays(5));
        await LogIn("fuzzer");
        Server.EditPlayer(player => Endow(player, wealth));
        grant = await GuestGrant("fuzzer");
        mutator = new Mutator(new Random(seed), bystanderSession, MarkedItem, "player1");
        HashSet<Route> served = [];
        // A victory takes several sound requests in a row, so these get more turns.
        Route[] battle =
        [
            .. Route.All.Where(route => route.Path.Contains("end_main_stage") || route.Path.EndsWith("_wave")),
        ];
        Assert.DoesNotContain(
            MarkedItem,
            (await Send("POST profile", "{}", [("x-access-token", Token), ("idempotency-key", SharedKey)])).Text
        );

        for (int i = 0; i < Requests; i++)
        {
            // Reads take no input, so most turns go to the requests that do.
            bool isFirstRound = i < Route.All.Count;
            var route = isFirstRound ? Route.All[i] : mutator.Pick(Route.All);
            while (!isFirstRound && route is { Verb: "GET", NeedsPlayer: true } && !mutator.OneIn(20))
                route = mutator.Pick(Route.All);
            if (!isFirstRound && mutator.OneIn(4))
                route = mutator.Pick(battle);
            Time.Advance(TimeSpan.FromSeconds(1));
            if (i == Requests / 2 && Server.ReadPlayer().Campaign.Current == StageIds.First)
                await WinStage();
            if (mutator.OneIn(150))
            {
                // Energy grows, limits turn over, and now and then the machine's clock is put back.
                Time.AdjustTime(Time.GetUtcNow().AddHours(mutator.Pick([1, 30, 30, -20])));
                grant = await GuestGrant("fuzzer");
            }
            var (path, body) = await SoundRequest(route);
            var before = Server.ReadPlayer();
            if (route.Path.Contains('{') && mutator.OneIn(3))
                path = path.Replace("/" + mutator.Pick(path.Split('/')[3..]), "/" + mutator.Word());
            if (!mutator.OneIn(3))
                body = mutator.Spoil(body);
            bool isStranger = !isFirstRound && mutator.OneIn(30);

            string request =
                $"{(!isFirstRound && mutator.OneIn(50) ? mutator.Pick(["GET", "POST", "PATCH", "DELETE"]) : route.Verb)} {path}";
            // The tokens of the publisher's service are genuine, but open no session.
            string token = isStranger
                ? mutator.Pick([mutator.Word(), $"{grant["accessToken"]}", $"{grant["refreshToken"]}"])
                : Token;
            (string, string)[] headers =
            [
                .. Credentials,
                .. Signatures(path, body),
                ("x-access-token", token),
                ("idempotency-key", $"{i}{mutator.Word()}"),
            ];

            var reply = await Send(request, body, headers);

            string what = $"Request {i}: {request} {body} gave {reply}";
            var after = Server.ReadPlayer();
            if (reply.Status == 200 && mutator.OneIn(5))
            {
                Assert.Equal(reply, await Send(request, body, headers));
                Assert.True(WireJson.WriteFields(after) == WireJson.WriteFields(Server.ReadPlayer()), what);
            }
            bool paysOnce = reply.Status == 200 && route.NeedsPlayer && !TakenInTurn.Contains(NameOf(route.Path));
            if (paysOnce && CostNothing(before, after) && mutator.OneIn(3))
            {
                headers[^1].Item2 += "again";
                var second = await Send(request, body, headers);
                Assert.True(
                    GoodsOf(after) == GoodsOf(Server.ReadPlayer()),
                    $"{what}, and paid again, which only {nameof(TakenInTurn)} may: {second}"
                );
                after = Server.ReadPlayer();
            }
            Assert.True(reply.Status < 500, what);
            Assert.False(secrets.Any(reply.Text.Contains), what);
            Assert.False(isStranger && route.NeedsPlayer && reply.Status == 200, what);
            // A price that wraps round, or is negative, would pay the buyer.
            if (path.EndsWith("consume") || path.EndsWith("revive"))
                Assert.True(
                    after.Wallet[Currency.Gold] <= before.Wallet[Currency.Gold]
                        && after.Wallet[Currency.Gem] <= before.Wallet[Currency.Gem],
                    what
                );
            Assert.True(Enum.GetValues<Currency>().All(currency => after.Wallet[currency] >= 0), what);
            Assert.True(after.Exp >= 0 && after.Inventory.Fragments.Values.All(count => count >= 0), what);
            if (reply.Status != 200)
                Assert.True(WireJson.WriteFields(before) == WireJson.WriteFields(after), what);
            else if (request.StartsWith(route.Verb))
                served.Add(route);
            if (reply.Status == 200 && path.EndsWith("login_ulmo"))
                Token = (string)reply.Json["data"]!["jwt_token"]!;
        }

        Assert.Equal(bystander, StateOfAccount(1));
        if (wealth == int.MaxValue)
            await GetThroughEverywhere(Route.All.Except(served));
        Token = bystanderToken;
        await Data("GET profile");
    }

    [Fact]
    public void EveryEndpointThatReadsInputHasASoundRequest()
    {
        var endpoints = Hooks.Marked<EndpointAttribute>().ToLookup(found => NameOf(found.Mark.Path));
        var unfuzzed =
            from endpoint in endpoints
            where endpoint.Key.Contains('{') || endpoint.Any(found => found.Method.GetParameters().Length > 1)
            where !Makers.ContainsKey(endpoint.Key)
            select endpoint.Key;
        Assert.True(!unfuzzed.Any(), $"Add a method that [Fuzzes] {string.Join(", ", unfuzzed)}.");
        Assert.Empty(Makers.Keys.Except(endpoints.Select(endpoint => endpoint.Key)));
    }

    /// <summary>Where chance has not served a rich player, a sound request must.</summary>
    private async Task GetThroughEverywhere(IEnumerable<Route> routes)
    {
        List<string> refused = [];
        foreach (var route in routes)
        {
            Reply? reply = null;
            for (int tries = 0; tries < 10 && reply?.Status != 200; tries++)
            {
                var (path, body) = await SoundRequest(route);
                reply = await Send(
                    $"{route.Verb} {path}",
                    body,
                    [.. Credentials, .. Signatures(path, body), ("x-access-token", Token)]
                );
            }
            if (reply!.Status != 200)
                refused.Add($"{route.Verb} {route.Path}: {reply.Text}");
        }
        Assert.True(
            refused.Count == 0,
            $"A method that [Fuzzes] these must first edit the player so that they succeed:\n{string.Join('\n', refused)}"
        );
    }

    /// <summary>Neither money, nor one of the day's turns, nor anything that the player held.</summary>
    private static bool CostNothing(Player before, Player after)
    {
        var today = Period.Day(after.LastSeen);
        var held = JToken.Parse(GoodsOf(after));
        return before.Deeds.Of(Deed.Purchase) == after.Deeds.Of(Deed.Purchase)
            && WireJson.WriteFields(before.Daily.In(today)) == WireJson.WriteFields(after.Daily.In(today))
            && JToken
                .Parse(GoodsOf(before))
                .SelectTokens("$..*")
                .Where(token => token.Type == JTokenType.Integer)
                .All(amount => (long?)held.SelectToken(amount.Path) >= (long)amount);
    }

    private static string GoodsOf(Player player) =>
        WireJson.WriteFields(
            new
            {
                player.Wallet,
                player.Inventory,
                player.SideKicks,
                player.TechParts,
                player.MountShards,
                player.Season.In(default).Purse,
            }
        );

    private static string NameOf(string path) => path.Replace(EndpointAttribute.GameApi, "");

    private void Endow(Player player, int wealth)
    {
        foreach (var currency in Enum.GetValues<Currency>())
            player.Wallet[currency] = wealth;
        player.Exp = wealth;
        player.Level = wealth == int.MaxValue ? Server.Tables.AccountLevels.Count - 1 : 1;
        foreach (var item in player.Inventory.Items)
            player.Inventory.Fragments[item.ItemId] = wealth;
        foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
            player.Features[feature] = GameFeatureStatus.UNLOCK;
    }

    /// <summary>Made over the spoiled body, so that it gets past the check.</summary>
    private (string, string)[] Signatures(string path, string body)
    {
        const string Day = "20300101",
            Date = Day + "T090000Z";
        var settings = Server.Tables.Settings;
        (string, string)[] common =
        [
            ("content-type", "application/json; charset=utf-8"),
            ("host", new Uri(Server.Url).Authority),
        ];
        (string, string)[] events = [("x-halvo-date", Date)];
        (string, string)[] client = [("x-ulmo-client", settings.ClientId), ("x-ulmo-date", Date)];
        string eventSignature = RequestSigning.Authorization(
            "HALVO1-HMAC-SHA256",
            ("POST", path, Date, body),
            [.. common, .. events],
            settings.AnalyticsKeyPrefix + settings.AnalyticsSecretKey,
            [Day, settings.AnalyticsAppName, "prod", "halvo1_request"],
            settings.AnalyticsAccessKey
        );
        string clientSignature = RequestSigning.Authorization(
            "ULMO1-HMAC-SHA256",
            ("POST", path, Date, body),
            [.. common, .. client],
            settings.ClientKeyPrefix + settings.ClientSecret,
            [Day, settings.ClientId, "production", "ulmo1_request"]
        );
        return [.. events, .. client, ("Authorization", eventSignature), ("x-ulmo-authorization", clientSignature)];
    }

    private string StateOfAccount(int account)
    {
        using var database = new Database(Folder);
        return WireJson.WriteFields(new PlayerStore(database).Find(account));
    }

    private async Task<(string Path, string Body)> SoundRequest(Route route)
    {
        var maker = Makers.GetValueOrDefault(NameOf(route.Path));
        var sound = maker?.Invoke(this, BindingFlags.DoNotWrapExceptions, null, null, null) switch
        {
            Task<Sound> pending => await pending,
            Sound ready => ready,
            _ => new Sound("{}"),
        };
        var segments = new Queue<object>(sound.Segments);
        return (
            string.Join('/', route.Path.Split('/').Select(step => step.StartsWith('{') ? segments.Dequeue() : step)),
            sound.Body
        );
    }

    /// <param name="Segments">What stands for the path's {names}, in order.</param>
    private sealed record Sound(string Body, params object[] Segments);

    /// <summary>
    /// Marks a method that returns a <see cref="Sound"/> request for these paths, or a task of one. It may first edit the
    /// player or send other requests, so that its own can succeed. A path without one gets an empty body.
    /// </summary>
    [AttributeUsage(AttributeTargets.Method)]
    private sealed class FuzzesAttribute(params string[] paths) : Attribute
    {
        public string[] Paths => paths;
    }
}
