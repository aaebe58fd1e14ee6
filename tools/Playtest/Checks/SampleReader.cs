using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Reads the samples' screens in every language, or just in English and the one that was asked for.</summary>
internal sealed partial class SampleReader
{
    private readonly Arguments arguments;
    private readonly HashSet<string> seenPanels;

    /// <summary>Every text in each language, English first.</summary>
    private readonly List<(Language Language, Dictionary<string, string?> Texts)> languages;
    private readonly KeyedTexts keyed;

    /// <summary>
    /// For each text its longest wording in any language, and the one with the longest word. A screen with room for these
    /// has room for every language.
    /// </summary>
    private readonly Dictionary<string, string?>[] longest;

    /// <summary>Tells the game's texts from what a sample has made up.</summary>
    private readonly Rewording known;

    /// <summary>Made while a game runs, since the names of enemies and skills stand in tables that the server sends.</summary>
    /// <param name="seenPanels">Learns which kinds of panel are open in some sample.</param>
    public SampleReader(Arguments arguments, HashSet<string> seenPanels)
    {
        (this.arguments, this.seenPanels) = (arguments, seenPanels);
        var ofTables = TableTexts.All.Select(text => KeyValuePair.Create(text.Key, (string?)text.Text)).ToList();
        languages =
        [
            .. from id in PackagedTexts.Languages
            let language = Language.WithId(id)
            where language != null && (id == "en" || (arguments.Text("--language") ?? id) == id)
            select (language, PackagedTexts.TableOf(id).Concat(ofTables).DistinctBy(text => text.Key).ToDictionary()),
        ];
        var english = languages[0].Texts;
        keyed = new KeyedTexts(english);
        known = new Rewording(english, english.ToDictionary(text => text.Key, string? (text) => text.Value + "!"));
        longest = [Longest(Room), Longest(LongestWord)];

        Dictionary<string, string?> Longest(Func<string, int> lengthOf) =>
            english.Keys.ToDictionary(
                key => key,
                key => languages.Select(language => language.Texts[key]).MaxBy(text => lengthOf(text ?? ""))
            );

        // A sign is as wide as two letters. The tags are the same in each language.
        static int Room(string text) => text.Sum(letter => letter >= '\u2e80' ? 2 : 1);

        // Only letters of an alphabet have to stay together.
        static int LongestWord(string text) =>
            RichText.Plain(text).Split(' ').Max(word => word.Any(letter => letter > 'ỿ') ? 0 : word.Length);
    }

    /// <summary>
    /// Setting a screen up takes far longer than reading it, so this is done once, and the open screen changes its
    /// language. Only where something then looks wrong is it set up anew, and that alone counts.
    /// </summary>
    public IEnumerable<string> ProblemsOf(Sample sample)
    {
        List<string> problems = [];
        var suspects = Suspects(sample, problems);
        return problems.Concat(suspects.SelectMany(language => ProblemsIn(language.FileId, sample)));
    }

    /// <param name="problems">Takes what is wrong in any language.</param>
    private List<Language> Suspects(Sample sample, List<string> problems)
    {
        using var game = new PlaytestGame(arguments) { OwnTexts = keyed.Table };
        IReadOnlyDictionary<string, string?>? own = null;
        game.RunFrame = () =>
        {
            // The game brings a few as it starts, and all of them from the server.
            if (LOCHelper.Texts != own)
            {
                LOCHelper.UseTexts(keyed.Table.IntersectBy(LOCHelper.Texts.Keys, text => text.Key).ToDictionary());
                own = LOCHelper.Texts;
            }
            Loop.Frame(EngineTest.FrameTime);
        };
        sample.Show(game);
        seenPanels.UnionWith(Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.GetType().Name));
        problems.AddRange(sample.Lint?.Invoke(game).Distinct().Select(fault => $"{sample.Name}: {fault}") ?? []);
        problems.AddRange(Contrast.FaintWords(game).Distinct().Select(fault => $"{sample.Name}: {fault}"));
        var lacking = game.Labels.Select(label => label.Text.Trim()).Where(IsKey).ToHashSet();
        problems.AddRange(
            lacking.Select(key =>
                keyed.Table.ContainsKey(key)
                    ? $"The start shows {key}, but has only the texts of boot.json"
                    : $"There is no text \"{key}\""
            )
        );
        // Each language would only say so again.
        if (lacking.Count > 0)
            return [];
        if (game.Labels.Any(label => !KeyedTexts.IsKeyed(label.Text) && IsKnown(RichText.Plain(label.Text))))
            return [.. languages.Select(each => each.Language)];
        if (languages.Count > longest.Length && !longest.Any(texts => LooksWrong(Script.Latin, texts)))
            return [];
        return
        [
            .. from each in languages
            where LooksWrong(each.Language.FontsOf(LanguageFontData.Packaged), each.Texts)
            select each.Language,
        ];

        bool IsKey(string text) => keyed.Table.ContainsKey(text) || TextChecks.IsKey(text);

        bool IsKnown(string text) => Word().IsMatch(text) && known.Of(text) != text;

        bool LooksWrong(Script script, Dictionary<string, string?> texts)
        {
            TextStyle.UsualScript = script;
            Reword(texts);
            // What the game writes anew each frame comes in English again.
            game.RunFrames();
            Reword(texts);
            return TextChecks.OnScreen(game).Any() || Crowding.In(game).Any();
        }
    }

    private void Reword(Dictionary<string, string?> texts)
    {
        foreach (var root in Scene.Roots)
        {
            root.GetAllInChildren<Label>().ForEach(label => label.Text = keyed.Reworded(label.Text, texts));
            root.GetAllInChildren<WorldText>().ForEach(sign => sign.Text = keyed.Reworded(sign.Text, texts));
        }
    }

    private IEnumerable<string> ProblemsIn(string language, Sample sample)
    {
        using var game = new PlaytestGame(arguments);
        game.Speak(language);
        sample.Show(game);
        foreach (string problem in TextChecks.OnScreen(game).Concat(Crowding.In(game)))
            yield return $"{sample.Name} ({language}): {problem}";
    }

    [GeneratedRegex(@"\p{L}{2}")]
    private static partial Regex Word();
}
