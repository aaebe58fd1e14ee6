using kwb.Manager;
using static Duskmere.Server.Rewards;

namespace Duskmere.Server;

/// <summary>
/// A main stage from start to end. The client resends a report whose answer it missed, so a repeat is answered like
/// the first and pays nothing. A defeat ends no run: the player retries the wave and may still win.
/// A report out of order pays nothing either. It is refused only where the next chapter hangs on it: the client then
/// renews its session, and the new one takes the run over. The last wave is won with the stage, so whatever else a won
/// night pays belongs in both answers: there among the chest's lines, since the bonus multiplies the others.
/// </summary>
internal static class StageEndpoints
{
    private const string Takeover = "stage_takeover";

    private sealed record Renewal(string? game_session_id);

    private sealed record WaveReport(string? game_session_id, int wave, int chapter, PlayMode play_mode);

    /// <param name="time">The wave that was reached.</param>
    private sealed record EndReport(string? game_session_id, int stage, int status, long time);

    /// <summary>Never refused, not even for energy: the client has no way to go on without a session.</summary>
    [Post("play_main_stage")]
    private static UserEnergyDataResponse Play(PlayerCall call)
    {
        var session = call.UnusedSession() ?? Open(call);
        return call.EnergyAnswer(session.Id);
    }

    /// <summary>Every start of the game without a saved battle asks for a session; one that is unused is not paid for twice.</summary>
    public static PlaySession? UnusedSession(this PlayerCall call) =>
        call.Player.Sessions.Latest(PlayMode.Normal) is { Runs.Count: 0 } unused ? unused : null;

    private static PlaySession Open(PlayerCall call)
    {
        call.Wallet.Spend(Currency.Energy, Math.Min(call.Economy.Energy.StageCost, call.Wallet[Currency.Energy]));
        return call.Player.Sessions.Open(PlayMode.Normal, call.Player.Account);
    }

    /// <summary>
    /// For a battle that is further on than the server knows. It goes on in the session that the player has, so what was
    /// paid stays paid.
    /// </summary>
    [Post("renew_main_stage")]
    private static UserEnergyDataResponse Renew(PlayerCall call, Renewal renewal)
    {
        var sessions = call.Player.Sessions;
        var session = sessions.Find(renewal.game_session_id) is { Mode: PlayMode.Normal } old
            ? old
            : sessions.Latest(PlayMode.Normal) ?? Open(call);
        session.TakesOver = true;
        return call.EnergyAnswer(session.Id);
    }

    [Post("finish_wave")]
    private static WaveFinishData FinishWave(PlayerCall call, WaveReport report)
    {
        var (wave, stageId) = (report.wave, report.chapter);
        if (report.play_mode != PlayMode.Normal)
            return call.FinishModeWave(report.play_mode, report.game_session_id, stageId, wave);
        var rows = RowsOf(call, stageId, wave);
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
        var session = SessionOf(call, report.game_session_id);
        var run = RunOf(call, session, stageId, restartIfWon: wave == 1);
        if (!TakesOver(call, session, stageId, wave) && !HasReached(call, session, stageId, wave))
            lines.RemoveAll(line => line.type != ResourceType.Silver);
        else if (run.PaidWaves.Add(wave))
        {
            call.Grant(lines);
            RecordWave(call, stageId, wave);
        }
        return new() { data = new() { Items = lines } };
    }

    /// <summary>The report's "gold" is not paid here: it has come in through the drops.</summary>
    [Post("end_main_stage_v2")]
    private static EndGamePlayDataResponse End(PlayerCall call, EndReport report)
    {
        if (report.status is not (0 or ModePlays.Victory) || report.time < 0)
            throw Refusal.Invalid("That is not how a stage ends.");
        int waveCount = call.Tables.Waves(report.stage).listDataSpawn.Max(row => row.wave);
        var session = SessionOf(call, report.game_session_id);
        var run = RunOf(call, session, report.stage);
        bool wasWon = run.Won;
        var answer =
            report.status == ModePlays.Victory
                ? Win(call, session, report.stage, waveCount)
                : Lose(call, run, report.stage, wavesHeld: (int)Math.Clamp(report.time - 1, 0, waveCount - 1));
        answer.data.md5 = Digest.Md5($"{report.game_session_id}/{report.stage}/{report.status}");
        if (!wasWon && answer.data.listItemReward.Exists(line => line.value > 0))
            call.Player.Campaign.EndBonus = new(answer.data.md5, Paid(ResourceType.Gold), Paid(ResourceType.EXP));
        return answer;

        int Paid(ResourceType type) =>
            answer.data.listItemReward.Where(line => line.type == type).Sum(line => line.value);
    }

    /// <summary>Pays what the end of a stage has paid once more, up to the multiple. Only the name of that end is believed.</summary>
    [Post("end_main_stage_bonus")]
    private static EndGamePlayDataResponse ClaimBonus(PlayerCall call, BonusReward claim)
    {
        if (!call.Economy.EndBonuses.Contains(claim.bonus_value))
            throw Refusal.Invalid("That is not a bonus.");
        var campaign = call.Player.Campaign;
        if (campaign.EndBonus is not { } end || end.Result != claim.md5)
            throw Refusal.NotNow("That result has no bonus left.");
        campaign.EndBonus = null;
        call.Grant(LinesFor(claim.bonus_value - 1));
        return call.BattleResult(LinesFor(claim.bonus_value));

        List<BaseRewardData> LinesFor(float share) =>
            [Line(ResourceType.Gold, (int)(end.Gold * share)), Line(ResourceType.EXP, (int)(end.Exp * share))];
    }

