using System.Text.Json;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>Keeps its own books, from life to life, and writes down whatever is gone or doubled.</summary>
internal sealed class Ledger(DrivenGame game, Journal journal)
{
    private readonly HashSet<string> reported = [.. journal.All(Entry.Reported)];
    private Holdings? holdings = LastHoldings(journal);
    private string day = journal.Last(Entry.Day) ?? "";
    private int owed = int.Parse(journal.Last(Entry.Owed) ?? "0");
    private bool hasResumed;
    private DateTimeOffset auditedAt;

    /// <summary>The figures that the client has wrong and may, until it has them right once: it missed an answer, or got a stale one.</summary>
    private readonly HashSet<string> lagging = [];
    private bool hasMissedAnswer;

    /// <summary>Counts the changes on the server.</summary>
    public int Version { get; private set; }

    public static Holdings? LastHoldings(Journal journal) =>
        journal.Last(Entry.Holdings) is { } json ? JsonSerializer.Deserialize<Holdings>(json) : null;

    /// <summary>After a restart all is as it was, unless the kill came in the middle of a request.</summary>
    public void CheckRestart()
    {
        if (holdings is null)
            return;
        var last = journal.All().Last(line => line.Kind is Entry.Sent or Entry.Holdings);
        Audit("A restart", last.Kind == Entry.Sent ? last.Text : null);
    }

    /// <summary>Lets the server have a request, and checks what that did.</summary>
    /// <param name="isRepeat">The server has taken this very request before.</param>
    public HttpAnswer Serve(HttpCall call, bool isRepeat)
    {
        var path = new Uri(call.Url).AbsolutePath;
        var isRead = call.Method == HttpMethod.Get || !path.StartsWith("/api/");
        // Also after a jump of the calendar, lest two of them hide a season's turn.
        if (holdings is not null && (!isRead || (game.Calendar.GetUtcNow() - auditedAt).Duration().TotalHours > 1))
            Audit($"The time before {path}", granted: null);
        if (isRead)
            return Http.Forward(call);
        journal.Write(Entry.Sent, path);
        var answer = Http.Forward(call);
        if (answer.IsSuccess && ReportIn(call, path) is { } report)
        {
            isRepeat |= !reported.Add(report);
            journal.Write(Entry.Reported, report);
        }
        var before = holdings;
        if (answer.IsSuccess || holdings is not null)
            Audit(isRepeat ? $"A repeat of {path}" : path, answer.IsSuccess && !isRepeat ? path : null);
        if (path.EndsWith("/enemy_drop"))
            PayPickups((int)(holdings!.Gold - before!.Gold));
        return answer;
    }

    public void NoteMissedAnswer() => hasMissedAnswer = true;

    /// <summary>Counts at the source, not by the game's counter, which is what is being checked.</summary>
    public void WatchPickups() =>
        BattlePickups.Added += (item, amount) =>
        {
            if (item == ItemIds.Gold)
                journal.Write(Entry.Owed, $"{Interlocked.Add(ref owed, amount)}");
        };

    /// <summary>A restart comes back to the last day that had begun, and so does the end of a challenge mode.</summary>
    public void WatchBattle()
    {
        if (Scene.Name == BattleScene.Name && (ModeBattle.IsStarting || !GameDataManager.IsCampaign))
        {
            hasResumed = false;
            return;
        }
        var isPlaying = Bot.IsInBattle && game.Level.hasDayBegun;
        if (isPlaying && !hasResumed)
        {
            hasResumed = true;
            if (day.Split(' ') is [var stage, var wave] && IsBehind(int.Parse(stage), int.Parse(wave)))
                journal.Write(Entry.Lost, $"Day {day} came back as {Today}.");
        }
        var now = isPlaying ? Today : "";
        if (hasResumed && now != day)
        {
            day = now;
            // The save reaches the disk as the next frame begins.
            Loop.Post(() => journal.Write(Entry.Day, now));
        }

        bool IsBehind(int stage, int wave) =>
            game.Level.currentStageID == stage
                ? game.Level.currentWave < wave
                : game.Server.ReadPlayer().Campaign.Selected == stage;
    }

    /// <summary>Compares what the game shows with what the server holds, at a moment at which no request is under way.</summary>
    public void CheckShown()
    {
        var mistakes = Holdings.Of(game.Server.ReadPlayer()).MistakesIn(Holdings.AsShown());
        lagging.IntersectWith(mistakes.Keys);
        if (hasMissedAnswer)
            lagging.UnionWith(mistakes.Keys);
        hasMissedAnswer = false;
        if (
            mistakes.Where(mistake => lagging.Add(mistake.Key)).Select(mistake => mistake.Value).ToList()
            is [_, ..] wrong
        )
            journal.Write(Entry.Lost, $"On day {Today} the game would have to correct {string.Join(", ", wrong)}.");
    }

    /// <summary>A story told before the victory counts to the last day: the server has not heard of that night yet.</summary>
    private string Today => $"{game.Level.currentStageID} {Math.Min(game.Level.currentWave, game.Level.totalWave)}";

    /// <summary>Names the wave or victory that a request reports, if it is one: each is paid once.</summary>
    private static string? ReportIn(HttpCall call, string path)
    {
        var isWave = path.EndsWith("/finish_wave");
        if (!isWave && !path.EndsWith("/end_main_stage_v2"))
            return null;
        var body = JObject.Parse(call.BodyText!);
        return isWave ? $"{body["game_session_id"]} {body["chapter"]} wave {body["wave"]}"
            : (int?)body["status"] == 1 ? $"{body["game_session_id"]} {body["stage"]} won"
            : null;
    }

    private void PayPickups(int paid)
    {
        if (paid > owed)
            journal.Write(Entry.Lost, $"{paid} gold was paid for pickups worth {owed}.");
        journal.Write(Entry.Owed, $"{Interlocked.Add(ref owed, -Math.Min(paid, owed))}");
    }

    /// <param name="granted">The path of the request that may have changed something since the last audit.</param>
    private void Audit(string cause, string? granted)
    {
        var now = Holdings.Of(game.Server.ReadPlayer());
        auditedAt = game.Calendar.GetUtcNow();
        if (
            holdings is not null
            && (granted is null ? now.ChangesSince(holdings) : now.SetbacksSince(holdings, granted)) is [_, ..] wrong
        )
            journal.Write(Entry.Lost, $"{cause} changed {wrong}.");
        if (holdings is null || now.ChangesSince(holdings) != "")
            Version++;
        journal.Write(Entry.Holdings, JsonSerializer.Serialize(holdings = now));
    }
}
