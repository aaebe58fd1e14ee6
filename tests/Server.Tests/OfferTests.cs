/*
 * Follows a player's timed offers through requests while the test moves the clock. A test brings
 * its player to a chapter with Reach, looks at an offer with GET and buys it with POST; an empty
 * answer means that the offer is not to be had, and 409 that the purchase is refused. Some offers
 * start only when asked to, which is what the bodies Check and Begin tell apart. The expected
 * lists of running offers depend on the order in which Running asks for them.
 */
namespace Duskmere.Server.Tests;

public sealed class OfferTests : ServerTest
{
    /// <summary>
    /// Check only looks at an offer, while Begin also starts its time if it may run now.
    /// </summary>
    private const string Check = """{"check":true}""",
        Begin = """{"check":false}""";

    /// <summary>
    /// Running reports in this order, so the expected lists in the tests must keep to it.
    /// </summary>
    private static readonly string[] ByProgress =
    [
        "kick_start_299",
        "kick_start_499",
        "survivor_pack",
        "purple_gauntlet",
        "kick_start_shop",
    ];

    public OfferTests()
    {
        IsInTown = true;
        // Set here, before a test's first login, so that the chapters passed to Reach fit these
        // numbers.
        Server.SetTable("features", """{"UNLOCK_ROOKIEGIFT":3,"UNLOCK_STARTERPACK":8,"UNLOCK_KICK_STARTER_PACK":10}""");
    }

    /// <summary>
    /// Read from the test's clock at each use, so it moves with Time.Advance.
    /// </summary>
    private long Now => Time.GetUtcNow().ToUnixTimeSeconds();

    [Fact]
    public async Task ThreeOffersRunAtOnceOneOfThemForAnOccasionAndTheOthersWait()
    {
        await Reach(2);
        Assert.Empty(await Running());
        Assert.Equal(409, (await Send("POST survivor_pack")).Status);

        // The one purchase opens the value packs to this player. With equipment_quality_up as the
        // third running offer there is no room left, so out_of_gold stays empty although the
        // player may be short of gold.
        await Reach(18, player => player.Deeds[Deed.Purchase] = 1);
        Assert.Equal(["kick_start_299", "survivor_pack"], await Running());
        Assert.NotEmpty(await Data("GET equipment_quality_up"));
        Assert.Empty(await Data("GET out_of_gold", Check));

        var shown = (await Data("GET kick_start_299"))[0]!;
        Assert.Equal(shown["item_list"], (await Data("POST kick_start_299"))["item_list"]);
        Assert.Equal(409, (await Send("POST kick_start_299")).Status);
        // The purchase must outlast the restart, and the place it freed goes to the next kick
        // start pack.
        Restart();
        Assert.Equal(["kick_start_499", "survivor_pack"], await Running());

        // After 48 hours the survivor pack has run out unbought. It can't be bought any more, and
        // purple_gauntlet takes its place.
        Time.Advance(TimeSpan.FromHours(48));
        await LogIn();
        Assert.Equal(409, (await Send("POST survivor_pack")).Status);
        Assert.Equal(["kick_start_499", "purple_gauntlet"], await Running());
        // The first 60 days end kick_start_499 and let kick_start_shop in. The next 60 end that
        // one too, while purple_gauntlet stays.
        foreach (
            var last in (string[][])
                [
                    ["purple_gauntlet", "kick_start_shop"],
                    ["purple_gauntlet"],
                ]
        )
        {
            Time.Advance(TimeSpan.FromDays(60));
            await LogIn();
            Assert.Equal(last, await Running());
        }
    }

