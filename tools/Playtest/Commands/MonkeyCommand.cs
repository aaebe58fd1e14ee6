/*
 * Plays one save through a chain of processes, and judges them by the journal that they leave in a
 * shared folder. Run has two parts: with --life it plays a single MonkeyLife and returns; without
 * it, it starts lives one at a time through Watch until IsOver. Watch tells a proper ending from a
 * hang or a crash, and writes the latter two into the journal itself, because the process
 * concerned no longer can. SumUp then turns the whole journal into the report.
 */
using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>
/// Starts one <see cref="MonkeyLife"/> after another on the same save, each in a process of its own, until the time
/// has been played, and sums up their journal.
/// </summary>
internal sealed class MonkeyCommand : ICommand
{
    /// <summary>Marks the process that plays.</summary>
    private const string LifeOption = "--life";

    /// <summary>More than this, and the run is given up.</summary>
    private const int MostDeadEnds = 5;

    /// <summary>A life that writes nothing for this long, on the wall clock, hangs inside a frame.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(90);

    public string Usage => "monkey --minutes M [--faults] [--ends] [--from CHAPTER] [--lifespan SECONDS] [--life N]";
    public string Summary =>
        "The bot plays between fits of random input; --faults spoils the network, jumps the calendar and kills the game, on average after --lifespan; --ends, which every third seed has anyway, has chapters of one night and ends each battle, in them and in modes, at nightfall, won or lost. Without --from, even seeds start with every feature open and odd ones earlier. --data keeps the journal; --life is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        // Has to come before the test for an earlier run: from the second life on, the journal is
        // no longer empty.
        if (arguments.Has(LifeOption))
        {
            using var life = new MonkeyLife(arguments, arguments.Number(LifeOption, 0));
            life.Play();
            return;
        }

        var kept = arguments.Text("--data");
        var folder = kept ?? Directory.CreateTempSubdirectory("duskmere-").FullName;
        var journal = new Journal(folder);
        // The time played and all sums are taken over the whole journal, so entries of another run
        // would be counted as this one's.
        if (journal.Length > 0)
            throw new PlaytestException($"{folder} holds an earlier run.");
        for (var life = 0; !IsOver(journal, arguments); life++)
            Watch([.. arguments.Words, "--data", folder, LifeOption, $"{life}"], journal);
        report["from"] = MonkeyStart.ChapterOf(arguments);
        SumUp(journal, report);
        if (kept is null)
            Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Worked out anew from the journal before each life, since the lives share no memory with this
    /// process. Hangs and crashes count together, and the sixth ends the run; kills and quits do
    /// not count.
    /// </summary>
    private static bool IsOver(Journal journal, Arguments arguments) =>
        MonkeyLife.TimePlayed(journal) >= MonkeyLife.TimeToPlay(arguments)
        || journal.All(Entry.Stuck).Count() + journal.All(Entry.Crash).Count() > MostDeadEnds;

    private static void Watch(string[] words, Journal journal)
    {
        int Endings() => journal.All(Entry.Kill).Count() + journal.All(Entry.Quit).Count();

        // Counted before the start. If the number has not risen when the process is gone, that
        // life ended without a word and is entered as a crash, even with exit code 0.
        var endings = Endings();
        var start = new ProcessStartInfo("dotnet", [typeof(MonkeyCommand).Assembly.Location, "monkey", .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var life = Process.Start(start)!;
        // Both streams must be drained: a full pipe would block the life, which would then look
        // like a hang. The output is dropped, the errors are kept for the crash entry.
        life.BeginOutputReadLine();
        var complaints = life.StandardError.ReadToEndAsync();
        // Each wait lasts up to 90 seconds and is compared with the journal's length at its start.
        // If it grew from 500 to 620, the next wait starts from 620; if it is still 620 after
        // that, the life is killed. A hang is thus noticed 90 to 180 seconds after the last entry.
        for (var length = journal.Length; !life.WaitForExit(LongestSilence); length = journal.Length)
        {
            if (journal.Length > length)
                continue;
            life.Kill();
            // Waits until the process is gone before writing to the journal that it shared. The
            // return below keeps a hang from being entered as a crash too.
            life.WaitForExit();
            journal.Write(Entry.Stuck, $"A frame never ended, after: {journal.Last(Entry.Did)}");
            return;
        }
        if (Endings() == endings)
            journal.Write(Entry.Crash, $"The game ended with code {life.ExitCode}: {complaints.Result}");
    }

    private static void SumUp(Journal journal, Report report)
    {
        // The same error in several lives fails the report once; hangs and losses are listed each
        // time.
        report["errors"] = Failures(journal.All(Entry.Error).Concat(journal.All(Entry.Crash)).Distinct());
        report["stuck"] = Failures(journal.All(Entry.Stuck));
        report["lost"] = Failures(journal.All(Entry.Lost));
        report["kills"] = journal.All(Entry.Kill).Count();
        var screens = journal.All(Entry.Screen).Distinct().Order().ToList();
        report["screens"] = screens.Count;
        report["screen_names"] = screens;
        // Screens that were not seen are split in two: those that IsUnused names go into the next
        // list, the rest are gaps in this run.
        report["screens_unseen"] = Screens.All.Except(screens).Where(screen => !Screens.IsUnused(screen)).ToList();
        report["screens_unused"] = Screens.All.Except(screens).Where(Screens.IsUnused).ToList();
        report["inputs"] = journal.All(Entry.Did).Count();
        report["network_faults"] = journal.All(Entry.Fault).Count();
        report["calendar_jumps"] = journal.All(Entry.Jump).Count();
        report["chapter"] = Ledger.LastHoldings(journal)?.GetValueOrDefault(Holdings.Chapter);
        report["game_seconds"] = (int)MonkeyLife.TimePlayed(journal);

        int Failures(IEnumerable<string> messages)
        {
            var all = messages.ToList();
            all.ForEach(report.Fail);
            return all.Count;
        }
    }
}
