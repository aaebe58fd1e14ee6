/*
 * Buys crates, packs, funds, talents and building levels from a live server and compares the
 * status codes with what the player then owns. OpenEverything logs in, sets gems and gold to exact
 * amounts and opens the features. Tests then edit other balances directly, and Buy gives back only
 * the status, so that a row of attempts can be compared as a list. A 409 means that the player's
 * state forbids the request, a 404 that the thing or price asked for does not exist for him. Time
 * moves only where a test moves it.
 */
namespace Duskmere.Server.Tests;

/// <summary>The shop's buys, building levels and talents.</summary>
public class ShopTests : ServerTest
{
    /// <summary>
    /// Logs in first, since the edit needs a player. Gems and gold are overwritten, not added to,
    /// so what a new player starts with does not disturb the sums. Other currencies keep their
    /// value.
    /// </summary>
    private async Task OpenEverything(int gems = 0, int gold = 0)
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            (player.Wallet[Currency.Gem], player.Wallet[Currency.Gold]) = (gems, gold);
            foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
        });
    }

    private async Task<int> Buy(string pack, string price) =>
        (await Send($"POST shop/{pack}", $$"""{"price_id":"{{price}}"}""")).Status;

    [Fact]
    public async Task ABuyChecksTheGateTheBalanceAndThePrice()
    {
        await LogIn();
        // Only logged in, with the shop still closed: even a crate for a video is refused.
        Assert.Equal(409, await Buy("2370000/2370001", "video"));

        await OpenEverything(gems: 49);
        var groups = (await Data("GET shop")).Select(group => (int)group["item_group_ID"]!);
        Assert.Equal([2310000, 2320000, 2350000, 2360000, 2370000, 2380000, 2390000], groups);
        Assert.Equal(409, await Buy("2380000/2380001", "gems"));
        Assert.Equal(409, await Buy("2380000/2380001", "key"));
        // This pack has no price in videos, which is an unknown price and not a lack of means,
        // hence 404 and not 409.
        Assert.Equal(404, await Buy("2380000/2380001", "video"));
        Assert.Equal((49, 0), (Balance(Currency.Gem), Server.ReadPlayer().Inventory.Fragments.Count));
    }

    [Fact]
    public async Task AVideoCrateHasATimerAndADailyLimit()
    {
        await OpenEverything();
        List<int> answers = [];
        // Attempts at minutes 0, 4, 5, 10 and 15 and a day later. Minute 4 is too early, but that
        // refusal does not restart the timer, so minute 5 succeeds. Minute 15 has waited long
        // enough and fails as the fourth crate of the day.
        foreach (var minutes in (int[])[0, 4, 1, 5, 5, 24 * 60])
        {
            Time.Advance(TimeSpan.FromMinutes(minutes));
            await LogIn();
            answers.Add(await Buy("2390000/2390001", "video"));
        }
        Assert.Equal([200, 409, 200, 200, 409, 200], answers);
    }

    /// <summary>He comes once a day, between 17:00 and 23:00.</summary>
    [Fact]
    public async Task AMonthOfEveningsMissesNoFreeCrate()
    {
        await OpenEverything();
        var start = Time.GetUtcNow().Date;
        var (watch, captain) = (0, 0);
        for (int day = 0; day < 28; day++)
        {
            // day * 5 % 7 runs through 0, 5, 3, 1, 6, 4, 2, so the visits fall on all hours from
            // 17 to 23. Some are only 22 hours apart, and a crate that came back after a full 24
            // hours would be missed.
            Time.AdjustTime(start.AddDays(day).AddHours(17 + day * 5 % 7));
            await LogIn();
            watch += await Buy("2350000/2350001", "video") == 200 ? 1 : 0;
            captain += await Buy("2350000/2350002", "video") == 200 ? 1 : 0;
        }
        // The first crate is free on each of the 28 evenings, the second on every other one.
        Assert.Equal((28, 14), (watch, captain));
    }

    [Theory]
    [InlineData("2390000/2390001", "video", 1)]
    [InlineData("2390000/2390001", "key", 1)]
    [InlineData("2350000/2350001", "video", 1)]
    [InlineData("2380000/2380001", "ten_keys", 10)]
    [InlineData("2380000/2380001", "ten", 10)]
    public async Task ACrateCountsOnceHoweverMuchItHolds(string pack, string price, int crates)
    {
        await OpenEverything(gems: 450);
        // The price "ten" is paid in gems and refused to a player who holds ten keys, so that case
        // starts with none.
        Server.EditPlayer(player => player.Wallet[Currency.BuildingSilverKey] = price == "ten" ? 0 : 10);
        Assert.Equal((200, crates), (await Buy(pack, price), Server.ReadPlayer().Deeds.Of(Deed.CrateOpened)));
    }

    [Fact]
    public async Task PlayMoneyPaysForPacksAndIsSavedUpToACap()
    {
        Server.AllowancePerDay = 500;
        await OpenEverything(gold: 1000);
        Assert.Equal(200, await Buy("2360000/2360002", "store_2360002"));
        // The first day's 500 cents less 499 for the pack leave 1.
        Assert.Equal((300, 1), (Balance(Currency.Gem), Balance(Currency.Allowance)));

        // A growth fund is $9.99: two days, less the cent that is left.
        var refused = await Send("POST funds", """{"pack_id":30000202}""");
        Assert.Equal((409, ErrorCodes.TooDear), (refused.Status, refused.ErrorCode));
        var shortage = refused.Json["data"]!["shortage"]!.ToObject<Shortage>()!;
        // The fund lacks 999 - 1 = 998 cents. At 500 a day a cent takes 86,400 / 500 = 172 whole
        // seconds, so the wait is 171,656 seconds. The steps below check that it is exact: refused
        // one second before, sold on time.
        Assert.Equal((998, 998 * 172), (shortage.cents, shortage.seconds));
        Assert.Equal(1, Server.ReadPlayer().Deeds.Of(Deed.Purchase));

        Time.Advance(TimeSpan.FromSeconds(shortage.seconds - 1));
        await LogIn();
        Assert.Equal(409, (await Send("POST funds", """{"pack_id":30000202}""")).Status);
        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(200, (await Send("POST funds", """{"pack_id":30000202}""")).Status);

        Time.Advance(TimeSpan.FromDays(100));
        await LogIn();
        // A hundred days would bring 50,000 cents, but saving stops at 10,000.
        Assert.Equal(10_000, Balance(Currency.Allowance));
    }

    [Fact]
    public async Task OnlyTheFirstGemPackIsDoubled()
    {
        await OpenEverything();
        await Buy("2360000/2360001", "store_2360001");
        await Buy("2360000/2360001", "store_2360001");
        // The first pack gives 50 gems and the second 25.
        Assert.Equal(3 * 25, Balance(Currency.Gem));
    }

    [Fact]
    public async Task EveryTenDrawsBringANewBuildingUntilAllAreOwned()
    {
        // Exactly enough gems for eleven draws of ten, so a draw that cost more would fail the
        // last one.
        await OpenEverything(gems: 450 * 11);
        for (var i = 0; i < 11; i++)
        {
            var rewards = (await Data("POST shop/2380000/2380001", """{"price_id":"ten"}"""))["item_list"]!;
            Assert.Equal(10, rewards.Count());
            Assert.Contains(
                rewards,
                line => line["item_current_rarity"]!.ToObject<kwb.Rarity>() == kwb.Rarity.Excellent
            );
        }
        Assert.Equal(
            Server.Tables.Buildings.Select(building => building.Id).Order(),
            Server.ReadPlayer().Inventory.Items.Select(item => item.ItemId).Distinct().Order()
        );
    }

    [Fact]
    public async Task APlainCopyIsOfABuildingThatIsNotExcellentYetWhileThereIsOne()
    {
        await OpenEverything();
        Server.EditPlayer(player =>
        {
            player.Wallet[Currency.BuildingSilverKey] = 99;
            player.Inventory.Items.ForEach(item => item.Rarity = kwb.Rarity.Excellent);
            player.Inventory.Items[2].Rarity = kwb.Rarity.Better;
        });
        // With one building below Excellent, all forty copies must be of it. Its id is read before
        // the crates are opened.
        Assert.Equal([Server.ReadPlayer().Inventory.Items[2].ItemId], await Copies());

        // Run again because the forty new copies are not Excellent themselves. With nothing left
        // to prefer, the copies must be of several buildings.
        Server.EditPlayer(player => player.Inventory.Items.ForEach(item => item.Rarity = kwb.Rarity.Excellent));
        Assert.True((await Copies()).Length > 1);

        async Task<int[]> Copies()
        {
            int before = Server.ReadPlayer().Inventory.Items.Count;
            for (var i = 0; i < 40; i++)
                Assert.Equal(200, await Buy("2390000/2390001", "key"));
            // Relies on new items being appended after those already owned.
            return [.. Server.ReadPlayer().Inventory.Items.Skip(before).Select(item => item.ItemId).Distinct()];
        }
    }

    [Fact]
    public async Task WithTenKeysInHandTenCratesCostNoGems()
    {
        await OpenEverything(gems: 450);
        Server.EditPlayer(player => player.Wallet[Currency.BuildingSilverKey] = 10);

        // The order matters: the gem price is tried while the keys are still there and must be
        // refused, though the gems would do.
        int[] answers = [await Buy("2380000/2380001", "ten"), await Buy("2380000/2380001", "ten_keys")];

        Assert.Equal([409, 200], answers);
        Assert.Equal((450, 0), (Balance(Currency.Gem), Balance(Currency.BuildingSilverKey)));
        Assert.Equal(200, await Buy("2380000/2380001", "ten"));
    }

    [Fact]
    public async Task OnlyTheNextTalentCanBeBoughtAndOnlyWithItsGold()
    {
        await OpenEverything(gold: 224);
        List<int> answers = [];
        foreach (var talent in (int[])[2, 1, 1, 2])
            answers.Add((await Send($"PATCH evolve/updateEvolve/{talent}", "{}")).Status);
        // Talent 2 is refused before talent 1. Talent 1 costs 100 of the 224 gold and cannot be
        // bought twice. Talent 2 is then next in line but costs more than the 124 left.
        Assert.Equal([409, 200, 409, 409], answers);
        Assert.Equal((1, 124), (Server.ReadPlayer().TalentLevel, Balance(Currency.Gold)));
    }

    /// <summary>
    /// Level 1 asks for five fragments: four change nothing, six leave one. Level 30 is the top,
    /// where even 999 fragments are kept.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 1, 4)]
    [InlineData(1, 6, 2, 1)]
    [InlineData(30, 999, 30, 999)]
    public async Task ABuildingLevelTakesItsFragments(int level, int fragments, int levelAfter, int fragmentsAfter)
    {
        await OpenEverything();
        var item = Server.ReadPlayer().Inventory.Items[0];
        Server.EditPlayer(player =>
            (player.Inventory.Items[0].Level, player.Inventory.Fragments[item.ItemId]) = (level, fragments)
        );
        await Send("POST level_up_equipment", $$"""{"id":"{{item.Id}}"}""");
        var inventory = Server.ReadPlayer().Inventory;
        Assert.Equal((levelAfter, fragmentsAfter), (inventory.Items[0].Level, inventory.Fragments[item.ItemId]));
    }

    /// <summary>
    /// The cases in turn: a fitting slot, a slot of another kind, one item in two slots, and an
    /// item that the player does not own.
    /// </summary>
    [Theory]
    [InlineData("""{"addon_tower_3":"item1"}""", 200)]
    [InlineData("""{"addon_dojo_1":"item1"}""", 400)]
    [InlineData("""{"addon_tower_1":"item1","addon_tower_2":"item1"}""", 400)]
    [InlineData("""{"weapon":"stolen"}""", 404)]
    public async Task ASlotTakesOneOwnedItemOfItsKind(string slots, int status)
    {
        await OpenEverything();
        Assert.Equal(status, (await Send("POST equip_by_slot", slots)).Status);
    }
}
