namespace Duskmere.Server.Tests;

/// <summary>One player sends sound and spoiled requests to every endpoint, in any order, while another looks on.</summary>
public class FuzzTests : ServerTest
{
    private const int Requests = 1500;

    /// <summary>Only the bystander has these.</summary>
    private const int MarkedGold = 918273645;
    private const string MarkedItem = "bystanders-item";
    private const string SharedKey = "shared";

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
        var grant = await GuestGrant("fuzzer");
        var mutator = new Mutator(new Random(seed), bystanderSession, MarkedItem, "player1");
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
            if (mutator.OneIn(150))
            {
                // Energy grows, limits turn over, and now and then the machine's clock is put back.
                Time.AdjustTime(Time.GetUtcNow().AddHours(mutator.Pick([1, 30, 30, -20])));
                grant = await GuestGrant("fuzzer");
            }
            var before = Server.ReadPlayer();
            var (path, body) = SoundRequest(route, before, grant, mutator);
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
        Assert.True(Server.ReadPlayer().Campaign.Current > StageIds.First, "The fuzzer never won a stage.");
        Token = bystanderToken;
        await Data("GET profile");
        // A rich player gets through everywhere: a new endpoint needs a sound request below.
        if (wealth == int.MaxValue)
            Assert.Empty(Route.All.Except(served).Select(route => route.Path));
    }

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

    private (string Path, string Body) SoundRequest(Route route, Player player, JToken grant, Mutator mutator)
    {
        string? session = player.Campaign.Sessions.LastOrDefault()?.Id;
        int stage = mutator.OneIn(4) ? StageIds.First : player.Campaign.Current;
        // Mostly the wave that is due, or no stage would ever be won.
        int due = Math.Min(
            3,
            player.Campaign.Sessions.LastOrDefault()?.Runs.GetValueOrDefault(stage)?.PaidWaves.Count + 1 ?? 1
        );
        int wave = mutator.OneIn(3) ? mutator.Pick([1, 2, 3]) : due;
        var group = mutator.Pick(Server.Tables.Shop.FindAll(group => group.Packs.Count > 0));
        var pack = mutator.Pick(group.Packs);
        string path = route
            .Path.Replace("{version}", "1.0.0")
            .Replace("{name}", "stage")
            .Replace("{talent}", $"{player.TalentLevel + 1}")
            .Replace("{group}/{pack}", $"{(int)group.Id}/{pack.Id}");
        string body = route.Path.Replace(EndpointAttribute.GameApi, "") switch
        {
            "/oauth/token" => mutator.OneIn(2)
                ? """{"grantType":"authorization_code","idType":"GUEST","deviceId":"fuzzer"}"""
                : $$"""{"grantType":"refresh_token","refreshToken":"{{grant["refreshToken"]}}"}""",
            "/events" => """[{"name":"open"}]""",
            "login_ulmo" => $$"""{"ulmoToken":"{{grant["accessToken"]}}","version":"1.0.0"}""",
            "profile" or "tutorial_step" =>
                $$"""{"data_stage":{"id_stage_select":{{stage}}},"tutorial_step":1,"seq_id":1}""",
            "feature_list" => """{"feature_name":"UNLOCK_SHOP","status":2}""",
            "ad/show" => """{"adType":1}""",
            "consume" => """{"type":"Gold","amount":150}""",
            "revive" => """{"price_type":"Gem","price_value":80}""",
            "level_up_equipment" => """{"id":"item1"}""",
            "equip_by_slot" => """{"addon_tower_1":"item1","addon_dojo_2":"","weapon":""}""",
            "shop/{group}/{pack}" => $$"""{"price_id":"{{mutator.Pick(pack.Prices).Id}}"}""",
            "finish_wave" => $$"""{"game_session_id":"{{session}}","wave":{{wave}},"chapter":{{stage}}}""",
            "enemy_drop" => """{"item_list":[{"item_id":2400003,"value":5},{"item_id":2400002,"value":1}]}""",
            "end_main_stage_v2" =>
                $$"""{"game_session_id":"{{session}}","stage":{{stage}},"status":{{mutator.Pick([0, 1])}},"time":{{wave}}}""",
            _ => "{}",
        };
        return (path, body);
    }
}
