/*
 * Runs a live server on a fake clock through the Turkey, Autumn and Bingo seasons and checks what
 * it pays, counts and refuses. Join moves the clock into a season, logs in, puts the campaign at
 * the season table's chapter and sets the purse. After that, Data posts what must succeed, Refused
 * posts what must answer 409, and Read fetches the live_ops state to compare. The server keeps its
 * state between requests, so the order of the posts is part of what is tested. Join counts its
 * days from the starting clock and has to run before other clock moves.
 */
namespace Duskmere.Server.Tests;

/// <summary>The packaged seasons. The clock starts on the second day of a turkey hunt.</summary>
public class SeasonTests : ServerTest
{
    private const int Autumn = 3000003,
        Bingo = 3000005,
        Turkey = 3000006;
    /// <summary>
    /// On the sign-in routes tab_name is the day and task_name the reward of that day: 1 is free, 2
    /// is refused until sign_in_mega has been posted.
    /// </summary>
    private const string FirstFree = """{"tab_name":1,"task_name":1}""",
        FirstMega = """{"tab_name":1,"task_name":2}""";

    private long Now => Time.GetUtcNow().ToUnixTimeSeconds();
    private SeasonTable Table => Server.Tables.Get<SeasonTable>("seasons");

    [Fact]
    public async Task OnEveryDayOfTenYearsOneSeasonRunsAndEachFollowsTheLast()
    {
        await LogIn();
        // The campaign has not reached the season table's chapter yet, so there is no season to
        // read. Join sets that chapter.
        Assert.Null(await Read());
        await Join(Turkey);
        var last = Table.At(Now);
        // 3653 is ten years of 365 days and three leap days, the most that ten years can hold.
        for (int day = 0; day < 3653; day++)
        {
            Time.Advance(TimeSpan.FromDays(1));
            var (period, rules) = Table.At(Now);
            Assert.True(period.Holds(Now));
            if (period != last.Period)
            {
                // The old period ends in the very second in which the new one starts, so there is
                // neither a gap nor an overlap.
                Assert.Equal(last.Period.End, period.Start);
                Assert.Equal(
                    last.Rules.Id switch
                    {
                        Autumn => Bingo,
                        Bingo => Turkey,
                        _ => Autumn,
                    },
                    rules.Id
                );
            }
            last = (period, rules);
            // The table is checked daily, but the server is asked only on days 0, 200, 400 and so
            // on. Those from day 3000 on fall after January 2038.
            if (day % 200 != 0)
                continue;
            // Some of these lie past 2038, where 32 bits of seconds run out.
            await LogIn();
            var season = (await Read())!;
            // The start is in seconds, the lengths of play and exchange are in hours. A season of
            // 14 days has 336 hours between the two, which makes 1,209,600 seconds.
            long end = season.EventStartValue + (season.EventExpiryValue + season.EventExchangeTime) * 3600;
            Assert.Equal((rules.Id, period.Start, period.End), (season.EventId, season.EventStartValue, end));
        }
    }

    [Theory]
    [InlineData(Bingo)]
    [InlineData(Turkey)]
    public async Task FreeTicketsReachAResetOrThreeTurkeysWithTheWorstOfLuck(int id)
    {
        await Join(id);
        var season = (await Read())!;
        // Counts only what costs nothing: the first task of each sign-in day and the first reward
        // of each mission.
        int free = season
            .LiveOpsSignIn!.Tabs.SelectMany(day => day.Task[0].Items)
            .Concat(season.LiveOpsMission.SelectMany(mission => mission.Conditions.ConditionMissions[0].Items))
            .Sum(line => line.type == ResourceType.EventTicket ? line.value : 0);

        var hunt = Table.Cycle.Find(row => row.Id == id)!.Hunt;
        // The tickets needed are the value under test and the free ones its upper bound. A bingo
        // board needs one per card. Hunt layers of 3 and 4 would need 3 * (4 + 5) = 27. The lower
        // bound of 1 fails a table whose hunt has no layers.
        Assert.InRange(
            hunt is null ? BingoLine.Size * BingoLine.Size : 3 * hunt.Layers.Sum(layer => layer.Count + 1),
            1,
            free
        );
    }

