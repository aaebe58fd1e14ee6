using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>
/// Lints the content: runs every <see cref="CheckAttribute"/> method, and reads every sample's screen. The work is dealt to
/// a process for each core, since a process runs one game at a time.
/// </summary>
internal sealed class CheckCommand : ICommand
{
    /// <summary>Marks a process that does one share of the work: its number, from 0, and how many there are.</summary>
    private const string ShareOption = "--share";

    /// <summary>Fewer are not worth a process of their own.</summary>
    private const int FewestSamples = 6;

    private const string Failures = "failures";
    private const string SeenPanels = "seenPanels";

    public string Usage => "check [--only TEXT[,TEXT]] [--share K/N]";
    public string Summary =>
        "Reports unwired references, missing sprites, sounds, text keys and ids, texts that overflow in any language, and misplaced source files. --only runs the checks, samples and templates with such a name; --share is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        var filters = (arguments.Text("--only") ?? "").Split(',');
        var samples = Sample.All.Where(sample => Wanted(sample.Name)).ToList();
        var checks = Marked
            .Methods<CheckAttribute>()
            .Select(found => found.Method)
            .Where(method => Wanted($"{method.DeclaringType!.Name}.{method.Name}"))
            .Select(method => method.CreateDelegate<Func<IEnumerable<string>>>())
            .ToList();
        // A new screen has no sample yet.
        if (arguments.Has("--only"))
            checks.Add(() => Templates.Paths.Where(Wanted).SelectMany(TemplateChecks.ProblemsOf));

        if (arguments.Text(ShareOption)?.Split('/') is [var number, var count])
        {
            report[SeenPanels] = Array.Empty<string>();
            try
            {
                RunChecks(ShareOf(checks), arguments, report);
                ReadSamples(ShareOf(samples), arguments, report);
            }
            catch (Server.UnusableDataException fault)
            {
                report.Fail(fault.Message);
            }
            report[Failures] = report.Failures;
            return;

            List<T> ShareOf<T>(List<T> all) =>
                [.. all.Where((_, index) => index % int.Parse(count) == int.Parse(number))];
        }

        Templates.RegisterAll(typeof(GameApp).Assembly);
        if (samples.Count == 0 && checks.Count < 2 && !Templates.Paths.Any(Wanted))
            throw new PlaytestException(
                $"No check, sample or template has such a name. The checks are {string.Join(", ", Marked.Methods<CheckAttribute>().Select(found => found.Method.DeclaringType!.Name).Distinct())}."
            );

        var processes = Math.Clamp(samples.Count / FewestSamples, 1, Environment.ProcessorCount);
        var answers = Enumerable
            .Range(0, processes)
            .AsParallel()
            .WithDegreeOfParallelism(processes)
            .Select(share => DotnetProcess.Summary(["check", .. arguments.Words, ShareOption, $"{share}/{processes}"]))
            .ToList();
        var problems = answers
            .SelectMany(answer => Texts(answer, Failures))
            .Distinct()
            .Order(StringComparer.Ordinal)
            .ToList();
        problems.ForEach(report.Fail);
        report["problems"] = problems.Count;
        if (!arguments.Has("--only"))
            report["panelsWithoutSample"] = Panels()
                .Except(answers.SelectMany(answer => Texts(answer, SeenPanels)))
                .Order();

        bool Wanted(string name) => filters.Any(filter => name.Contains(filter, StringComparison.OrdinalIgnoreCase));
    }

    private static IEnumerable<string> Texts(JsonElement answer, string key) =>
        answer.GetProperty(key).EnumerateArray().Select(item => item.GetString()!);

    private static IEnumerable<string> Panels() =>
        typeof(GameApp)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Panel)) && !type.IsAbstract)
            .Select(type => type.Name);

    private static void RunChecks(List<Func<IEnumerable<string>>> checks, Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments);
        game.Boot();
        foreach (var check in checks)
            Loop.Guard(() => check().ToList().ForEach(report.Fail), $"The check {check.Method.Name}");
    }

    private static void ReadSamples(List<Sample> samples, Arguments arguments, Report report)
    {
        HashSet<string> seen = [];
        // What sticks out in English does so by design.
        HashSet<(string Sample, string Path)> roomy = [];
        foreach (string language in PackagedTexts.Languages.Where(id => Language.WithId(id) != null))
        foreach (var sample in samples)
        {
            using var game = new PlaytestGame(arguments);
            game.Speak(language);
            sample.Show(game);
            seen.UnionWith(Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.GetType().Name));
            foreach (string problem in TextChecks.OnScreen(game))
                report.Fail($"{sample.Name} ({language}): {problem}");
            foreach (var label in TextChecks.Spilling(game))
                if (roomy.Add((sample.Name, label.Node.Path)) && language != "en")
                    report.Fail(
                        $"{sample.Name} ({language}): \"{label.Text}\" outgrows the room round {label.Node.Path}"
                    );
        }
        foreach (string id in Art.Missing)
            report.Fail($"There is no sprite \"{id}\"");
        report[SeenPanels] = seen;
    }
}
