/*
 * Plays the side modes (gold mine, challenge ladder, weekly meteor and trials) through their
 * start, wave, end and claim requests. xUnit calls InitializeAsync before each test case, so a
 * case begins logged in, one stage into the campaign and with the features unlocked. The tests
 * then send the same report more than once, or one with inflated numbers, and compare balances,
 * statuses and the player's Deeds to see that a result is paid and counted once. Where a session
 * id is involved, it comes from the answer to the start request.
 */
using kwb.Manager;

namespace Duskmere.Server.Tests;

public class ModeTests : ServerTest, IAsyncLifetime
{
    private const int FirstLadderStage = 1050001;

    public async Task InitializeAsync()
    {
        await LogIn();
        Server.EditPlayer(player =>
        {
            player.Campaign.Current = StageIds.First + 1;
            foreach (var feature in Enum.GetValues<GameFeatureUnlock>())
                player.Features[feature] = GameFeatureStatus.UNLOCK;
        });
    }

    /// <summary>
    /// The interface demands it, and there is nothing here to release.
    /// </summary>
    public Task DisposeAsync() => Task.CompletedTask;

    [Theory]
    [InlineData("end_gold_mine", """{"gold":100}""")]
    [InlineData("end_challenge", """{"stage":1050001,"status":1}""")]
    [InlineData("end_daily_meteor", """{"dps":5000,"game_session_id":"1_1"}""")]
    [InlineData("end_trials", """{"stage_id":1000000,"difficulty_level":2,"game_result":1}""")]
    [InlineData("end_trials", """{"stage_id":1000001,"difficulty_level":1,"game_result":1}""")]
    [InlineData("trials_reward", """{"stage_id":1000000,"difficulty_level":1}""")]
    [InlineData("sweep_challenge", "{}")]
    [InlineData("claim_challenge", "{}")]
    [InlineData("claim_meteor", """{"play_times":1}""")]
    [InlineData("play_daily_meteor_with_gem", """{"type_play":"Energy"}""")]
    public async Task WhatWasNotStartedEarnedOrPaidForIsRefused(string path, string body)
    {
        // Starts a campaign battle, so the refusals must hold even while a session of another kind
        // is open. The check accepts the whole 400 range, because the cases fail for different
        // reasons.
        await Data("POST play_main_stage");
        Assert.InRange((await Send("POST " + path, body)).Status, 400, 499);
    }

    [Fact]
    public async Task TheMinePaysEachFindOnceOverADefeatAndAWinAndCutsAGreedyHaul()
    {
        var (gold, gems) = (Balance(Currency.Gold), Balance(Currency.Gem));
        await Data("POST play_gold_mine");
        // Reports carry the totals of a play, not additions. The defeat pays 50 gold and 3 gems,
        // the win adds the missing 30 gold, and its repetition adds nothing.
        await Data("POST end_gold_mine", """{"gold":50,"gem":3,"game_result":0}""");
        await Data("POST end_gold_mine", """{"gold":80,"gem":3,"game_result":1}""");
        await Data("POST end_gold_mine", """{"gold":80,"gem":3,"game_result":1}""");
        Assert.Equal((gold + 80, gems + 3), (Balance(Currency.Gold), Balance(Currency.Gem)));

        await Data("POST play_gold_mine");
        // A new play has a new tally. The haul is cut to 240 gold and one key, and the negative
        // gem count takes nothing away.
        await Data("POST end_gold_mine", """{"gold":999999,"gem":-5,"gold_key":999}""");
        Assert.Equal(
            (gold + 80 + 240, gems + 3, 1),
            (Balance(Currency.Gold), Balance(Currency.Gem), Balance(Currency.GoldKey))
        );
    }