    [Fact]
    public async Task ThePassOpensPastDaysAndNothingIsClaimedEarlyOrTwice()
    {
        await Join(Autumn);
        // Five refusals, each for its own reason: a season that is not running, a reward of the
        // pass, a day still to come, a mission without progress and an exchange with an empty
        // purse.
        await Refused($"sign_in/{Bingo}", FirstFree);
        await Refused($"sign_in/{Autumn}", FirstMega);
        await Refused($"sign_in/{Autumn}", """{"tab_name":2,"task_name":1}""");
        await Refused($"mission/{Autumn}", FirstFree);
        await Refused($"exchange/{Autumn}", """{"exchange_id":1}""");
        await Data($"POST sign_in/{Autumn}", FirstFree);
        await Refused($"sign_in/{Autumn}", FirstFree);

        // Days away open nothing, and a bought day is no login.
        Time.Advance(TimeSpan.FromDays(4));
        await Data($"POST unlock_sign_in/{Autumn}");
        var season = (await Read())!;
        // Join's day and today are two login days, which is what the mission counts. The sign-in
        // adds the bought day and stands at 3. The unlock took 200 of Join's 1000 gems.
        Assert.Equal(
            (3, 2, 800),
            (
                season.LiveOpsSignIn!.CurrentValue,
                season.LiveOpsMission[0].Conditions.CurrentValue,
                Balance(Currency.Gem)
            )
        );

        await Data($"POST sign_in_mega/{Autumn}");
        await Refused($"sign_in_mega/{Autumn}");
        await Data($"POST sign_in/{Autumn}", FirstMega);
        // The gem unlock and the pass together count as one purchase.
        Assert.Equal((80, 1), ((await Read())!.EventToken, Server.ReadPlayer().Deeds.Of(Deed.Purchase)));
    }

    [Fact]
    public async Task AChapterThatWasLostBeforeTheSeasonAndIsWonInItIsPlayedInIt()
    {
        await Join(Turkey);
        string session = (string)(await Data("POST play_main_stage"))["game_session_id"]!;
        await Wave(1);
        await End(status: 0);
        // Fourteen days lead from the hunt into the autumn season, while the session stays the one
        // opened before the defeat.
        Time.Advance(TimeSpan.FromDays(14));
        await LogIn();
        await Wave(2);
        await End(status: 1);

        var deeds = Server.ReadPlayer().Season.In(default).Deeds;
        // play_main_stage was posted in the season before, yet the new season counts the stage as
        // played as well as won. Otherwise it would show a victory without a play.
        Assert.Equal((1, 1), (deeds[Deed.StagePlayed], deeds[Deed.StageWon]));

        Task Wave(int wave) =>
            Data(
                "POST finish_wave",
                $$"""{"game_session_id":"{{session}}","wave":{{wave}},"chapter":{{StageIds.First}}}"""
            );
        Task End(int status) =>
            Data(
                "POST end_main_stage_v2",
                $$"""{"game_session_id":"{{session}}","status":{{status}},"time":2,"stage":{{StageIds.First}}}"""
            );
    }

    [Fact]
    public async Task TheExchangeLeavesOutShardsOnceNoMountTakesAny()
    {
        const int Shards = 7;
        await Join(Autumn);
        // Two mounts are full at 490 shards and the third is not, so the trade must still be
        // offered. It may go only when the third is full too.
        Server.EditPlayer(player => (player.MountShards[3210001], player.MountShards[3210002]) = (490, 490));
        Assert.Contains((await Read())!.LiveOpsExchange, trade => trade.ExchangeId == Shards);
        Server.EditPlayer(player => player.MountShards[3210003] = 490);
        Assert.DoesNotContain((await Read())!.LiveOpsExchange, trade => trade.ExchangeId == Shards);
    }