    [Fact]
    public async Task OutOfGoldBeginsOnlyWhenAskedForRunsTwoHoursAndRests()
    {
        await Reach(4);
        // The offer is listed without an expiry, as it could begin but has not, and so it can't be
        // bought yet.
        Assert.Null(await GoldExpiry(Check));
        Assert.Equal(409, (await Send("POST out_of_gold")).Status);
        var end = Now + 7200;
        Assert.Equal(end, await GoldExpiry(Begin));

        // One second before the end, a second Begin must give the same expiry and not a longer
        // one.
        Time.Advance(TimeSpan.FromSeconds(7199));
        Assert.Equal(end, await GoldExpiry(Begin));
        // 7199 seconds and 22 hours make 86399 since the beginning, when even Begin gets nothing.
        // One second later a full day has passed and the offer can be had again.
        Time.Advance(TimeSpan.FromHours(22));
        Assert.Empty(await Data("GET out_of_gold", Begin));
        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Null(await GoldExpiry(Check));

        async Task<long?> GoldExpiry(string body) =>
            (long?)(await Data("GET out_of_gold", body)).Single()["out_of_gold_expiry"];
    }

    [Theory]
    [InlineData("equipment_quality_up", "equipment_quality_expiry", 24)]
    [InlineData("adventure", "adventure_expiry", 48)]
    [InlineData("combat_care", "combat_care_expiry", 12)]
    public async Task AValuePackIsForThoseWhoHaveBoughtBefore(string path, string expiryKey, int hours)
    {
        // Level and lost stage are given from the start, so a purchase is the only thing still
        // missing. Buying the survivor pack supplies it.
        await Reach(5, player => (player.Level, player.Deeds[Deed.StageLost]) = (20, 1));
        Assert.Empty(await Data($"GET {path}"));
        await Data("POST survivor_pack");
        var pack = (await Data($"GET {path}")).Single();
        Assert.Equal(Now + hours * 3600, (long)pack[expiryKey]!);

        // Only the pack that was shown can be bought, so its id is taken from the GET answer.
        Assert.Equal(404, (await Send($"POST {path}", """{"pack_id":1}""")).Status);
        var grant = (await Data($"POST {path}", $$"""{"pack_id":{{pack["packID"]}}}""")).Single();
        Assert.NotEmpty(grant["loginData"]!);
        Assert.Empty(await Data($"GET {path}"));
    }

    [Fact]
    public async Task AThreeDayPackPaysEachDayOnceNeverEarlyAndOutlastsItsOffer()
    {
        await Reach(8);
        Assert.Equal(409, await Claim(1));
        Time.Advance(TimeSpan.FromHours(71));
        await Data("POST new_starter_pack", """{"pack_id":300000601}""");
        Assert.Equal(409, (await Send("POST new_starter_pack", """{"pack_id":300000601}""")).Status);

        // Days count from the purchase. After 86399 seconds day 1 has already been paid, days 2
        // and 3 are still to come, and a day 4 does not exist, hence 404. With the next second day
        // 2 opens, pays once, and leaves day 3 shut.
        Time.Advance(TimeSpan.FromSeconds(86399));
        Assert.Equal((409, 409, 409, 404), (await Claim(1), await Claim(2), await Claim(3), await Claim(4)));
        // A second pack can't be bought while the first still has days to pay.
        Assert.Equal(409, (await Send("POST new_starter_pack", """{"pack_id":300000602}""")).Status);
        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal((200, 409, 409), (await Claim(2), await Claim(2), await Claim(3)));

        // The pack stays listed as long as a day is unclaimed, however late the player returns.
        // Claiming day 3 ends it.
        Time.Advance(TimeSpan.FromDays(5));
        await LogIn();
        Assert.Equal(300000601, (int)(await Data("GET new_starter_pack")).Single()["pack_id"]!);
        Assert.Equal((200, 409), (await Claim(3), await Claim(3)));
        Assert.Empty(await Data("GET new_starter_pack"));

        async Task<int> Claim(int day) =>
            (await Send("POST claim_new_starter_pack", $$"""{"pack_id":300000601,"day":{{day}}}""")).Status;
    }

    [Fact]
    public async Task TheSingleStarterPacksComeOneAfterTheOtherAndThenNoMore()
    {
        await Reach(8);
        // Check finds nothing on either turn because the pack has not begun; Begin brings it, and
        // buying it clears the way for the next. After both, even Begin finds nothing.
        foreach (var packId in (int[])[300000656, 300000657])
        {
            Assert.Empty(await Data("GET starter_pack", Check));
            Assert.Equal(packId, (int)(await Data("GET starter_pack", Begin))[0]!["items"]![0]!["pack_id"]!);
            await Data("POST starter_pack");
        }
        Time.Advance(TimeSpan.FromDays(30));
        await LogIn();
        Assert.Empty(await Data("GET starter_pack", Begin));
    }

