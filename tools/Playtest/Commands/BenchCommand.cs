using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>Measures speed and memory against their budgets. Each run of each bench has a process of its own.</summary>
internal sealed class BenchCommand : ICommand
{
    private static readonly Dictionary<string, Action<Arguments, Report>> Benches = new()
    {
        ["night"] = NightBench.Simulate,
        ["window"] = NightBench.Draw,
        ["start"] = StartBench.Measure,
        ["reloads"] = ReloadBench.Measure,
        ["engine"] = EngineBench.Measure,
    };

    /// <summary>The most that each figure may be.</summary>
    private static readonly Dictionary<string, double> Budgets = new()
    {
        ["sim_ms_p99"] = 2,
        ["alloc_bytes_per_frame"] = 2048,
        ["growth_10x"] = 13,
        ["frame_vs_bare"] = 1.5,
        ["draw_calls"] = 40,
        ["warm_start_s"] = 3,
        ["rss_mb"] = 400,
        ["heap_growth"] = 1.1,
    };

    public string Usage => "bench [--runs N] [--only NAME]";
    public string Summary =>
        "Prints the medians of three runs and lists the figures that miss their budget. Needs a display and a Release "
        + $"build. --only runs one of {string.Join(", ", Benches.Keys)} once, in this process, for a profiler.";

    public void Run(Arguments arguments, Report report)
    {
        if (arguments.Text("--only") is not { } name)
            RunAll(arguments, report);
        else if (Benches.TryGetValue(name, out var bench))
            bench(arguments, report);
        else
            throw new PlaytestException($"There is no bench \"{name}\".");
    }

    private static void RunAll(Arguments arguments, Report report)
    {
        var (tool, seed) = (typeof(BenchCommand).Assembly.Location, arguments.Text("--seed") ?? "1");
        var figures = new List<(string Key, double Value)>();
        for (int run = 0; run < arguments.Number("--runs", 3); run++)
        {
            foreach (string name in Benches.Keys)
            {
                string line = DotnetProcess.Run(tool, "bench", "--only", name, "--seed", seed);
                Console.WriteLine($"{name}: {line}");
                figures.AddRange(
                    JsonSerializer
                        .Deserialize<Dictionary<string, JsonElement>>(line)!
                        .Where(figure => figure.Key is not ("ok" or "errors"))
                        .Select(figure => (figure.Key, figure.Value.GetDouble()))
                );
            }
        }

        var missed = new List<string>();
        foreach (var runs in figures.GroupBy(figure => figure.Key, figure => figure.Value))
        {
            double median = FrameCosts.Percentile(runs, 50);
            report[runs.Key] = Math.Round(median, 3);
            if (median > Budgets.GetValueOrDefault(runs.Key, double.MaxValue))
                missed.Add(runs.Key);
        }
        report["missed"] = missed;
    }
}
