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

    /// <summary>Made while a game runs, since the names of enemies and skills stand in tables that the server sends.</summary>
    /// <param name="seenPanels">Learns which kinds of panel are open in some sample.</param>
    public SampleReader(Arguments arguments, HashSet<string> seenPanels)
    {
        (this.arguments, this.seenPanels) = (arguments, seenPanels);
        languages =
        [
            .. from id in PackagedTexts.Languages
            let language = Language.WithId(id)
            where language != null && (id == "en" || (arguments.Text("--language") ?? id) == id)
            select (
                language,
                PackagedTexts
                    .TableOf(id)
                    .Concat(TableTexts.All.Select(text => KeyValuePair.Create(text.Key, (string?)text.Text)))
                    .DistinctBy(text => text.Key)
                    .ToDictionary()
            ),
        ];
        keyed = new KeyedTexts(languages[0].Texts);
    }

    /// <summary>
    /// Setting a screen up takes far longer than reading it, so this is done once, and the open screen changes its
    /// language. Only where something then looks wrong is it set up anew in each, and that alone counts.
    /// </summary>
    public IEnumerable<string> ProblemsOf(Sample sample) => IsSound(sample) ? [] : ProblemsInEachLanguage(sample);

    private bool IsSound(Sample sample)
    {
        using var game = new PlaytestGame(arguments);
        game.RunFrame = () =>
        {
            // The game brings its own as it starts, and again from the server.
            if (LOCHelper.Texts != keyed.Table)
                LOCHelper.UseTexts(keyed.Table);
            Loop.Frame(EngineTest.FrameTime);
        };
        sample.Show(game);
        seenPanels.UnionWith(Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.GetType().Name));
        if (game.Labels.Any(label => !KeyedTexts.IsKeyed(label.Text) && Word().IsMatch(RichText.Plain(label.Text))))
            return false;

        foreach (var (language, texts) in languages)
        {
            TextStyle.UsualScript = language.FontsOf(LanguageFontData.Packaged);
            Reword(texts);
            // What the game writes anew each frame comes in English again.
            game.RunFrames();
            Reword(texts);
            if (TextChecks.OnScreen(game).Any() || TextChecks.Spilling(game).Any())
                return false;
        }
        return true;
    }

    private void Reword(Dictionary<string, string?> texts)
    {
        foreach (var root in Scene.Roots)
        {
            root.GetAllInChildren<Label>().ForEach(label => label.Text = keyed.Reworded(label.Text, texts));
            root.GetAllInChildren<WorldText>().ForEach(sign => sign.Text = keyed.Reworded(sign.Text, texts));
        }
    }

    private IEnumerable<string> ProblemsInEachLanguage(Sample sample)
    {
        foreach (string id in languages.Select(each => each.Language.FileId))
        {
            using var game = new PlaytestGame(arguments);
            game.Speak(id);
            sample.Show(game);
            foreach (string problem in TextChecks.OnScreen(game))
                yield return $"{sample.Name} ({id}): {problem}";
            foreach (var label in TextChecks.Spilling(game))
                yield return $"{sample.Name} ({id}): \"{label.Text}\" outgrows the room round {label.Node.Path}";
        }
    }

    [GeneratedRegex(@"\p{L}{2}")]
    private static partial Regex Word();
}
