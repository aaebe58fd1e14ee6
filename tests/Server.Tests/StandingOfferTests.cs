/*
 * Plays a customer of the shop, the cards, the funds, the piggy bank and the discount packs, and
 * judges the server mostly by its status: 200 for a deal, 409 for a refusal, 404 for a price or
 * tier that does not exist. Open logs in and unlocks the features, Order and Buy send one purchase
 * or claim, and Pass moves the clock and logs in again. State carries over within a test, so the
 * orders must stay in their sequence: many a 409 is there only because of the 200 before it.
 */
namespace Duskmere.Server.Tests;

/// <summary>The daily shop, chapter packs, cards, funds, the piggy bank and the discount shop.</summary>
public class StandingOfferTests : ServerTest
{
    private const int AdFree = 30000101,
        Monthly = 30000102,
        Lifetime = 30000103,
        SevenDays = 30000104;

    /// <summary>
    /// The edit runs after the features are unlocked, so a test can still change any of them.
    /// </summary>
    private async Task Open(Action<Player>? edit = null)
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
                player.Features[feature] = GameFeatureStatus.UNLOCK_SHOWED;
            edit?.Invoke(player);
        });
    }

    /// <summary>
    /// Takes fractions for hours, as in 0.2 / 24, and a negative number to turn the clock back. The
    /// new login lets the server see the player at the new time.
    /// </summary>
    private async Task Pass(double days)
    {
        Time.AdjustTime(Time.GetUtcNow().AddDays(days));
        await LogIn();
    }

    /// <summary>
    /// Gives back the bare status, so a refusal is an answer to compare and not a failure. Packs
    /// without tiers send level 0.
    /// </summary>
    private async Task<int> Order(string path, int pack, int tier = 0) =>
        (await Send($"POST {path}", $$"""{"pack_id":{{pack}},"level_required":{{tier}}}""")).Status;

    private async Task<int> Buy(int group, int pack, string price) =>
        (await Send($"POST shop/{group}/{pack}", $$"""{"price_id":"{{price}}"}""")).Status;

    /// <summary>
    /// Single throws if the section is missing, so an empty result means that the section is there
    /// with nothing in it. The server's order is kept, since tests pick by position.
    /// </summary>
    private async Task<int[]> OnSale(int group) =>
        [
            .. (await Data("GET shop")).Single(section => (int)section["item_group_ID"]! == group)["items"]!.Select(
                pack => (int)pack["pack_id"]!
            ),
        ];

    [Fact]
    public async Task NothingIsSoldOrDrawnThatAPlayerCannotUseAnyMore()
    {
        // Repulsor is watched but expected in neither answer: if it were ever on sale, the first
        // comparison would fail.
        const int AnyPart = 2320025,
            AnyShards = 2320028,
            Bit = 2320029,
            Repulsor = 2320030;
        await Open(player => player.TechParts.Add(2500004, TechPartRules.Finest));
        Assert.Equal([AnyPart, AnyShards, Bit], await SoldInTime());

        Server.EditPlayer(player =>
        {
            TechPartKind.All(Server.Tables).ForEach(kind => player.TechParts.Add(kind.Id, TechPartRules.Finest));
            // Parts at their finest and 490 shards for each mount leave the watched packs without
            // a use. The gems are for the fifty crates below, 60 for each.
            foreach (int mount in Enumerable.Range(ItemIds.FirstMount, ItemIds.MountKinds))
                player.MountShards[mount] = 490;
            player.Wallet[Currency.Gem] = 3000;
        });
        // Only the four watched packs must be gone; others may still be on sale.
        Assert.Empty(await SoldInTime());
        // Counted after the sixty days, so that the crates alone are measured: each is still sold,
        // yet none may add a part.
        int parts = Server.ReadPlayer().TechParts.Parts.Count;
        for (var crate = 0; crate < 50; crate++)
            Assert.Equal(200, await Buy(2350000, 2350001, "gems"));
        Assert.Equal(parts, Server.ReadPlayer().TechParts.Parts.Count);

        async Task<IEnumerable<int>> SoldInTime()
        {
            // One day shows only a few packs, so sixty days are gathered into a set. The result is
            // sorted to match the expected ids, which are written in ascending order. Each call
            // leaves the clock sixty days later.
            HashSet<int> seen = [];
            for (var day = 0; day < 60; day++)
            {
                await Pass(1);
                seen.UnionWith(await OnSale(2320000));
            }
            return seen.Intersect([AnyPart, AnyShards, Bit, Repulsor]).Order();
        }
    }

    [Fact]
    public async Task TheDailyShopSellsSixThingsADayAndNoOthers()
    {
        await LogIn();
        // Without Open the features are still locked, so the section exists but is empty.
        Assert.Empty(await OnSale(2320000));
        await Open();
        int[] today = await OnSale(2320000);
        Assert.Equal(6, today.Length);
        // A refusal drops the draw, and so may come before it.
        Server.EditPlayer(player => player.DailyStock = new());
        Assert.Equal(404, await Buy(2320000, today[^1], "no such price"));
        // The stock was thrown away above, so this holds only if a second draw on the same day
        // gives the same six in the same order.
        Assert.Equal(today, await OnSale(2320000));
        // Needs a pack that is not on sale today. If today starts with 2320001, it asks for
        // 2320002, otherwise for 2320001; this relies on the two never sharing a day.
        Assert.Equal(409, await Buy(2320000, today[0] == 2320001 ? 2320002 : 2320001, "free"));
        Assert.Equal((200, 409), (await Buy(2320000, today[0], "free"), await Buy(2320000, today[0], "free")));
        // A pack that has been bought stays listed; only buying it again is refused.
        Assert.Equal(today, await OnSale(2320000));

        await Pass(1);
        int[] tomorrow = await OnSale(2320000);
        Assert.NotEqual(today, tomorrow);
        Assert.Equal(200, await Buy(2320000, tomorrow[0], "free"));
    }

    [Fact]
    public async Task AChapterPackIsSoldOnceAfterItsChapter()
    {
        // One win in the first stage opens pack 2310001 but not 2310002, so once the first is
        // bought the section is empty.
        await Open(player => player.Campaign.RecordOf(StageIds.First).Wins = 1);
        Assert.Equal(409, await Buy(2310000, 2310002, "store_2310002"));
        Assert.Equal(200, await Buy(2310000, 2310001, "store_2310001"));
        Assert.Equal(409, await Buy(2310000, 2310001, "store_2310001"));
        Assert.Empty(await OnSale(2310000));
    }

    [Fact]
    public async Task AMonthlyCardPaysDailyCanBeRenewedLateAndEndsWithItsBonus()
    {
        await LogIn();
        Assert.Equal(409, await Order("monthly_card", Monthly));
        await Open();
        Assert.Equal(409, await Order("claim_monthly_card", Monthly));
        Assert.Equal(200, await Order("monthly_card", Monthly));
        Assert.Equal(
            (200, 409),
            (await Order("claim_monthly_card", Monthly), await Order("claim_monthly_card", Monthly))
        );

        // The card runs 30 days, so 26 days later 4 are left and renewal is still refused. A day
        // later 3 are left, renewal is accepted and adds its 30 to them: 33. After 32 more days
        // the last day can still be claimed.
        await Pass(26);
        Assert.Equal((4, 50), (await DaysLeft(), Balance(Currency.Energy)));
        Assert.Equal(409, await Order("monthly_card", Monthly));
        await Pass(1);
        Assert.Equal((200, 33), (await Order("monthly_card", Monthly), await DaysLeft()));
        await Pass(32);
        Assert.Equal((200, 1), (await Order("claim_monthly_card", Monthly), await DaysLeft()));

        // Emptied so that nothing held over from the card's time counts a day later: the balance
        // is then 30, against the 50 read while the card ran.
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 0);
        await Pass(1);
        Assert.Equal((409, 30), (await Order("claim_monthly_card", Monthly), Balance(Currency.Energy)));
        Assert.Empty((await Data("GET profile"))["subscriptions"]!);

        async Task<int> DaysLeft() => (int)(await Data("GET monthly_card"))[1]!["time_left"]!;
    }

    /// <summary>
    /// AdFree still skips after a week, SevenDays is over once exactly seven days have passed, and
    /// Lifetime skips nothing even while it runs.
    /// </summary>
    [Theory]
    [InlineData(AdFree, true, true)]
    [InlineData(SevenDays, true, false)]
    [InlineData(Lifetime, false, false)]
    public async Task ACardSkipsVideosWhileItRuns(int card, bool atFirst, bool afterAWeek)
    {
        await Open();
        Assert.Equal((200, 409), (await Order("monthly_card", card), await Order("monthly_card", card)));
        Assert.Equal(atFirst, (bool)(await Data("GET profile"))["skip_ads"]!);
        await Pass(7);
        Assert.Equal(afterAWeek, (bool)(await Data("GET profile"))["skip_ads"]!);
    }

    [Theory]
    [InlineData(Monthly, "offlineEarning", "gold_per_hours", 1.2, 0)]
    [InlineData(Monthly, "quickOfflineEarning", "numberQuickPatrol", 1, 2)]
    [InlineData(Lifetime, "challenge", "ticket", 1, 1)]
    [InlineData(Lifetime, "meteor", "limit_play_meteor_fall", 1, 1)]
    [InlineData(Lifetime, "shovel_energy", "max_energy_amount", 1, 10)]
    public async Task ACardImprovesPatrolsAndModes(int card, string path, string field, double factor, int more)
    {
        await Open();
        int before = await Read();
        await Order("monthly_card", card);
        // The product is cut to a whole number before the addition: a rate of 99 with factor 1.2
        // gives 118, not 118.8.
        Assert.Equal((int)(before * factor) + more, await Read());

        // Searches the answer at any depth. SelectToken throws on a second match, so the field may
        // occur only once.
        async Task<int> Read() => (int)(await Data($"GET {path}")).SelectToken($"..{field}")!;
    }

    [Fact]
    public async Task TheLifetimeCardGrowsEnergyAQuarterFaster()
    {
        await Open(player => player.Wallet[Currency.Energy] = 0);
        await Order("monthly_card", Lifetime);
        // Four hours for 15 points is one in 16 minutes; at 20 minutes a point there would be 12.
        // The 24.0 keeps the division from giving 0.
        await Pass(4 / 24.0);
        Assert.Equal(15, Balance(Currency.Energy));
    }

    [Fact]
    public async Task AFundPaysAReachedTierOnceAndPremiumOnlyWhenBought()
    {
        const int Free = 30000201,
            Premium = 30000202;
        await Open(player => player.Level = 3);
        // Run from top to bottom at level 3. Tier 4 is not reached yet, tier 3 is reached but does
        // not exist, and tier 2 pays once. The premium fund then refuses until it is bought, pays
        // once, and can be neither bought nor claimed again.
        int[] answers =
        [
            await Order("claim_funds", Free, 4),
            await Order("claim_funds", Free, 3),
            await Order("claim_funds", Free, 2),
            await Order("claim_funds", Free, 2),
            await Order("claim_funds", Premium, 2),
            await Order("funds", Premium),
            await Order("claim_funds", Premium, 2),
            await Order("funds", Premium),
            await Order("claim_funds", Premium, 2),
        ];
        Assert.Equal([409, 404, 200, 409, 409, 200, 200, 409, 409], answers);
    }

    [Fact]
    public async Task APiggyBankSellsOnlyWhenFullUntilADayAfterItsCountdownByTheClockOfNow()
    {
        await Open(player => player.PiggyBank.Number = 2);
        Assert.Equal(409, await Order("piggy_bank", 30001503));
        // The countdown ends at this moment, so the extra day starts here: 0.9 days later the bank
        // is on sale, at 1.1 it is not.
        Server.EditPlayer(player => player.PiggyBank.Expiry = player.LastSeen);
        await Pass(0.9);
        Assert.Equal(30001503, (int)(await Data("GET piggy_bank"))[0]!["pack_id"]!);
        await Pass(0.2);
        Assert.Equal(409, await Order("piggy_bank", 30001503));
        // Back at 0.9 days the sale works again, so the refusal must not have closed the offer for
        // good.
        await Pass(-0.2);
        Assert.Equal(200, await Order("piggy_bank", 30001503));

        // The purchase moved the player on to the next bank, which needs a countdown of its own.
        // Once that one is sold, none is left to list.
        Server.EditPlayer(player => player.PiggyBank.Expiry = player.LastSeen);
        Assert.Equal(200, await Order("piggy_bank", 30001504));
        Assert.Empty(await Data("GET piggy_bank"));
    }

    [Fact]
    public async Task WhoHasSpentHisPlayMoneyHasThePriceOfAFullPiggyBankBeforeItsCountdownEnds()
    {
        // Uses the default allowance, because the test is about the real balance between
        // allowance, prices and countdowns.
        Server.AllowancePerDay = new ServerOptions().AllowancePerDay;
        await Open();
        // The position in the table serves as the player's bank number, so each bank gets its
        // turn.
        foreach (var (number, bank) in PiggyBankRow.All(Server.Tables).Index())
        {
            Server.EditPlayer(player =>
            {
                // Emptied in each round, so that no allowance left from the bank before helps to
                // pay for this one.
                player.Wallet[Currency.Allowance] = 0;
                player.PiggyBank = new() { Number = number, Expiry = player.LastSeen + bank.OfferHours * 3600 };
            });
            await Pass(bank.OfferHours / 24.0);
            // The id stands on both sides only so that a failure names the bank.
            Assert.Equal((bank.Id, 200), (bank.Id, await Order("piggy_bank", bank.Id)));
        }
    }

    [Fact]
    public async Task WhoIsShortOfPlayMoneyIsToldWhenItWillDoOnAPiggyBanksLastDayToo()
    {
        Server.AllowancePerDay = 500;
        await Open(player => (player.Wallet[Currency.Allowance], player.PiggyBank.Expiry) = (400, player.LastSeen));
        var refused = await Send("POST piggy_bank", """{"pack_id":30001501}""");
        var shortage = refused.Json["data"]!["shortage"]!.ToObject<Shortage>()!;
        // More than a day would be no help, since the offer ends a day after its countdown, which
        // ended just now.
        Assert.InRange(shortage.seconds, 1, Period.DaySeconds);
        // Without the cast, whole-number division would turn any wait shorter than a day into 0.
        await Pass((double)shortage.seconds / Period.DaySeconds);
        Assert.Equal(200, await Order("piggy_bank", 30001501));
    }

    /// <summary>It is Tuesday, 1 January, 19:00 by the local clock.</summary>
    [Theory]
    [InlineData(30001701, 5)]
    [InlineData(30001712, 5 * 24 + 5)]
    [InlineData(30001723, 30 * 24 + 5)]
    public async Task ADiscountPackComesBackWithTheLocalDayWeekOrMonth(int pack, int hours)
    {
        Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(10), "East", "East"));
        await Open();
        // The second pack shows that two purchases on one day count as one day towards the claim
        // for two.
        Assert.Equal((200, 200), (await Order("daily_discount", pack), await Order("daily_discount", 30001704)));
        // Stops six minutes before the change and then goes six minutes past it. From Tuesday
        // 19:00 it is 5 hours to midnight, 5 days more to Monday, and 30 days more to 1 February.
        await Pass((hours - 0.1) / 24);
        Assert.Equal((409, 409), (await Order("daily_discount", pack), await ClaimTwoDays()));
        await Pass(0.2 / 24);
        Assert.Equal(
            (200, 200, 409),
            (await Order("daily_discount", pack), await ClaimTwoDays(), await ClaimTwoDays())
        );

        async Task<int> ClaimTwoDays() => (await Send("POST claim_total_days", """{"task_name":2}""")).Status;
    }
}
