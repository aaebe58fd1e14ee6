using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Looks for texts that would reach the player broken.</summary>
internal static partial class TextChecks
{
    private const int DearestCents = 99_99;

    /// <summary>Texts that go by themselves after a fixed time, and the seconds for which they are seen.</summary>
    private static readonly (string Keys, float Seconds)[] Passing =
    [
        ("^UI_LOADING_TIP_", 2.3f),
        // Under its title, until the next elite's crystals fill the bar.
        ("^TOWNMOD_BAR_HINT$", 2.7f),
        // Under a name.
        (@"^ENEMY_\d+_ABOUT$", 6),
        ("^INGAME_METEOR_COMING$", 2),
        ("^INGAME_(FINAL|BOSS)_WAVE$", 3),
    ];

    public static IEnumerable<string> OnScreen(DrivenGame game) =>
        Enumerable.Concat(
            from label in game.Labels
            where label.Overflows
            select $"\"{RichText.Plain(label.Text)}\" overflows {label.Node.Path}",
            from text in game.Texts.Except(LogOnScreen())
            let fault = Unfinished().IsMatch(text) ? "is a raw key or an unfilled pattern" : Undrawable(text)
            where fault != null
            select $"\"{text}\" {fault}"
        );

    /// <summary>The text is a key and nothing else, as a label shows it that finds no text.</summary>
    public static bool IsKey(string text) =>
        text is not ['{', ..] && Unfinished().Match(text) is { Success: true } found && found.Value == text;

    [Check]
    private static IEnumerable<string> TextsCanBeDrawn() =>
        from text in PackagedTexts.Languages.SelectMany(TextsOf)
        let fault = Undrawable(text.Text)
        where fault != null
        select $"{text.File}: {text.Key} {fault}";

    [Check]
    private static IEnumerable<string> PassingTextsCanBeRead() =>
        from text in PackagedTexts.Languages.SelectMany(TextsOf)
        from passing in Passing
        where Regex.IsMatch(text.Key, passing.Keys)
        let needed = ReadingTime.Of(text.Text)
        where needed > passing.Seconds
        select $"{text.File}: {text.Key} takes {needed:0.0} s to read, and goes after {passing.Seconds:0.0}: \"{text.Text}\"";

    /// <summary>So that they have one place, where they suit what lies under them.</summary>
    [Check]
    private static IEnumerable<string> TextsNameTheirColors() =>
        from text in PackagedTexts.Languages.SelectMany(TextsOf)
        where text.Text.Contains("<color=#")
        select $"{text.File}: {text.Key} has a colour of its own instead of a name that RichText knows";

    [Check]
    private static IEnumerable<string> KeysStandInOneFile() =>
        from language in PackagedTexts.Languages
        from text in TextsOf(language)
        group text by (language, text.Key) into same
        where same.Count() > 1
        select $"{same.Key.Key} stands in {string.Join(" and ", same.Select(text => text.File))}";

    /// <summary>The dialog of the server and the store cuts a longer message off.</summary>
    [Check]
    private static IEnumerable<string> MessagesAreSaidInFull() =>
        from language in PackagedTexts.Languages
        let texts = PackagedTexts.TableOf(language)
        let longestTime = texts
            .Where(text => text.Key.StartsWith("UI_TIME_", StringComparison.Ordinal))
            .Select(text => string.Format(text.Value!, 99, 59))
            .MaxBy(time => time.Length)
        from text in texts
        where DialogMessage().IsMatch(text.Key)
        let said = string.Format(text.Value!, StorePurchases.Written(DearestCents), longestTime)
        where said.Length > NetworkErrorPanel.LongestMessage
        select $"{language}: {text.Key} has {said.Length} characters, and is cut off after {NetworkErrorPanel.LongestMessage}: \"{said}\"";

