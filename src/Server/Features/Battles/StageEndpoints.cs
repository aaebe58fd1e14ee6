using static Duskmere.Server.Rewards;

namespace Duskmere.Server;

/// <summary>
/// A main stage from start to end. The client resends a report whose answer it missed, so a repeat is answered like
/// the first and pays nothing. A defeat ends no run: the player retries the wave and may still win.
/// A report out of order pays nothing either, but is not refused: the client would send it for ever.
/// </summary>
internal static class StageEndpoints
{
    private const int SessionsKept = 8;
    private const int DropResendSeconds = 120;
    private const int Victory = 1;

    private sealed record WaveReport(string? game_session_id, int wave, int chapter);

    /// <param name="time">The wave that was reached.</param>
    private sealed record EndReport(string? game_session_id, int stage, int status, long time);

    /// <summary>Never refused, not even for energy: the client has no way to go on without a session.</summary>
    [Post("play_main_stage")]
    private static UserEnergyDataResponse Play(PlayerCall call)
    {
        var campaign = call.Player.Campaign;
        // Every start of the game without a saved battle asks again; an unused session is not paid for twice.
        if (campaign.Sessions.LastOrDefault() is not { Runs.Count: 0 })
        {
            call.Wallet.Spend(Currency.Energy, Math.Min(call.Economy.Energy.StageCost, call.Wallet[Currency.Energy]));
            var session = new PlaySession { Id = $"{call.Player.Account}_{++campaign.SessionCount}" };
            campaign.Sessions = [.. campaign.Sessions.TakeLast(SessionsKept - 1), session];
        }
        return call.EnergyAnswer(campaign.Sessions[^1].Id);
    }

    [Post("finish_wave")]
    private static WaveFinishData FinishWave(PlayerCall call, WaveReport report)
    {
        var (wave, stageId) = (report.wave, report.chapter);
        var rows = call.Tables.Waves(stageId).listDataSpawn.FindAll(row => row.wave == wave);
        if (rows.Count == 0)
            throw Refusal.Unknown("wave");

        var economy = call.Economy;
        List<BaseRewardData> lines =
        [
            Line(ResourceType.Silver, rows.Sum(row => (int)row.expDrop)),
            Line(ResourceType.Gold, economy.Grown(economy.WaveGold + economy.WaveGoldStep * (wave - 1), stageId)),
        ];
        if (rows.Exists(row => row.hard_wave))
            lines.Add(Line(ResourceType.Gem, economy.HardWaveGems));

        // After the last stage is won the client asks for no new session, so a first wave begins a new run.
        var run = RunOf(call, report.game_session_id, stageId, restartIfWon: wave == 1);
        if (!HasReached(call, run, stageId, wave))
            lines.RemoveAll(line => line.type != ResourceType.Silver);
        else if (run.PaidWaves.Add(wave))
        {
            call.Grant(lines);
            RecordWave(call, stageId, wave);
        }
        return new() { data = new() { Items = lines } };
    }

    [Post("enemy_drop")]
    private static EndGamePlayDataResponse ClaimDrops(PlayerCall call, EnemyDropRw report)
    {
        if (
            report.item_list?.TrueForAll(drop =>
                drop is { item_id: ItemIds.Wood or ItemIds.Gem or ItemIds.Gold, value: >= 0 }
            ) != true
        )
            throw Refusal.Invalid("Only wood, gems and gold are dropped.");

        // Too much is cut down, not refused: the client would send the same figures after every later wave.
        int Total(int itemId, int most) =>
            (int)Math.Min(report.item_list.Where(drop => drop.item_id == itemId).Sum(drop => (long)drop.value), most);
        var drop = new DropReceipt(
            Total(ItemIds.Wood, int.MaxValue),
            Total(ItemIds.Gem, call.Economy.MaxDroppedGems),
            Total(ItemIds.Gold, call.Economy.MaxDroppedGold),
            call.Now
        );

        var campaign = call.Player.Campaign;
        var claim = Digest.Sha256(report.claim_id ?? "");
        bool resent = report.claim_id is not null
            ? claim == campaign.LastClaim
            : campaign.LastDrop is { } last
                && last with { At = call.Now } == drop
                && call.Now - last.At < DropResendSeconds;
        if (!resent)
        {
            Pay(Currency.Gem, drop.Gems, call.Economy.MaxDroppedGems);
            Pay(Currency.Gold, drop.Gold, call.Economy.MaxDroppedGold);
        }
        (campaign.LastDrop, campaign.LastClaim) = (drop, claim);
        return Result(
            call,
            [
                Line(ResourceType.Silver, drop.Wood),
                Line(ResourceType.Gem, drop.Gems),
                Line(ResourceType.Gold, drop.Gold),
            ]
        );

        void Pay(Currency currency, int claimed, int most)
        {
            int amount = Math.Clamp(most - campaign.DropsPaid.Of(currency), 0, claimed);
            campaign.DropsPaid.Earn(currency, amount);
            call.Wallet.Earn(currency, amount);
        }
    }

