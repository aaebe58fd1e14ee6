using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Looks for texts that would reach the player broken.</summary>
internal static partial class TextChecks
{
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

    [Check]
    private static IEnumerable<string> TextsCanBeDrawn() =>
        from text in PackagedTexts.Of("en")
        let fault = Undrawable(text.Text)
        where fault != null
        select $"{text.File}: {text.Key} {fault}";

    [Check]
    private static IEnumerable<string> KeysHaveOneText() =>
        from text in PackagedTexts.Of("en")
        group text by text.Key into same
        where same.DistinctBy(text => text.Text).Count() > 1
        select $"{same.Key} reads differently in {string.Join(" and ", same.Select(text => text.File))}";

    private static string? Undrawable(string text) =>
        text.FirstOrDefault(character => !char.IsWhiteSpace(character) && !Font.Display.CanShow(character))
            is not '\0'
                and var missing
            ? $"holds '{missing}', which the fonts lack"
            : null;

    [GeneratedRegex(@"\b[A-Za-z0-9]+_\w+\b|\{\d+\}")]
    private static partial Regex Unfinished();

    /// <summary>The debug overlay quotes the log, which is not written for players.</summary>
    private static IEnumerable<string> LogOnScreen() =>
        Scene
            .FindAll<DebugOverlay>()
            .SelectMany(overlay => overlay.Node.GetAllInChildren<Label>())
            .Select(label => RichText.Plain(label.Text));
}
