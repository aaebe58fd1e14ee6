/*
 * Compares four ways of playing the same night. By default Share starts this same command with
 * --alone once for each night, at most three at a time, and prints their rows; with --alone the
 * nights are replayed in this process by Replay, which calls Play for each kind of player. Parent
 * and children share the folder of mornings, and a child hands its row back under "rows" in its
 * summary.
 */
namespace Duskmere.Playtest;

/// <summary>Replays nights from the same morning by players of four kinds, and prints what each of them lost.</summary>
internal sealed class NightsCommand : ICommand
{
    private const int Processes = 3;

    /// <summary>Seconds after which a night that nobody ends counts as held.</summary>
    private const float Longest = 240;

    /// <summary>
    /// The order here is that of the columns. Each Prepare changes the bot before the game starts,
    /// and the first leaves it as it is.
    /// </summary>
    private static readonly (string Name, Action<Bot> Prepare)[] Players =
    [
        ("play", _ => { }),
        ("clumsy", bot => bot.IsClumsy = true),
        ("still", bot => bot.IdlesFrom = 1),
        ("away", bot => bot.IsHiding = true),
    ];

    public string Usage => "nights LIST [--mornings DIR] [--alone]";
    public string Summary =>
        "Each night of a list such as 1-3,4 (a whole chapter) is replayed from the same morning by one who plays, one who reacts "
        + "late, one who holds his post and one who hides. A night needs its player if the last one loses it, the third one loses "
        + "buildings, the clumsy one a few and the first one hardly any. --mornings keeps the saves, to compare other rows; "
        + "--alone uses a single process.";

    public void Run(Arguments arguments, Report report)
    {
        var nights = Night.List(arguments.Value(0, "LIST"));
        string folder = arguments.Text("--mornings") ?? Directory.CreateTempSubdirectory("nights").FullName;
        try
        {
            // Share reads this back from the child's summary and takes only the first row, as it
            // gives each child a single night.
            if (arguments.Has("--alone"))
                report["rows"] = nights.ConvertAll(night => Replay(night, new(folder), arguments));
            else
                Share(nights, folder, arguments, report);
        }
        finally
        {
            if (!arguments.Has("--mornings"))
                Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Each night has a process. The first of a chapter plays its mornings, for which the others wait.</summary>
    private static void Share(List<Night> nights, string folder, Arguments arguments, Report report)
    {
        // These widths belong together with those in Replay and Tell; change one and the columns
        // shift.
        Console.WriteLine(
            $"{"night", 5}"
                + string.Concat(Players.Select(player => $"  {player.Name, -38}"))
                + "\n"
                + $"{"", 5}"
                + string.Concat(Players.Select(_ => $"  {"base  ruins  hurt  falls  seconds  boss", -38}"))
        );
        using var room = new SemaphoreSlim(Processes);
        // ToDictionary calls Ask at once, so the first night of each chapter is in the queue
        // before any other.
        var firsts = nights
            .DistinctBy(night => night.Chapter)
            .ToDictionary(night => night.Chapter, night => (Night: night, Row: Ask(night)));
        var rows = nights.ConvertAll(async night =>
        {
            // Of the nights 1-1, 1-2 and 2-1, the first and last start at once, while 1-2 waits
            // for 1-1 and the saves that it makes. The first night's row is reused, not played
            // again.
            var first = firsts[night.Chapter];
            string row = await first.Row;
            return night == first.Night ? row : await Ask(night);
        });
        // Printed in the order of the list, whichever night is done first. Reading Result also
        // holds this method until the row is there.
        foreach (var row in rows)
            Console.WriteLine(row.Result);

        async Task<string> Ask(Night night)
        {
            // Taken outside the try, so that the finally gives back only a place that was really
            // got.
            await room.WaitAsync();
            try
            {
                // Summary blocks until it has its answer, so it runs on another thread and the
                // other nights can go on.
                var summary = await Task.Run(() =>
                    DotnetProcess.Summary([
                        "nights",
                        $"{night}",
                        "--alone",
                        "--mornings",
                        folder,
                        "--seed",
                        $"{arguments.Number("--seed", 1)}",
                    ])
                );
                if (summary.TryGetProperty("rows", out var told))
                    return told[0].GetString()!;
                // The row keeps its place in the table with only the night's number in it, and
                // nights that wait for this one still get their turn.
                report.Fail($"Night {night} could not be played.");
                return $"{night, 5}";
            }
            finally
            {
                room.Release();
            }
        }
    }

    private static string Replay(Night night, Mornings mornings, Arguments arguments)
    {
        // Comes first, because each Relive below needs the saved mornings of this chapter.
        mornings.Prepare(night.Chapter, arguments);
        return $"{night, 5}"
            + string.Concat(
                Players.Select(player =>
                    $"  {mornings.Relive(night, arguments, game => Play(game, player.Prepare)), -38}"
                )
            );
    }

    private static string Play(DrivenGame game, Action<Bot> prepare)
    {
        var bot = new Bot(game);
        prepare(bot);
        game.Start();
        NightScore? night = null;
        try
        {
            bot.PlayUntil(() =>
            {
                // Holds on to the first night that the score shows, so a later one cannot take its
                // place. Until there is one, the bot plays on; after that a loss, more than 240
                // seconds or the end of night mode stops it.
                night ??= bot.Score.Chapters.LastOrDefault()?.Nights.FirstOrDefault();
                return night is not null
                    && (night.IsLost || night.Seconds > Longest || game.Level is not { nightMode: true });
            });
        }
        catch (TimeoutException) when (night is not null)
        {
            // A boss who never moves and a hero who never does: neither can win.
        }
        // Not null here: the wait ends only with a night, and a timeout without one is not caught
        // above.
        return Tell(night!, bot.Bosses.LastFought);
    }

    /// <summary>
    /// A night that was lost shows "lost" in place of the lowest health, so 0.83 prints as 83% only
    /// if the base held. Without a boss fight the last column stays blank.
    /// </summary>
    private static string Tell(NightScore night, int? bossFight) =>
        $"{(night.IsLost ? "lost" : $"{night.LowestHealth:0%}"), 4}  {night.Ruins, 5}  {night.HeroHurt, 4:0%}"
        + $"  {night.HeroFalls, 5}  {night.Seconds, 7:0}  {bossFight, 4}";
}