    [Fact]
    public async Task AModesWavePaysOnlyWoodAndItsPlaysLeaveTheCampaignsSessionAlone()
    {
        string session = (string)(await Data("POST play_main_stage"))["game_session_id"]!;
        int gold = Balance(Currency.Gold);
        // One mine play on each of nine days, all after the campaign session was opened, to show
        // that they do not displace it.
        for (int day = 0; day < 9; day++)
        {
            Time.Advance(TimeSpan.FromDays(1));
            await LogIn();
            await Data("POST play_gold_mine");
        }
        // The same wave and chapter pay different amounts of wood by mode. The D format writes the
        // enum as its number, as the request expects.
        foreach (var (mode, wood) in new[] { (PlayMode.GoldMine, 110), (PlayMode.Trials, 15) })
        {
            var paid = await Data(
                "POST finish_wave",
                $$"""{"game_session_id":"{{session}}","wave":1,"chapter":1000000,"play_mode":{{mode:D}}}"""
            );
            Assert.Equal(wood, (int)Assert.Single(paid["item_list"]!)["value"]!);
        }
        // The campaign's session id was sent along, but a wave of another mode must give neither
        // gold nor a campaign record.
        Assert.Equal(
            (gold, 0),
            (Balance(Currency.Gold), Server.ReadPlayer().Campaign.RecordOf(StageIds.First).BestWave)
        );

        // Without a play mode the report belongs to the campaign, and the old session is still
        // good for gold.
        await Data("POST finish_wave", $$"""{"game_session_id":"{{session}}","wave":1,"chapter":1000000}""");
        Assert.True(Balance(Currency.Gold) > gold);
    }

    [Theory]
    [InlineData(PlayMode.GoldMine, 1000001, "play_gold_mine", "end_gold_mine", """{"game_result":1}""")]
    [InlineData(
        PlayMode.DailyChallenge,
        1050001,
        "play_challenge",
        "end_challenge",
        """{"stage":1050001,"status":1}"""
    )]
    [InlineData(
        PlayMode.Trials,
        1000000,
        "trials",
        "end_trials",
        """{"stage_id":1000000,"difficulty_level":1,"game_result":1}"""
    )]
    public async Task AModesNightsCountOnceEachLikeTheCampaigns(
        PlayMode mode,
        int stage,
        string start,
        string end,
        string report
    )
    {
        // The three modes keep their waves in different tables, and the number of the last wave is
        // read from there instead of being fixed in the test.
        var waves = mode switch
        {
            PlayMode.GoldMine => Server.Tables.Get<LevelDataMasteryMine>("mystery_mine").levelDataStage,
            PlayMode.DailyChallenge => Server.Tables.Ladder()[0],
            _ => Server.Tables.Waves(stage),
        };
        // Trials are the one mode here that is opened with a GET.
        await Data((mode == PlayMode.Trials ? "GET " : "POST ") + start);
        // The last wave ends the battle, so it has no report of its own.
        int last = waves.listDataSpawn.Max(row => row.wave);
        for (int wave = 1; wave < last; wave++)
            await Data("POST finish_wave", $$"""{"wave":{{wave}},"chapter":{{stage}},"play_mode":{{mode:D}}}""");
        // Repeats a wave that the loop has reported, which presumes at least three waves. With a
        // last wave of 5, the count stays at 4 here, and the end report makes it 5 however often
        // it is sent.
        await Data("POST finish_wave", $$"""{"wave":2,"chapter":{{stage}},"play_mode":{{mode:D}}}""");
        // Whether or not the battle is won in the end.
        Assert.Equal(last - 1, Server.ReadPlayer().Deeds[Deed.WaveWon]);
        await Data("POST " + end, report);
        await Data("POST " + end, report);
        Assert.Equal(last, Server.ReadPlayer().Deeds[Deed.WaveWon]);
    }

    [Fact]
    public async Task TheLadderAdvancesOnceForAWinHasAChestEveryFifthStageAndRepeatsItsLast()
    {
        await Data("POST play_challenge");
        // A defeat, a win and the same win again move the ladder by one stage.
        foreach (int status in (int[])[0, 1, 1])
            await Data("POST end_challenge", $$"""{"stage":{{FirstLadderStage}},"status":{{status}}}""");
        Assert.Equal((FirstLadderStage + 1, 0, 4), await Challenge());

        for (int sweep = 0; sweep < 4; sweep++)
            await Data("POST sweep_challenge");
        // Five cleared stages earn a chest, shown by status 1, and the tickets are used up, so a
        // further sweep is refused. The chest can be claimed once.
        Assert.Equal((FirstLadderStage + 5, 1, 0), await Challenge());
        Assert.Equal(409, (await Send("POST sweep_challenge")).Status);
        await Data("POST claim_challenge");
        Assert.Equal(409, (await Send("POST claim_challenge")).Status);

        // Thirty clears at a chest per five stages make six, so no chest is waiting. Two videos
        // are accepted and a third is refused; after the sweep one ticket is left.
        Server.EditPlayer(player => player.Challenge = new() { Cleared = 30, ChestsOpened = 6 });
        await Data("POST challenge_ads");
        await Data("POST challenge_ads");
        Assert.Equal(409, (await Send("POST challenge_ads")).Status);
        await Data("POST sweep_challenge");
        Assert.Equal((FirstLadderStage + 30, 3, 1), await Challenge());

        async Task<(int, int, int)> Challenge()
        {
            var state = await Data("GET challenge");
            return ((int)state["stage_id"]!, (int)state["status"]!, (int)state["ticket"]!);
        }
    }

