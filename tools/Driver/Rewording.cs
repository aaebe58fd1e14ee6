using System.Text.RegularExpressions;

namespace Duskmere.Testing;

/// <summary>
/// Carries finished texts from one language into another, by finding the key that each was made from. Where two keys have
/// the same wording it can only guess.
/// </summary>
public sealed partial class Rewording
{
    private readonly Dictionary<string, string> whole = [];
    private readonly List<(Regex Pattern, string Wording)> patterns = [];

    public Rewording(IReadOnlyDictionary<string, string?> from, IReadOnlyDictionary<string, string?> to)
    {
        // The longest first, as the one that says most about a text.
        foreach (var (key, old) in from.OrderByDescending(entry => entry.Value?.Length))
        {
            if (old is null || to.GetValueOrDefault(key) is not { } wording || old == wording)
                continue;
            if (!Placeholder().IsMatch(old))
                whole.TryAdd(old.Trim(), wording.Trim());
            else if (Placeholder().Replace(old, "").Any(char.IsLetter))
                patterns.Add((PatternOf(old.Trim()), wording.Trim()));
        }
    }

    /// <summary>A text that comes from no key, such as a number or a player's name, stays as it is.</summary>
    public string Of(string text)
    {
        string core = text.Trim();
        return core != "" && (whole.GetValueOrDefault(core) ?? Filled(core) ?? Numbered(core)) is { } found
            ? text.Replace(core, found)
            : text;
    }

    private string? Filled(string text)
    {
        foreach (var (pattern, wording) in patterns)
            if (pattern.Match(text) is { Success: true } match)
                return Placeholder().Replace(wording, gap => Of(match.Groups["at" + gap.Groups[1].Value].Value));
        return null;
    }

    /// <summary>A word that the code has put numbers round: "Wave 2/6", "3. Orchard Fork".</summary>
    private string? Numbered(string text) =>
        Words().Match(text) is { Success: true } words && whole.TryGetValue(words.Value, out var wording)
            ? text.Replace(words.Value, wording)
            : null;

    private static Regex PatternOf(string text)
    {
        var parts = Placeholder()
            .Split(text)
            .Select((part, i) => i % 2 == 0 ? Regex.Escape(part) : $"(?<at{part}>.+?)");
        return new Regex($"^{string.Concat(parts)}$", RegexOptions.Singleline);
    }

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"\p{L}.*\p{L}")]
    private static partial Regex Words();
}
