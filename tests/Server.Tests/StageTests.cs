/*
 * Plays stages on a live server and checks that waves, defeats, victories, drops and videos are
 * paid once, also after lost answers, restarts and repeated reports. Before a test,
 * InitializeAsync logs in and opens a run. Play keeps its id in the session field, which Wave and
 * End put into their reports, so replacing the field changes the run that later reports speak for.
 * A run is won by reporting waves 1 and 2 and then End, as the three test stages have three waves.
 * Amount reads a payment from the answer, and Balance shows what was really credited.
 */
namespace Duskmere.Server.Tests;

public class StageTests : ServerTest, IAsyncLifetime
{
    /// <summary>
    /// The codes that reward lines carry in "content", by which Amount finds them.
    /// </summary>
    private const int Gold = 0;
    private const int Silver = 24;

    private string session = "";

    /// <summary>
    /// xUnit makes a new instance for each test and awaits this before it, so each test starts with
    /// its own server and an open, unused run.
    /// </summary>
    public async Task InitializeAsync()
    {
        await LogIn();
        await Play();
    }

    public Task DisposeAsync() => Task.CompletedTask;

    [Fact]
    public async Task AWavePaysItsWholeWoodAndItsGoldOnceEvenIfTheAnswerWasLost()
    {
        int gold = Balance(Currency.Gold);
        // The wave is booked before the request fails, so the player has his pay but not the
        // answer. Asking again must tell the same amounts without adding them a second time.
        Server.Fail("finish_wave", afterCommit: true);
        Assert.Equal(503, (await Send("POST finish_wave", WaveReport(1))).Status);

        var answer = await Wave(1);

        // Wave 1 has two spawn entries that drop 10.9 and 5.5. Each is cut to a whole number
        // before they are added, 10 + 5 = 15. Adding first would give 16.
        Assert.Equal(15, Amount(answer, Silver));
        Assert.Equal(Economy.WaveGold, Amount(answer, Gold));
        Assert.Equal(gold + Economy.WaveGold, Balance(Currency.Gold));
    }

    [Fact]
    public async Task ARunSurvivesARestartAndDefeatsAndItsVictoryPaysOnce()
    {
        await Wave(1);
        Restart();
        await LogIn();
        int gold = Balance(Currency.Gold);

        // Wave 1 was paid before the restart. This repeat must pay nothing, which the balance
        // after the defeats proves.
        await Wave(1);
        Assert.Equal(Economy.DefeatGoldPerWave, Amount(await End(won: false, wave: 2), Gold));
        Assert.Equal(0, Amount(await End(won: false, wave: 2), Gold));
        Assert.Equal(gold += Economy.DefeatGoldPerWave, Balance(Currency.Gold));

        gold += Amount(await Wave(2), Gold);
        var victory = await End(won: true);
        // The next chapter's letter comes with the next request.
        await LogIn();
        string paid = SavedState();
        Assert.Equal(gold + Economy.VictoryGold, Balance(Currency.Gold));
        Assert.NotEmpty(victory["item_list_gold"]!);
        var deeds = Server.ReadPlayer().Deeds;
        // Three waves are the two reported and the last one, won with the victory; repeats do not
        // count. Both defeats count though only one was paid, and 2 lost + 1 won = 3 ended, all
        // within one play.
        Assert.Equal(
            (3, 1, 2, 3, 1),
            (
                deeds[Deed.WaveWon],
                deeds[Deed.StageWon],
                deeds[Deed.StageLost],
                deeds[Deed.StageEnded],
                deeds[Deed.StagePlayed]
            )
        );

        // A repeated victory gets the same answer and changes nothing that is saved except the
        // request count, which SavedState leaves out.
        Assert.Equal(victory.ToString(), (await End(won: true)).ToString());
        Assert.Equal(paid, SavedState());
    }

    [Fact]
    public async Task AVictoryOpensTheNextStageAndItsFeaturesForGood()
    {
        await Win();
        Assert.Equal(200, (await Send("POST feature_list", """{"feature_name":"UNLOCK_SHOP","status":2}""")).Status);
        Restart();

        var profile = await LogIn();

        Assert.Equal(1000001, (int)profile["data_stage"]!["id_stage_current"]!);
        Assert.Equal(1000001, (int)profile["data_stage"]!["id_stage_select"]!);
        // Single also proves that the victory opened no other feature.
        var open = Assert.Single(profile["game_feature_list"]!, feature => (int)feature["status"]! != 0);
        Assert.Equal(("UNLOCK_SHOP", 2), ((string)open["feature_name"]!, (int)open["status"]!));
        Assert.Equal(2, (int)profile["level"]!);
    }

