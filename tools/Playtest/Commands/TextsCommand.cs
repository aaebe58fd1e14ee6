/*
 * Finds what is left to translate and moves texts between the packaged files and a plain list. Run
 * boots a game and reads the English texts, a map from key to file and text that all modes share.
 * ListWork prints missing and aged translations, Export writes the list, and Import checks a list
 * and merges it into a language's folder. Export and Import share one line format: key, Is, text,
 * then perhaps Beside and a second text, with line breaks written as \n.
 */
using Newtonsoft.Json;

namespace Duskmere.Playtest;

/// <summary>Helps translators: says what there is to do, and carries texts between a plain list and a language's folder.</summary>
internal sealed class TextsCommand : ICommand
{
    /// <summary>Between a key and its text, and between two languages.</summary>
    private const string Is = " = ",
        Beside = "  ||  ";

    public string Usage => "texts [--since COMMIT] [--export FILE] [--import FILE]";
    public string Summary =>
        "Lists, for --language or for all, what is still in English and what was translated from other English, be it only --since a commit. --export writes every text to a list, a line \"KEY = English\" for each and the --language's beside it; --import puts such a list, \"KEY = translation\", into the folder of --language.";

    public void Run(Arguments arguments, Report report)
    {
        string? language = arguments.Text("--language");
        using var game = new DrivenGame();
        game.Boot();
        var english = EnglishTexts.Read();
        if (arguments.Text("--export") is { } list)
            Export(list, english, language);
        else if (arguments.Text("--import") is { } translated)
            Import(translated, english, language ?? throw new PlaytestException("--language is missing."), report);
        else
            foreach (string id in language is null ? PackagedTexts.Languages.Skip(1) : [language])
                report[id] = ListWork(id, english, arguments.Text("--since"));
    }

    private static object ListWork(
        string language,
        IReadOnlyDictionary<string, (string File, string Text)> english,
        string? since
    )
    {
        // Made a list because it is both printed and counted, which would otherwise run the query
        // twice.
        var missing = EnglishTexts.MissingFrom(language).ToList();
        foreach (string key in missing)
            Console.WriteLine($"{language} lacks {key} of {english[key].File}: \"{english[key].Text}\"");
        var aged = AgedTranslations.Of(language, english, since).ToList();
        foreach (var (key, then) in aged)
            Console.WriteLine($"{language} has {key} of other English: \"{then}\" is now \"{english[key].Text}\"");
        return new { missing = missing.Count, aged = aged.Count };
    }

    private static void Export(
        string list,
        IReadOnlyDictionary<string, (string File, string Text)> english,
        string? language
    )
    {
        // Without a language this is empty, so no line gets a second text.
        var translated = language is null ? [] : PackagedTexts.Of(language).ToDictionary(text => text.Key);
        // Each English file becomes a block under a "# file" line. Import skips such lines, so an
        // exported list can be read back with its headings.
        File.WriteAllLines(
            list,
            from text in english
            group text by text.Value.File into file
            from line in file.Select(text =>
                    text.Key
                    + Is
                    + OnOneLine(text.Value.Text)
                    + (translated.TryGetValue(text.Key, out var other) ? Beside + OnOneLine(other.Text) : "")
                )
                .Prepend($"# {file.Key}")
            select line
        );
    }

    private static void Import(
        string list,
        IReadOnlyDictionary<string, (string File, string Text)> english,
        string language,
        Report report
    )
    {
        // English is refused because it is the source that the translations are checked against.
        if (Language.WithId(language) is null || language == "en")
            throw new PlaytestException($"{language} is no language to translate into.");
        // Starts from the translations that exist, so a list of a few keys changes only those and
        // the rest is written back.
        var texts = PackagedTexts.Of(language).ToDictionary(text => text.Key, text => text.Text);
        int taken = 0;
        foreach (var (index, line) in File.ReadLines(list).Index())
        {
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#'))
                continue;
            // Splits at the first separator only, so a text may hold one itself: "A = x = y" gives
            // the key A and the text "x = y".
            var parts = line.Split(Is, 2);
            // Without a separator parts has one element, and parts[^1] is then the whole line,
            // which the length test below turns into a fault. What follows Beside is dropped, so
            // the translation has to stand right after the key.
            string key = parts[0].Trim(),
                text = parts[^1].Split(Beside)[0].Trim().Replace("\\n", "\n");
            string? fault =
                parts.Length < 2 ? $"is not \"KEY{Is}translation\""
                : english.TryGetValue(key, out var original) ? TextChecks.FaultOf(key, text, original.Text)
                : "has a key that English lacks";
            // A faulty line fails the report but does not stop the import. If a key comes twice,
            // the later text wins and both lines count as taken.
            if (fault is null)
                (texts[key], taken) = (text, taken + 1);
            else
                report.Fail($"{list}:{index + 1}: {key} {fault}");
        }

        string folder = Directory.CreateDirectory(Path.Combine(Content.Folder, "text", language)).FullName;
        // Walks the English texts, so files and keys follow their names and order, and a key that
        // English no longer has is left out. Each file is written whole, and one without any
        // translated text is not touched.
        foreach (var file in english.Where(text => texts.ContainsKey(text.Key)).GroupBy(text => text.Value.File))
            File.WriteAllText(
                Path.Combine(folder, file.Key),
                JsonConvert.SerializeObject(
                    file.ToDictionary(text => text.Key, text => texts[text.Key]),
                    Formatting.Indented
                ) + "\n"
            );
        (report["taken"], report["missing"]) = (taken, english.Keys.Except(texts.Keys).Count());
    }

    private static string OnOneLine(string text) => text.Replace("\n", "\\n");
}