    [Theory]
    [InlineData(Bingo, "event_lottery")]
    [InlineData(Turkey, "spin_turkey")]
    public async Task AfterPlayOnlyClaimsAndTheExchangeWork(int id, string play)
    {
        await Join(id, tickets: 5, tokens: 1000);
        await Data($"POST sign_in/{id}", FirstFree);
        // Opens day 2 and leaves it unclaimed, so that a reward earned during play is there to be
        // claimed after it.
        await Data($"POST unlock_sign_in/{id}");
        await ReportTown(baseUpgrades: 5);
        var (inPlay, counts) = ((await Read())!, await MissionCounts());
        // From the second day to the fourteenth: play is over, but the exchange is still open.
        Time.Advance(TimeSpan.FromDays(12));

        foreach (string path in (string[])[play, "unlock_sign_in", "sign_in_mega"])
            await Refused($"{path}/{id}");
        await Refused($"buy_ticket/{id}", """{"quantity":1}""");
        await Refused($"event_shop/{id}", $$"""{"pack_id":{{inPlay.LiveOpsShop[^1].PackId}}}""");
        await ReportTown(baseUpgrades: 9);
        Assert.Equal(counts, await MissionCounts());

        await Data($"POST sign_in/{id}", """{"tab_name":2,"task_name":1}""");
        await Data($"POST mission/{id}", """{"tab_name":6,"task_name":6}""");
        await Data($"POST exchange/{id}", """{"exchange_id":1}""");
        await Refused($"exchange/{id}", """{"exchange_id":1}""");

        var late = (await Read())!;
        // Day 1 was claimed during play and still shows its ticket. Day 2, claimed late, and day
        // 3, not claimed, show gems, since tickets have no more use.
        Assert.Equal(
            [ResourceType.EventTicket, ResourceType.Gem, ResourceType.Gem],
            late.LiveOpsSignIn!.Tabs[..3].Select(day => day.Task[0].Items[0].type)
        );
        Assert.Equal(inPlay.EventTicket, late.EventTicket);
        Assert.All(
            late.LiveOpsMission,
            mission => Assert.Equal(ResourceType.Gem, mission.Conditions.ConditionMissions[0].Items[0].type)
        );
        Assert.All(late.LiveOpsShop, pack => Assert.True(pack.PackPurchaseChance > 0));
    }

    [Fact]
    public async Task ATownIsCountedOnceHoweverOftenItIsReported()
    {
        await Join(Autumn);
        await ReportTown(baseUpgrades: 1);
        await ReportTown(baseUpgrades: 2);
        await ReportTown(baseUpgrades: 2);

        int[] counts = await MissionCounts();
        // Reports carry running totals of the same town, and only a rise counts: 1 + 1 + 0
        // upgrades make 2, and 7 + 0 + 0 buildings make 7, not 21.
        Assert.Equal((2, 7), (counts[5], counts[6]));
    }

    [Fact]
    public async Task ABingoBoardPaysEachCardAndLineOnceAndIsResetForNothing()
    {
        await Join(Bingo, tickets: 25);
        List<LiveOpsLotteryItemData> paid = [];
        LotteryFlipCardData flip;
        do
        {
            flip = (await Data($"POST event_lottery/{Bingo}")).ToObject<LotteryFlipCardData>()!;
            paid.AddRange([flip.OpenItem!, .. flip.RewardLine]);
        } while (flip.TotalRewardItem < 3);

        var won = flip.LiveOpsEventGeneral!;
        var open = won.LiveOpsLotteryData!.CardItem.Concat(won.LiveOpsLotteryData.RewardItem)
            .Where(card => card.Status == 3)
            .ToList();
        // Both lists keep duplicates, so a card or line that was paid twice would make them
        // differ.
        Assert.Equal(open.Select(card => (card.x, card.y)).Order(), paid.Select(card => (card.x, card.y)).Order());
        Assert.Equal(TokensIn(open.SelectMany(card => card.ItemList)), won.EventToken);

        // With three lines complete, the same request deals a new board instead of opening a card,
        // and takes no ticket. After 15 cards, 10 of the 25 tickets would be left.
        var reset = (await Data($"POST event_lottery/{Bingo}")).ToObject<LotteryFlipCardData>()!;
        Assert.Equal((0, 25 - flip.TotalOpenItem), (reset.TotalRewardItem, reset.LiveOpsEventGeneral!.EventTicket));
        Assert.All(reset.LiveOpsEventGeneral.LiveOpsLotteryData!.CardItem, card => Assert.Equal(0, card.Status));
    }