    private static EndGamePlayDataResponse Win(PlayerCall call, PlaySession session, int stageId, int waveCount)
    {
        var run = session.Runs[stageId];
        var economy = call.Economy;
        var campaign = call.Player.Campaign;
        var record = campaign.RecordOf(stageId);
        bool repeated = run.Won;
        if (!repeated && !HasReached(call, session, stageId, waveCount))
            return call.BattleResult([]);
        if (!repeated)
            (run.Won, run.WasFirstWin) = (true, record.Wins++ == 0);

        List<BaseRewardData> lines =
        [
            Line(ResourceType.Gold, economy.Grown(economy.VictoryGold, stageId)),
            Line(ResourceType.EXP, economy.Grown(economy.VictoryExp, stageId)),
        ];
        List<BaseRewardData> silverChest =
        [
            .. economy.VictoryChest,
            .. FeatureGoods.Of(call.Tables, stageId, FeatureGoods.Victory, winsBefore: record.Wins - 1),
        ];
        var goldChest = run.WasFirstWin ? economy.FirstVictoryChest : [];
        if (!repeated)
        {
            call.Grant([.. lines, .. silverChest, .. goldChest]);
            RecordWave(call, stageId, waveCount);
            if (stageId == campaign.Current && call.Tables.Stages.Exists(stage => stage.stageID == stageId + 1))
                campaign.Current++;
            campaign.Selected = campaign.Current;
            call.OpenFeatures();
            RecordEnd(call, run, Deed.StageWon);
        }
        return call.BattleResult(lines, silverChest, goldChest);
    }

    /// <summary>Lists only what this defeat paid, since the client adds the lines to its own balances.</summary>
    private static EndGamePlayDataResponse Lose(PlayerCall call, StageRun run, int stageId, int wavesHeld)
    {
        int unpaidWaves = Math.Max(0, Math.Min(wavesHeld, run.PaidWaves.Count) - run.ConsoledWaves);
        run.ConsoledWaves += unpaidWaves;
        call.Player.Campaign.RecordOf(stageId).Losses++;
        RecordEnd(call, run, Deed.StageLost);
        return call.BattleResult(
            call.Grant([
                Line(ResourceType.Gold, call.Economy.Grown(call.Economy.DefeatGoldPerWave * unpaidWaves, stageId)),
            ])
        );
    }

    private static void RecordEnd(PlayerCall call, StageRun run, Deed result)
    {
        call.Record(result);
        if (!run.Played)
            call.Record(Deed.StagePlayed);
        run.Played = true;
        call.Record(Deed.StageEnded);
    }

    private static List<WaveSpawn> RowsOf(PlayerCall call, int stageId, int wave) =>
        call.Tables.Waves(stageId).listDataSpawn.FindAll(row => row.wave == wave);

    private static PlaySession SessionOf(PlayerCall call, string? id) =>
        call.Player.Sessions.Find(id) is { Mode: PlayMode.Normal } session ? session : throw Refusal.UnknownRun();

    private static StageRun RunOf(PlayerCall call, PlaySession session, int stageId, bool restartIfWon = false)
    {
        if (!call.Player.Campaign.IsOpen(stageId))
            throw Refusal.NotNow("That stage is not open.");
        // A newer session shows that the client has moved on, and that this report is only late.
        bool restart = restartIfWon && session == call.Player.Sessions.Latest(PlayMode.Normal);
        if (!session.Runs.TryGetValue(stageId, out var run) || (run.Won && restart))
            run = session.Runs[stageId] = new();
        return run;
    }

    /// <summary>
    /// Whether the wave before this one was won. The player's best wave counts too, once, since a session that
    /// arrives late takes over in the middle of a run.
    /// </summary>
    private static bool HasReached(PlayerCall call, PlaySession session, int stageId, int wave)
    {
        var paid = session.Runs[stageId].PaidWaves;
        var record = call.Player.Campaign.RecordOf(stageId);
        bool reached = wave == 1 || paid.Contains(wave - 1) || paid.Contains(wave) || wave == record.BestWave + 1;
        return reached || record.Wins > 0 ? reached : throw Refusal.UnknownRun();
    }

    /// <summary>
    /// A renewed session may skip the waves that the server lacks. Nobody loses his data twice a day, and a victory is
    /// never skipped to.
    /// </summary>
    private static bool TakesOver(PlayerCall call, PlaySession session, int stageId, int wave)
    {
        bool isRenewed = session.TakesOver;
        session.TakesOver = false;
        return isRenewed
            && !session.Runs[stageId].PaidWaves.Contains(wave - 1)
            && call.Player.Daily.IsFirst(Takeover, call.Today);
    }

    private static void RecordWave(PlayerCall call, int stageId, int wave)
    {
        var campaign = call.Player.Campaign;
        var record = campaign.RecordOf(stageId);
        record.BestWave = Math.Max(record.BestWave, wave);
        campaign.LastDrop = null;
        campaign.DropsPaid.Clear();
        call.Record(Deed.WaveWon);
    }
}