    [Fact]
    public async Task TheLastStageStaysCurrentAndPaysAReplayWithoutItsFirstChest()
    {
        // The third and last of the stages that the test server is given, so a victory has no next
        // one to open.
        const int last = 1000002;
        Server.EditPlayer(player => player.Campaign.Current = last);
        await Win(last);
        int gold = Balance(Currency.Gold);

        gold += Amount(await Wave(1, last), Gold) + Amount(await Wave(2, last), Gold);
        var replay = await End(won: true, stage: last);

        Assert.Equal(last, (int)replay["data_stage"]!["id_stage_current"]!);
        // The first chest was paid by the first win and is empty in the replay, while the other
        // gold is still credited.
        Assert.Empty(replay["item_list_gold"]!);
        Assert.Equal(gold + Amount(replay, Gold), Balance(Currency.Gold));
    }

    [Fact]
    public async Task WhoWinsTheLastChapterAgainAndAgainGetsShardsOfEveryMount()
    {
        Server.SetTable("features", """{"UNLOCK_MOUNT":1}""");
        for (int wins = 1; wins <= ItemIds.MountKinds; wins++)
        {
            await Win();
            // The count grows by one with each win, so shards go to a mount that has none yet
            // until all kinds have some.
            Assert.Equal(wins, Server.ReadPlayer().MountShards.Count);
        }
    }

    [Fact]
    public async Task EachVictoryNamesTheDesignsThatItPaysAndInTurnTheyAreOfEveryKind()
    {
        Server.SetTable("features", """{"UNLOCK_EQUIPMENT":1}""");
        HashSet<EquipmentType> kinds = [];
        for (int wins = 1; wins <= ItemIds.GearKinds; wins++)
        {
            await Wave(1);
            await Wave(2);
            var chest = (await End(won: true))["item_list_silver"]!.ToObject<List<BaseRewardData>>()!;
            var designs = chest.Single(line => line.type == ResourceType.Design);
            // Add gives false for a kind seen before, so a repeat within the first GearKinds wins
            // fails the test.
            Assert.True(kinds.Add(designs.itemType));
            Assert.InRange(Server.ReadPlayer().Inventory.Designs.Of(designs.itemType), designs.value, int.MaxValue);
        }
    }

    [Fact]
    public async Task AVideoMultipliesWhatAnEndHasPaidOnce()
    {
        await Wave(1);
        await Wave(2);
        var victory = await End(won: true);
        int gold = Balance(Currency.Gold);

        Assert.Equal(400, (await Claim(100)).Status);
        // The answer names the doubled total, but the victory's own share was paid before. Only
        // the difference is credited, as the last balance shows.
        Assert.Equal(2 * Economy.VictoryGold, Amount((await Claim(2)).Json["data"]!, Gold));
        Assert.Equal(409, (await Claim(2)).Status);
        // Sending the victory again must not make its bonus claimable again.
        await End(won: true);
        Assert.Equal(409, (await Claim(2)).Status);
        Assert.Equal(gold + Economy.VictoryGold, Balance(Currency.Gold));

        Task<Reply> Claim(float bonus) =>
            Send(
                "POST end_main_stage_bonus",
                $$"""{"md5":"{{victory["md5"]}}","bonus_value":{{bonus}},"item_list":[{"type":"Gold","value":9999}]}"""
            );
    }

    [Fact]
    public async Task DropsAreCreditedAsSentOncePerWaveAndUpToABound()
    {
        var (gold, gems) = (Balance(Currency.Gold), Balance(Currency.Gem));

        await Drop(gold: 7);
        await Drop(gold: 7);
        Assert.Equal((gold + 7, gems + 2), (Balance(Currency.Gold), Balance(Currency.Gem)));

        // Winning a wave opens a new allowance for drops, so the same 7 gold may be credited
        // again.
        gold += 7 + Amount(await Wave(1), Gold);
        await Drop(gold: 7);
        await Drop(gold: int.MaxValue);
        Assert.Equal(0, Amount(await Drop(gold: 8), Gold));
        await Wave(1);
        await Drop(gold: 9);
        // All the drops since wave 1 come to exactly the bound. Repeating wave 1 opened no new
        // allowance, so the 9 gold after it added nothing.
        Assert.Equal(gold + Economy.MaxDroppedGold, Balance(Currency.Gold));

        Task<JToken> Drop(int gold) =>
            Data(
                "POST enemy_drop",
                $$"""{"item_list":[{"item_id":2400057,"value":9},{"item_id":2400002,"value":2},{"item_id":2400003,"value":{{gold}}}]}"""
            );
    }