    [Fact]
    public async Task AHuntClimbsByItsArrowsAndOnlyTheTurkeyPays()
    {
        await Join(Turkey, tickets: 45);
        await Refused($"claim_turkey_milestone/{Turkey}", """{"task_id":1}""");
        var hunt = (await Data($"POST get_turkey/{Turkey}")).ToObject<LiveOpsDataTurkey>()!.eventTurkey!;
        for (int layer = 0, tokens = 0; hunt.totalTurkey < 3; )
        {
            var result = (await Data($"POST spin_turkey/{Turkey}")).ToObject<LiveOpsDataSpinTurkey>()!;
            // Taken from the board as it was before the spin, so hunt may be replaced only at the
            // end of the loop.
            var card = hunt.board[layer][result.spin.index];
            Assert.Equal((layer, 1, card.isTurkey), (result.spin.layer, card.status, result.spin.isTurkey));
            // A turkey pays the tokens of the whole board, the unopened cards included. Other
            // cards add nothing, and the balance must stand still until then.
            tokens += card.isTurkey ? TokensIn(hunt.board.SelectMany(cards => cards).Select(each => each.Item)) : 0;
            Assert.Equal(tokens, result.eventToken);
            // An arrow leads one layer up, a turkey back to the bottom of a new board, and any
            // other card leaves the hunt where it is.
            layer = card.isTurkey ? 0 : layer + (card.isArrow ? 1 : 0);
            hunt = result.eventTurkey!;
        }
        await Data($"POST claim_turkey_milestone/{Turkey}", """{"task_id":3}""");
        await Refused($"claim_turkey_milestone/{Turkey}", """{"task_id":3}""");
    }

    private static int TokensIn(IEnumerable<BaseRewardData?> lines) =>
        lines.Sum(line => line?.type == ResourceType.EventToken ? line.value : 0);

    /// <summary>
    /// Null when the player has no season. The status is not checked here.
    /// </summary>
    private async Task<LiveOpsData?> Read() => (await Send("GET live_ops")).Json["data"]?.ToObject<LiveOpsData>();

    private async Task<int[]> MissionCounts() =>
        [.. (await Read())!.LiveOpsMission.Select(mission => mission.Conditions.CurrentValue)];

    private async Task Refused(string path, string? body = null) =>
        Assert.Equal(409, (await Send($"POST {path}", body)).Status);

    private Task ReportTown(int baseUpgrades) =>
        Data(
            "POST battle_deeds",
            $$"""{"battle":"town","upgrade_main_building":{{baseUpgrades}},"build_barrack_or_town":7}"""
        );

    /// <summary>
    /// Read stands between the two edits so that the server has met the player in this season
    /// before the purse is set. The new purse replaces the old one whole, so that tests can compare
    /// exact balances.
    /// </summary>
    private async Task Join(int id, int tickets = 0, int tokens = 0)
    {
        // The array is in the order of the seasons, giving 0, 14 or 28 days. Another id would give
        // -1 and ask the clock to go back.
        Time.Advance(TimeSpan.FromDays(14 * Array.IndexOf([Turkey, Autumn, Bingo], id)));
        await LogIn();
        Server.EditPlayer(player => player.Campaign.Current = StageIds.OfChapter(Table.Chapter));
        await Read();
        Server.EditPlayer(player =>
        {
            player.Wallet[Currency.Gem] = 1000;
            player.Season.In(default).Purse = new()
            {
                [ResourceType.EventToken] = tokens,
                [ResourceType.EventTicket] = tickets,
            };
        });
    }
}