    /// <summary>The report's "gold" is not paid here: it has come in through the drops.</summary>
    [Post("end_main_stage_v2")]
    private static EndGamePlayDataResponse End(PlayerCall call, EndReport report)
    {
        if (report.status is not (0 or Victory) || report.time < 0)
            throw Refusal.Invalid("That is not how a stage ends.");
        int waveCount = call.Tables.Waves(report.stage).listDataSpawn.Max(row => row.wave);
        var run = RunOf(call, report.game_session_id, report.stage);
        var answer =
            report.status == Victory
                ? Win(call, run, report.stage, waveCount)
                : Lose(call, run, report.stage, wavesHeld: (int)Math.Clamp(report.time - 1, 0, waveCount - 1));
        answer.data.md5 = Digest.Md5($"{report.game_session_id}/{report.stage}/{report.status}");
        return answer;
    }

    private static EndGamePlayDataResponse Win(PlayerCall call, StageRun run, int stageId, int waveCount)
    {
        var economy = call.Economy;
        var campaign = call.Player.Campaign;
        bool repeated = run.Won;
        if (!repeated && !HasReached(call, run, stageId, waveCount))
            return Result(call, []);
        if (!repeated)
            (run.Won, run.WasFirstWin) = (true, campaign.RecordOf(stageId).Wins++ == 0);

        List<BaseRewardData> lines =
        [
            Line(ResourceType.Gold, economy.Grown(economy.VictoryGold, stageId)),
            Line(ResourceType.EXP, economy.Grown(economy.VictoryExp, stageId)),
        ];
        var goldChest = run.WasFirstWin ? economy.FirstVictoryChest : [];
        if (!repeated)
        {
            call.Grant([.. lines, .. economy.VictoryChest, .. goldChest]);
            RecordWave(call, stageId, waveCount);
            if (stageId == campaign.Current && call.Tables.Stages.Exists(stage => stage.stageID == stageId + 1))
                campaign.Current++;
            campaign.Selected = campaign.Current;
            call.OpenFeatures();
        }
        return Result(call, lines, economy.VictoryChest, goldChest);
    }

    /// <summary>Lists only what this defeat paid, since the client adds the lines to its own balances.</summary>
    private static EndGamePlayDataResponse Lose(PlayerCall call, StageRun run, int stageId, int wavesHeld)
    {
        int unpaidWaves = Math.Max(0, Math.Min(wavesHeld, run.PaidWaves.Count) - run.ConsoledWaves);
        run.ConsoledWaves += unpaidWaves;
        call.Player.Campaign.RecordOf(stageId).Losses++;
        return Result(
            call,
            call.Grant([
                Line(ResourceType.Gold, call.Economy.Grown(call.Economy.DefeatGoldPerWave * unpaidWaves, stageId)),
            ])
        );
    }

    private static StageRun RunOf(PlayerCall call, string? sessionId, int stageId, bool restartIfWon = false)
    {
        var campaign = call.Player.Campaign;
        var session =
            campaign.Sessions.Find(session => session.Id == sessionId) ?? throw Refusal.Unknown("play session");
        if (!campaign.IsOpen(stageId))
            throw Refusal.NotNow("That stage is not open.");
        // A newer session shows that the client has moved on, and that this report is only late.
        bool restart = restartIfWon && session == campaign.Sessions[^1];
        if (!session.Runs.TryGetValue(stageId, out var run) || (run.Won && restart))
            run = session.Runs[stageId] = new();
        return run;
    }

    /// <summary>
    /// Whether the wave before this one was won. The player's best wave counts too, once, since a session that
    /// arrives late takes over in the middle of a run.
    /// </summary>
    private static bool HasReached(PlayerCall call, StageRun run, int stageId, int wave) =>
        wave == 1
        || run.PaidWaves.Contains(wave - 1)
        || run.PaidWaves.Contains(wave)
        || wave == call.Player.Campaign.RecordOf(stageId).BestWave + 1;

    private static void RecordWave(PlayerCall call, int stageId, int wave)
    {
        var campaign = call.Player.Campaign;
        var record = campaign.RecordOf(stageId);
        record.BestWave = Math.Max(record.BestWave, wave);
        campaign.LastDrop = null;
        campaign.DropsPaid.Clear();
    }

    private static EndGamePlayDataResponse Result(
        PlayerCall call,
        List<BaseRewardData> lines,
        List<BaseRewardData>? silverChest = null,
        List<BaseRewardData>? goldChest = null
    ) =>
        new()
        {
            data = new()
            {
                md5 = "",
                gold = call.Wallet[Currency.Gold],
                gem = call.Wallet[Currency.Gem],
                level = call.Player.Level,
                exp = call.Player.Exp,
                listItemReward = lines,
                listSilverReward = silverChest ?? [],
                listGoldReward = goldChest ?? [],
                listPlatiumReward = [],
                listPlatiumPowerup = [],
                dataStage = call.StageProgress(),
                gameFeatureList = call.FeatureList(),
            },
        };
}