    [Fact]
    public async Task TheEndlessChainGivesOnlyItsHeadNeverRunsOutAndBeginsAgainEachWeek()
    {
        await Reach(2);
        Assert.Empty((await Data("GET shop_live_ops"))["shop_live_ops"]!);
        await Reach(3);
        var chain = (await Data("GET shop_live_ops"))["shop_live_ops"]!;
        var first = chain[0]!["pack_id"];
        // Taking the second step is refused. Taking the head gives back the rest in the same order
        // with one new step at the end, so the chain keeps its length however often this is done.
        for (var step = 0; step < 17; step++)
        {
            Assert.Equal(409, (await Take(chain[1]!)).Status);
            var next = (await Take(chain[0]!)).Json["data"]!["shop_live_ops"]!;
            Assert.Equal(chain.Skip(1), next.SkipLast(1));
            chain = next;
        }
        // Seventeen steps were taken, but just four of them count as purchases.
        Assert.Equal(4, Server.ReadPlayer().Deeds.Of(Deed.Purchase));

        // About ten years on, the chain starts from the same first pack, and its expiry lies no
        // more than one week ahead.
        Time.Advance(TimeSpan.FromDays(3653));
        await LogIn();
        var later = await Data("GET shop_live_ops");
        Assert.Equal(first, later["shop_live_ops"]![0]!["pack_id"]);
        Assert.InRange((long)later["shop_live_ops_expiry"]! - Now, 1, Period.WeekSeconds);

        Task<Reply> Take(JToken step) => Send("POST shop_live_ops", $$"""{"pack_id":{{step["pack_id"]}}}""");
    }

    /// <summary>
    /// One item that the chest does not list spoils the whole request, and so do three picks for
    /// two chests; in both cases nothing is given or used up. A value or rarity sent along is
    /// ignored: asking for 9 still gives one item.
    /// </summary>
    [Theory]
    [InlineData("", 400, 0)]
    [InlineData("null", 404, 0)]
    [InlineData("""{"item_id":2100001},{"item_id":1110010}""", 404, 0)]
    [InlineData("""{"item_id":2100001},{"item_id":2100001},{"item_id":2100001}""", 409, 0)]
    [InlineData("""{"item_id":2100001,"value":9,"item_current_rarity":"11"}""", 200, 1)]
    [InlineData("""{"item_id":2100001},{"item_id":2100001}""", 200, 2)]
    public async Task AChoiceChestGivesOneListedItemForEachChestHeld(string picks, int status, int given)
    {
        await Reach(4, player => player.Inventory.ChoiceChests[2400060] = 2);
        var before = Server.ReadPlayer().Inventory.Items.Count;
        Assert.Equal(status, (await Send("POST choice_chest/2400060", $$"""{"items":[{{picks}}]}""")).Status);
        var inventory = Server.ReadPlayer().Inventory;
        // New items are added at the end, so skipping the earlier count leaves just those from the
        // chests.
        Assert.Equal(
            Enumerable.Repeat((2100001, Rarity.Better), given),
            inventory.Items.Skip(before).Select(item => (item.ItemId, item.Rarity))
        );
        Assert.Equal(2 - given, inventory.ChoiceChests[2400060]);
    }

    /// <summary>
    /// Chapters count from 1, so chapter 18 is StageIds.First + 17. The edit runs after the chapter
    /// is set and may override it. The closing profile request takes the edited player through the
    /// server once before the test looks at the offers.
    /// </summary>
    private async Task Reach(int chapter, Action<Player>? edit = null)
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            player.Campaign.Current = StageIds.First + chapter - 1;
            edit?.Invoke(player);
        });
        await Data("GET profile");
    }

    private async Task<List<string>> Running()
    {
        List<string> running = [];
        foreach (var path in ByProgress)
        {
            if ((await Data($"GET {path}")).Any())
                running.Add(path);
        }
        return running;
    }
}
