/*
 * Runs benches and compares the median of each figure with its budget. Without --only, RunAll
 * starts this same command again as a child process for each bench and run, with --only and the
 * bench's name, and reads the child's output as one JSON object. With --only, the bench writes
 * straight into the report, and no median or budget comes into it. What a bench reports under a
 * key is thus what Budgets must call it.
 */
using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>Measures speed and memory against their budgets. Each run of each bench has a process of its own.</summary>
internal sealed class BenchCommand : ICommand
{
    /// <summary>
    /// The keys are the names that --only takes and the list that RunAll walks, so an entry here is
    /// all it takes to add a bench. Figures are later grouped by their own key alone, so two
    /// benches that report the same key would share one median.
    /// </summary>
    private static readonly Dictionary<string, Action<Arguments, Report>> Benches = new()
    {
        ["night"] = NightBench.Simulate,
        ["aimed"] = NightBench.SimulateAimed,
        ["day"] = NightBench.SimulateDay,
        ["screens"] = ScreenTour.Measure,
        ["window"] = NightBench.Draw,
        ["start"] = StartBench.Measure,
        ["reloads"] = ReloadBench.Measure,
        ["engine"] = EngineBench.Measure,
    };

    /// <summary>The most that each figure may be.</summary>
    private static readonly Dictionary<string, double> Budgets = new()
    {
        ["sim_ms_p99"] = 1,
        ["alloc_bytes_per_frame"] = 2048,
        ["aimed_ms_p99"] = 2,
        ["aimed_alloc_bytes"] = 2048,
        ["growth_10x"] = 12,
        ["frame_vs_bare"] = 1.5,
        ["draw_calls"] = 40,
        ["worst_screen_ms"] = 33,
        ["start_beyond_waits_s"] = 1.6,
        ["rss_mb"] = 400,
        ["heap_growth"] = 1.1,
    };

    /// <summary>
    /// The options that a full run hands on to its children. Any other one that a bench reads has
    /// to be added here, or it works only together with --only.
    /// </summary>
    private static readonly string[] PassedOn = ["--seed", "--date", "--size", "--language"];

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
        // Both paths are found once, before the first child starts. Only the "screens" bench runs
        // from the tool that CompiledAhead gives.
        var (tool, toolAhead) = (typeof(BenchCommand).Assembly.Location, CompiledAhead.Tool());
        string[] options =
        [
            .. PassedOn.Where(arguments.Has).SelectMany(option => new[] { option, arguments.Text(option)! }),
        ];
        var figures = new List<(string Key, double Value)>();
        for (int run = 0; run < arguments.Number("--runs", 3); run++)
        {
            // All benches run once before any runs again, so the runs of one bench lie apart in
            // time and a short slowdown of the machine is less likely to touch them all.
            foreach (string name in Benches.Keys)
            {
                string line = DotnetProcess.Run([
                    name == "screens" ? toolAhead : tool,
                    "bench",
                    "--only",
                    name,
                    .. options,
                ]);
                Console.WriteLine($"{name}: {line}");
                // Only numbers can have a median: texts, lists and nested objects are dropped, and
                // so is "errors", which is a number but no measurement. The line printed above
                // still shows them.
                figures.AddRange(
                    JsonSerializer
                        .Deserialize<Dictionary<string, JsonElement>>(line)!
                        .Where(figure => figure is { Key: not "errors", Value.ValueKind: JsonValueKind.Number })
                        .Select(figure => (figure.Key, figure.Value.GetDouble()))
                );
            }
        }

        var missed = new List<string>();
        foreach (var runs in figures.GroupBy(figure => figure.Key, figure => figure.Value))
        {
            // With three runs, one outlier does no harm: 1.5, 1.9 and 1.55 give 1.55, which is
            // within a budget of 1.6.
            double median = FrameCosts.Percentile(runs, 50);
            report[runs.Key] = Math.Round(median, 3);
            // A figure without a budget is held against the largest double, so it is reported but
            // cannot miss. Equal to the budget is still within it. The unrounded median is
            // compared, so 1.0004 misses a budget of 1 although the report shows 1.
            if (median > Budgets.GetValueOrDefault(runs.Key, double.MaxValue))
                missed.Add(runs.Key);
        }
        report["missed"] = missed;
    }
}
