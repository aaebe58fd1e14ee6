namespace Duskmere.Server.Tests;

/// <summary>One player sends sound and spoiled requests to every endpoint, in any order, while another looks on.</summary>
public class FuzzTests : ServerTest
{
    private const int Requests = 1500;

    /// <summary>Only the bystander has these.</summary>
    private const int MarkedGold = 918273645;
    private const string MarkedItem = "bystanders-item";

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
        string bystander = StateOfAccount(1);
        string[] secrets = [$"{MarkedGold}", MarkedItem, "\"player1\"", "\"guest1\"", bystanderToken];

        await LogIn("fuzzer");
        Server.EditPlayer(player => Endow(player, wealth));
        var grant = await GuestGrant("fuzzer");
        var mutator = new Mutator(new Random(seed), bystanderSession, MarkedItem, "player1");
        HashSet<Route> served = [];

        for (int i = 0; i < Requests; i++)
        {
            // Reads take no input, so most turns go to the requests that do.
            var route = i < Route.All.Count ? Route.All[i] : mutator.Pick(Route.All);
            while (i >= Route.All.Count && route is { Verb: "GET", NeedsPlayer: true } && !mutator.OneIn(20))
                route = mutator.Pick(Route.All);
            Time.Advance(TimeSpan.FromSeconds(1));
            var before = Server.ReadPlayer();
            var (path, body) = SoundRequest(route, before, grant, mutator);
            if (route.Path.Contains('{') && mutator.OneIn(3))
                path = path.Replace("/" + mutator.Pick(path.Split('/')[3..]), "/" + mutator.Word());
            if (!mutator.OneIn(3))
                body = mutator.Spoil(body);
            bool isStranger = mutator.OneIn(30);

            var reply = await Send(
                $"{route.Verb} {path}",
                body,
                [
                    .. Credentials,
                    ("x-access-token", isStranger ? mutator.Word() : Token),
                    ("idempotency-key", $"{i}{mutator.Word()}"),
                ]
            );

            string what = $"Request {i}: {route.Verb} {path} {body} gave {reply}";
            var after = Server.ReadPlayer();
            Assert.True(reply.Status < 500, what);
            Assert.False(secrets.Any(reply.Text.Contains), what);
            Assert.False(isStranger && route.NeedsPlayer && reply.Status == 200, what);
            Assert.True(Enum.GetValues<Currency>().All(currency => after.Wallet[currency] >= 0), what);
            Assert.True(after.Exp >= 0 && after.Inventory.Fragments.Values.All(count => count >= 0), what);
            if (reply.Status != 200)
                Assert.True(WireJson.WriteFields(before) == WireJson.WriteFields(after), what);
            else
                served.Add(route);
            if (reply.Status == 200 && path.EndsWith("login_ulmo"))
                Token = (string)reply.Json["data"]!["jwt_token"]!;
        }

        Assert.Equal(bystander, StateOfAccount(1));
        Token = bystanderToken;
        await Data("GET profile");
        // A rich player gets through everywhere, but for the signed requests: a new endpoint needs a sound request below.
        if (wealth == int.MaxValue)
            Assert.Equal(["/events", "/signature"], Route.All.Except(served).Select(route => route.Path).Order());
    }

    private static void Endow(Player player, int wealth)
    {
        foreach (var currency in Enum.GetValues<Currency>())
            player.Wallet[currency] = wealth;
        foreach (var item in player.Inventory.Items)
            player.Inventory.Fragments[item.ItemId] = wealth;
        foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
            player.Features[feature] = GameFeatureStatus.UNLOCK;
    }

    private string StateOfAccount(int account)
    {
        using var database = new Database(Folder);
        return WireJson.WriteFields(new PlayerStore(database).Find(account));
    }

    private (string Path, string Body) SoundRequest(Route route, Player player, JToken grant, Mutator mutator)
    {
        string? session = player.Campaign.Sessions.LastOrDefault()?.Id;
        int stage = player.Campaign.Current;
        int wave = mutator.Pick([1, 2, 3]);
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
                $$"""{"game_session_id":"{{session}}","stage":{{stage}},"status":{{wave % 2}},"time":{{wave}}}""",
            _ => "{}",
        };
        return (path, body);
    }
}