    /// <summary>Only one crate holds buildings that the player lacks, and whoever looks for them spends his keys there.</summary>
    [Check]
    private static IEnumerable<string> BuildingsToWinNameTheirCrate() =>
        from language in PackagedTexts.Languages
        let texts = PackagedTexts.TableOf(language)
        let hint = texts["BUILDING_INFO_NOT_OWNED"]!
        let crate = texts["MENU_SHOP_BUILDING_SUPPLIES"]!
        where !hint.Contains(crate, StringComparison.OrdinalIgnoreCase)
        select $"{language}: BUILDING_INFO_NOT_OWNED does not name \"{crate}\": \"{hint}\"";

    /// <summary>What a language lacks shows in English.</summary>
    [Check]
    private static IEnumerable<string> TranslationsSayTheSame() =>
        PackagedTexts.Languages.Skip(1).SelectMany(FaultsOfTranslation);

    /// <summary>What is wrong with a translation, as the end of a sentence.</summary>
    public static string? FaultOf(string key, string text, string original) =>
        string.IsNullOrWhiteSpace(text) && original != "" ? "is empty"
        : MarksOf(text) != MarksOf(original) ? $"must hold \"{MarksOf(original)}\", not \"{MarksOf(text)}\""
        : !NamesMonth(key) && !FigureChecks.SameFigures(text, original) ? $"does not give the figures of \"{original}\""
        : null;

    /// <summary>Some languages number their months.</summary>
    private static bool NamesMonth(string key) => key.StartsWith("EVENT_MONTH_", StringComparison.Ordinal);

    private static IEnumerable<string> FaultsOfTranslation(string language)
    {
        if (Language.WithId(language) is null)
            yield return $"text/{language}: no language has this id";
        var originals = EnglishTexts.Read();
        foreach (var (file, key, text) in PackagedTexts.Of(language))
        {
            if (!originals.TryGetValue(key, out var original))
                yield return $"{file}: English has no {key}";
            else if (FaultOf(key, text, original.Text) is { } fault)
                yield return $"{file}: {key} {fault}";
            // The boot reads that one file alone.
            else if (original.File == "boot.json" && !file.EndsWith("/boot.json"))
                yield return $"{file}: {key} belongs in boot.json";
        }
    }

    private static IEnumerable<(string File, string Key, string Text)> TextsOf(string language) =>
        PackagedTexts
            .Of(language)
            .Concat(language == "en" ? TableTexts.All.Select(text => ("the data tables", text.Key, text.Text)) : []);

    private static string MarksOf(string text) =>
        string.Join(" ", Mark().Matches(text).Select(mark => mark.Value).Distinct().Order(StringComparer.Ordinal));

    private static string? Undrawable(string text) =>
        text.FirstOrDefault(character => !char.IsWhiteSpace(character) && !Font.Display.CanShow(character))
            is not '\0'
                and var missing
            ? $"holds '{missing}', which the fonts lack"
            : null;

    /// <summary>A placeholder, half of one, or a tag.</summary>
    [GeneratedRegex(@"\{[^{}]*\}|[{}]|#[XY]#|<[^<>]+>")]
    private static partial Regex Mark();

    /// <summary>The other texts of these kinds have screens of their own.</summary>
    [GeneratedRegex("^(CONNECTION|STORE|BOOT)_(?!ENDED|FAILED_)")]
    private static partial Regex DialogMessage();

    /// <summary>A player's name and the label of his id are meant to have an underscore.</summary>
    [GeneratedRegex(@"\b(?!P_\d|Seq_ID\b)[A-Za-z0-9]+_\w+\b|\{\d+\}")]
    private static partial Regex Unfinished();

    /// <summary>The debug overlay quotes the log, which is not written for players.</summary>
    private static IEnumerable<string> LogOnScreen() =>
        Scene
            .FindAll<DebugOverlay>()
            .SelectMany(overlay => overlay.Node.GetAllInChildren<Label>())
            .Select(label => RichText.Plain(label.Text));
}