    [Fact]
    public async Task ReportsThatSkipAWavePayNothingButALateSessionCarriesOnTheRun()
    {
        int gold = Balance(Currency.Gold);
        // Wave 2 without wave 1 is not accepted, and the defeat after it finds no won wave to pay
        // for.
        Assert.Equal(ErrorCodes.UnknownSession, (await Send("POST finish_wave", WaveReport(2))).ErrorCode);
        await End(won: false, wave: 3);
        Assert.Equal((gold, StageIds.First), (Balance(Currency.Gold), Server.ReadPlayer().Campaign.Current));

        await Wave(1);
        // The new session begins at no wave of its own, but wave 2 is accepted because wave 1 of
        // the same run is known.
        await Play();
        await Wave(2);
        await End(won: true);
        Assert.Equal(StageIds.First + 1, Server.ReadPlayer().Campaign.Current);

        gold = Balance(Currency.Gold);
        await Play();
        // The stage is already won: a late wave 2 still gives its wood as the only line, and
        // neither it nor the victory adds gold.
        Assert.Equal(Silver, (int)Assert.Single((await Wave(2))["item_list"]!)["content"]!);
        await End(won: true);
        Assert.Equal(gold, Balance(Currency.Gold));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ARenewedSessionTakesOverARunWhoseWavesTheServerLacks(bool knowsTheSession)
    {
        session = knowsTheSession ? session : "elsewhere";
        var (gold, energy) = (Balance(Currency.Gold), Balance(Currency.Energy));
        Assert.Equal(ErrorCodes.UnknownSession, (await Send("POST finish_wave", WaveReport(2))).ErrorCode);

        // Renewing accepts a known and an unknown id alike and costs no energy. The new session
        // may then report wave 2 although wave 1 is missing.
        session = (string)
            (await Data("POST renew_main_stage", $$"""{"game_session_id":"{{session}}"}"""))["game_session_id"]!;

        Assert.Equal(energy, Balance(Currency.Energy));
        gold += Amount(await Wave(2), Gold) + Amount(await End(won: true), Gold);
        Assert.Equal((gold, StageIds.First + 1), (Balance(Currency.Gold), Server.ReadPlayer().Campaign.Current));
    }

    [Fact]
    public async Task NoRenewedSessionWinsAStageWithoutItsWavesOrSkipsThemTwiceADay()
    {
        for (int stage = StageIds.First; stage < StageIds.First + 2; stage++)
        {
            await Renew();
            string victory = $$"""{"status":1,"time":3,"stage":{{stage}},"game_session_id":"{{session}}"}""";
            Assert.Equal(ErrorCodes.UnknownSession, (await Send("POST end_main_stage_v2", victory)).ErrorCode);
            var skip = await Send("POST finish_wave", WaveReport(2, stage));
            // The clock stands still, so both stages fall on one day. The first may skip its
            // missing wave; the second finds the day's skip used up.
            Assert.Equal(stage == StageIds.First ? 200 : 404, skip.Status);
            if (skip.Status == 200)
                await End(won: true, stage: stage);
        }

        async Task Renew() =>
            session = (string)
                (await Data("POST renew_main_stage", """{"game_session_id":"made up"}"""))["game_session_id"]!;
    }

    [Fact]
    public async Task AnUnusedSessionIsPaidOnceAndPlayIsNeverRefusedForEnergy()
    {
        string first = session;
        await Play();
        // Playing again before any wave is reported gives the same session back and charges its
        // energy once.
        Assert.Equal((first, Economy.Energy.Max - Economy.Energy.StageCost), (session, Balance(Currency.Energy)));

        await Wave(1);
        Server.EditPlayer(player => player.Wallet[Currency.Energy] = 1);
        await Play();

        Assert.NotEqual(first, session);
        // With 1 energy left the run still opens, and the balance stops at 0 instead of going
        // below.
        Assert.Equal(0, Balance(Currency.Energy));
    }

    private async Task Play() => session = (string)(await Data("POST play_main_stage"))["game_session_id"]!;

    private async Task Win(int stage = StageIds.First)
    {
        await Wave(1, stage);
        await Wave(2, stage);
        await End(won: true, stage: stage);
    }

    private string WaveReport(int wave, int stage = StageIds.First) =>
        $$"""{"game_session_id":"{{session}}","wave":{{wave}},"chapter":{{stage}}}""";

    private Task<JToken> Wave(int wave, int stage = StageIds.First) =>
        Data("POST finish_wave", WaveReport(wave, stage));

    /// <summary>
    /// The wave goes out as "time", while "wave" is fixed at 3. The gold and spent_gem values are
    /// nonsense on purpose of the checks: the exact balances in the tests fail if the server
    /// credits them.
    /// </summary>
    private Task<JToken> End(bool won, int wave = 3, int stage = StageIds.First) =>
        Data(
            "POST end_main_stage_v2",
            $$"""
            {"status":{{(won ? 1 : 0)}},"time":{{wave}},"gold":9999,"total_spt":1893488400000,"spent_gem":-5,
             "stage":{{stage}},"game_session_id":"{{session}}","wave":3}
            """
        );

    /// <summary>
    /// First throws when no line has that content, so an expected 0 means a line with the value 0
    /// and not a missing one.
    /// </summary>
    private static int Amount(JToken answer, int content) =>
        (int)answer["item_list"]!.First(line => (int)line["content"]! == content)["value"]!;
}
