using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>
/// Times the real executable, from its launch until its log says that the town is in view: a new player's first start, and
/// a late player's second.
/// </summary>
internal static class StartBench
{
    /// <summary>The boot's half second, the lobby's half second and its cover: the same on any machine.</summary>
    private const double FixedWaits = 2.5;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static void Measure(Arguments arguments, Report report)
    {
        string game = CompiledAhead.Game();
        using TemporaryFolder empty = new(),
            late = new();
        report["first_start_s"] = SecondsToStart(game, empty);

        // The executable goes by the real calendar.
        using (var earlier = new DrivenGame(dataFolder: late.Location, date: DateTimeOffset.UtcNow))
        {
            LatePlayer.Create(earlier);
            earlier.StartBattle(LatePlayer.Stage);
        }
        SecondsToStart(game, late);
        double warm = SecondsToStart(game, late);
        report["warm_start_s"] = warm;
        report["start_beyond_waits_s"] = warm - FixedWaits;
    }

    private static double SecondsToStart(string game, TemporaryFolder folder)
    {
        string log = folder["duskmere.log"];
        File.Delete(log);
        var watch = Stopwatch.StartNew();
        using var process = new DotnetProcess(game, "--data", folder.Location);
        while (!ReadSoFar(log).Contains(TitleScreenController.TownInView))
        {
            if (process.HasEnded || watch.Elapsed > Patience)
                throw new PlaytestException($"The town never opened. {ReadSoFar(log)}");
            Thread.Sleep(10);
        }
        return watch.Elapsed.TotalSeconds;
    }

    private static string ReadSoFar(string log)
    {
        if (!File.Exists(log))
            return "";
        using var reader = new StreamReader(File.Open(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