    /// <summary>
    /// The second case runs the same week about ten years later, so the change of boss and buffs
    /// must not depend on being near the start.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(522)]
    public async Task MondayResetsTheMeteorWeekAndChangesItsBossAndBuffs(int weeksOn)
    {
        Time.Advance(TimeSpan.FromDays(7 * weeksOn));
        await LogIn();
        var play = await Data("POST play_daily_meteor");
        // Both reports name the same session, so the first one stands: 20000 damage and one play,
        // though the second is higher.
        foreach (int damage in (int[])[20000, 90000])
            await Data(
                "POST end_daily_meteor",
                $$"""{"dps":{{damage}},"game_session_id":"{{play["game_session_id"]}}"}"""
            );
        await Data("POST claim_meteor", """{"play_times":1}""");
        Assert.Equal(409, (await Send("POST claim_meteor", """{"play_times":1}""")).Status);
        var old = (await Data("GET meteor"))["meteorData"]!;
        Assert.Equal((20000, 1, 3), Standing(old));

        // This play starts in the old week and is reported in the new one. It must not appear in
        // the fresh standing, which stays at zero.
        string late = (string)(await Data("POST play_daily_meteor"))["game_session_id"]!;
        // Moves the clock to the exact second the old week names as its end, so the boundary
        // itself must already belong to the new week.
        Time.SetUtcNow(DateTimeOffset.FromUnixTimeSeconds((long)old["meteor_fall_date"]!));
        await LogIn();
        await Data("POST end_daily_meteor", $$"""{"dps":10000,"game_session_id":"{{late}}"}""");
        var fresh = (await Data("GET meteor"))["meteorData"]!;
        Assert.Equal((DayOfWeek.Monday, (0, 0, 0)), (Time.GetUtcNow().DayOfWeek, Standing(fresh)));
        Assert.All(
            (string[])["list_buff[0].id", "list_buff[1].id", "level_data.data_spawn[0].boss"],
            path => Assert.NotEqual((int)old.SelectToken(path)!, (int)fresh.SelectToken(path)!)
        );
        // The weekly total is reset, but the best result is kept across weeks.
        Assert.Equal(20000, Server.ReadPlayer().Meteor.BestEver);

        static (int, int, int) Standing(JToken week) =>
            ((int)week["total_dps"]!, (int)week["play_times"]!, (int)week["reward_chest"]![0]!["status"]!);
    }

    [Fact]
    public async Task TrialsOpenInOrderAndEachPaysOnce()
    {
        const string First = """{"stage_id":1000000,"difficulty_level":1,"game_result":1}""";
        // Turns the win into a defeat by changing the digit after "game_result". In the status
        // lists 0 is closed, 1 open, 2 won and 3 rewarded, so a defeat opens nothing and a win
        // opens the next trial.
        Assert.Equal([1, 0, 0], Statuses(await Data("POST end_trials", First.Replace("result\":1", "result\":0"))));
        await Data("POST end_trials", First);
        Assert.Equal([2, 1, 0], Statuses(await Data("POST end_trials", First)));
        await Data("POST trials_reward", First);
        // A further win report must not set a rewarded trial back to 2, or its reward could be
        // claimed again.
        Assert.Equal([3, 1, 0], Statuses(await Data("POST end_trials", First)));
        Assert.Equal(409, (await Send("POST trials_reward", First)).Status);

        var deeds = Server.ReadPlayer().Deeds;
        // The three winning reports so far carried no session id and count as one win, with one
        // wave.
        Assert.Equal((1, 1), (deeds[Deed.TrialWon], deeds[Deed.WaveWon]));
        for (int report = 0; report < 2; report++)
            await Data("POST end_trials", First.Insert(1, "\"game_session_id\":\"once more\","));
        deeds = Server.ReadPlayer().Deeds;
        Assert.Equal((2, 2), (deeds[Deed.TrialWon], deeds[Deed.WaveWon]));

        static IEnumerable<int> Statuses(JToken trials) =>
            Assert.Single(trials["data_trials"]!)["stages_data"]!.Select(trial => (int)trial["status"]!);
    }
}
