using System.Diagnostics;

namespace Duskmere.Playtest;

/// <summary>Times the real executable's first two starts, from its launch until its log says that the town is in view.</summary>
internal static class StartBench
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static void Measure(Arguments arguments, Report report)
    {
        string project = Path.Combine(Content.Folder, "..", "src", "Duskmere");
        string game = DotnetProcess.Run("build", project, "-c", "Release", "-t:Build", "-getProperty:TargetPath");
        using var folder = new TemporaryFolder();
        report["first_start_s"] = SecondsToStart(game, folder);
        report["warm_start_s"] = SecondsToStart(game, folder);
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
