namespace Duskmere.Playtest;

/// <summary>Lints the content: runs every <see cref="CheckAttribute"/> method, and reads every sample's screen.</summary>
internal sealed class CheckCommand : ICommand
{
    public string Usage => "check [--only TEXT]";
    public string Summary =>
        "Reports unwired references, missing sprites, sounds, text keys and ids, texts that overflow in any language, and misplaced source files.";

    public void Run(Arguments arguments, Report report)
    {
        SortedSet<string> problems = new(StringComparer.Ordinal);
        using (var game = PlaytestGame.Create(arguments))
        {
            game.Boot();
            foreach (var (method, _) in Marked.Methods<CheckAttribute>())
            {
                var check = method.CreateDelegate<Func<IEnumerable<string>>>();
                Loop.Guard(() => problems.UnionWith(check()), $"The check {method.Name}");
            }
        }

        var unseen = typeof(GameApp)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Panel)) && !type.IsAbstract)
            .ToHashSet();
        // What sticks out in English does so by design.
        HashSet<(string Sample, string Path)> roomy = [];
        foreach (string language in PackagedTexts.Languages.Where(id => Language.WithId(id) != null))
        foreach (var sample in Sample.All)
        {
            using var game = PlaytestGame.Create(arguments);
            game.Speak(language);
            sample.Show(game);
            unseen.ExceptWith(Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.GetType()));
            problems.UnionWith(TextChecks.OnScreen(game).Select(problem => $"{sample.Name} ({language}): {problem}"));
            foreach (var label in TextChecks.Spilling(game))
                if (roomy.Add((sample.Name, label.Node.Path)) && language != "en")
                    problems.Add(
                        $"{sample.Name} ({language}): \"{label.Text}\" outgrows the room round {label.Node.Path}"
                    );
        }
        problems.UnionWith(Art.Missing.Select(id => $"There is no sprite \"{id}\""));

        problems.RemoveWhere(problem =>
            !problem.Contains(arguments.Text("--only") ?? "", StringComparison.OrdinalIgnoreCase)
        );
        foreach (string problem in problems)
            report.Fail(problem);
        report["panelsWithoutSample"] = unseen.Select(type => type.Name).Order();
        report["problems"] = problems.Count;
    }
}
