using kwb.Manager;

namespace Duskmere.Server;

/// <summary>
/// What the battles of the challenge modes share. Such a battle is never resumed, so its reports belong to the play that
/// was started last.
/// </summary>
internal static class ModePlays
{
    public const int Victory = 1;

    public static PlaySession OpenPlay(this PlayerCall call, PlayMode mode, int stageId)
    {
        var session = call.Player.Sessions.Open(mode, call.Player.Account);
        session.Runs[stageId] = new();
        // Somebody who plays only the modes wins no wave that would renew what pickups may bring.
        call.Player.Campaign.DropsPaid.Clear();
        return session;
    }

    /// <summary>Refuses the request if no play was started.</summary>
    public static (int StageId, StageRun Run) LatestPlay(this PlayerCall call, PlayMode mode) =>
        call.Player.Sessions.Latest(mode)?.Runs.Single() is var (stageId, run)
            ? (stageId, run)
            : throw Refusal.NotNow("No play has been started.");

    /// <summary>
    /// A trial costs nothing, so the server first hears of its play by a report. The client has named the play, which
    /// tells a trial that is won again from a report that comes twice.
    /// </summary>
    public static StageRun TrialPlay(this PlayerCall call, string? name, int stageId)
    {
        string id = $"trial {Digest.Sha256($"{name}/{stageId}")}";
        if (call.Player.Sessions.Find(id) is { } known)
            return known.Runs[stageId];
        var play = call.OpenPlay(PlayMode.Trials, stageId);
        play.Id = id;
        return play.Runs[stageId];
    }

    /// <summary>A mode's wave is worth its wood alone, which lives and dies with the battle.</summary>
    public static WaveFinishData FinishModeWave(
        this PlayerCall call,
        PlayMode mode,
        string? session,
        int stageId,
        int wave
    )
    {
        if (SpawnsOf(call, mode, stageId)?.FindAll(row => row.wave == wave) is not [_, ..] rows)
            throw Refusal.Unknown("wave");
        var run = mode == PlayMode.Trials ? call.TrialPlay(session, stageId) : call.LatestPlay(mode).Run;
        if (run.PaidWaves.Add(wave))
            call.Record(Deed.WaveWon);
        return new()
        {
            data = new() { Items = [Rewards.Line(ResourceType.Silver, rows.Sum(row => (int)row.expDrop))] },
        };
    }

    private static List<WaveSpawn>? SpawnsOf(PlayerCall call, PlayMode mode, int stageId) =>
        mode switch
        {
            PlayMode.Trials => call.Tables.Waves(stageId).listDataSpawn,
            PlayMode.GoldMine => call.Tables.Get<LevelDataMasteryMine>("mystery_mine").levelDataStage.listDataSpawn,
            PlayMode.DailyChallenge => call.Tables.Ladder().Find(row => row.stageID == stageId)?.listDataSpawn,
            _ => null,
        };

    /// <summary>A table's lines with each amount of gold grown by a factor.</summary>
    public static List<BaseRewardData> WithGoldTimes(this IEnumerable<BaseRewardData> lines, float factor)
    {
        var grown = Rewards.Shown(lines);
        foreach (var line in grown.Where(line => line.type == ResourceType.Gold))
            line.value = (int)(line.value * factor);
        return grown;
    }

    /// <summary>Common pieces of gear, each drawn by itself.</summary>
    public static IEnumerable<BaseRewardData> FoundGear(int count) =>
        Enumerable.Repeat(Rewards.Line(ResourceType.Equipment, 1, kind: EquipmentType.All), count);
}
