/*
 * Runs the content checks and samples in two roles, told apart by whether SharedWork finds a share
 * in the arguments. The first process starts the others through SharedWork.Do, gathers their
 * failures, and then looks for panels that no sample showed. A worker goes through TakePart with
 * the pieces of work that are still untaken, and leaves its results in its report under the names
 * below. Both roles build their lists of checks and samples from the same arguments, before they
 * part.
 */
namespace Duskmere.Playtest;

/// <summary>
/// Lints the content: runs every <see cref="CheckAttribute"/> method, and reads every sample's screen. There is a process for
/// each core, since a process runs one game at a time, and each takes the next piece of work that none has taken.
/// </summary>
internal sealed class CheckCommand : ICommand
{
    /// <summary>
    /// These three names are the contract between the roles: TakePart writes under them, and Run
    /// reads them back from the answers.
    /// </summary>
    private const string Failures = "failures";
    private const string SeenPanels = "seenPanels";
    private const string StillEnglish = "stillEnglish";

    public string Usage => "check [--only TEXT[,TEXT]] [--share DIR]";
    public string Summary =>
        "Reports unwired references, missing sprites, sounds, text keys and ids, texts that overflow in any language, misplaced source files, and what older games could not follow. --only runs the checks, samples and templates with such a name; --share is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        var filters = arguments.Texts("--only");
        var samples = Sample.Matching(filters).ToList();
        // Filters are matched against "Type.Method", so --only can name a whole class of checks or
        // a single one. CreateDelegate throws on a marked method that is not static and
        // parameterless with a sequence of strings as its result.
        var checks = Marked
            .Methods<CheckAttribute>()
            .Select(found => found.Method)
            .Where(method => Wanted($"{method.DeclaringType!.Name}.{method.Name}"))
            .Select(method => method.CreateDelegate<Func<IEnumerable<string>>>())
            .ToList();
        // A new screen has no sample yet.
        if (arguments.Has("--only"))
            checks.Add(() => Templates.Paths.Where(Wanted).SelectMany(TemplateChecks.ProblemsOf));

        // A worker must return from this block, or it would go on to start processes itself.
        if (SharedWork.Of(arguments) is { } work)
        {
            try
            {
                TakePart(work.Untaken(checks, "check"), work.Untaken(samples, "sample"), arguments, report);
            }
            catch (Server.UnusableDataException fault)
            {
                // Becomes an ordinary failure, so that it travels to the first process with the
                // rest of this worker's report.
                report.Fail(fault.Message);
            }
            return;
        }

        // With --only, the check of templates has always been added above, so a count of one means
        // that no check has such a name. HasTemplate comes last because it has to register the
        // templates first.
        if (samples.Count == 0 && checks.Count < 2 && !HasTemplate())
            throw new PlaytestException(
                $"No check, sample or template has such a name. The checks are {string.Join(", ", Marked.Methods<CheckAttribute>().Select(found => found.Method.DeclaringType!.Name).Distinct())}."
            );

        var answers = SharedWork.Do("check", arguments, samples.Count);
        var problems = SharedWork.Texts(answers, Failures);
        problems.ForEach(report.Fail);
        report["problems"] = problems.Count;
        // Each worker counts the same texts, so the first answer will do. The property is absent
        // if that worker broke off before it had counted.
        if (answers[0].TryGetProperty(StillEnglish, out var counts))
            report[StillEnglish] = counts;
        // A wide window shows some of them within their page.
        if (!arguments.Has("--only") && !arguments.Has("--size"))
            foreach (var panel in Panels().Except(SharedWork.Texts(answers, SeenPanels)).Order())
                report.Fail($"{panel} is on no [Sample]");

        // This process boots no game, so the templates have to be registered here before their
        // paths can be searched.
        bool HasTemplate()
        {
            GameApp.RegisterTemplates();
            return Templates.Paths.Any(Wanted);
        }

        bool Wanted(string name) => filters.Any(filter => name.Contains(filter, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// Concrete panels by their bare type name, which is the form that the seen ones must have for
    /// Except to cancel them out.
    /// </summary>
    private static IEnumerable<string> Panels() =>
        typeof(GameApp)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Panel)) && !type.IsAbstract)
            .Select(type => type.Name);

    private static void TakePart(
        IEnumerable<Func<IEnumerable<string>>> checks,
        IEnumerable<Sample> samples,
        Arguments arguments,
        Report report
    )
    {
        // Goes into the report while still empty, and to the reader below, through which the
        // samples add to it.
        HashSet<string> seen = [];
        // Now, so that the answer is whole even if this breaks off.
        (report[Failures], report[SeenPanels]) = (report.Failures, seen);
        // Declared outside the block because the samples are read after the game of the checks is
        // disposed: a process can hold only one game at a time.
        SampleReader reader;
        using (var game = new PlaytestGame(arguments))
        {
            game.Boot();
            report[StillEnglish] = PackagedTexts
                .Languages.Skip(1)
                .ToDictionary(id => id, id => EnglishTexts.MissingFrom(id).Count());
            reader = new SampleReader(arguments, seen);
            // Calling a check only creates its iterator; ToList is what runs it, so it has to
            // stand inside the guard. If a check throws halfway, the lines it had already yielded
            // are lost with the list.
            foreach (var check in checks)
                Loop.Guard(() => check().ToList().ForEach(report.Fail), $"The check {check.Method.Name}");
        }
        foreach (string problem in samples.SelectMany(reader.ProblemsOf))
            report.Fail(problem);
        // Read last, so that it includes the sprites that were found missing while the checks and
        // samples ran.
        foreach (string id in Art.Missing)
            report.Fail($"There is no sprite \"{id}\"");
    }
}
