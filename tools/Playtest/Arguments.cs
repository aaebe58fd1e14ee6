using System.Globalization;

namespace Duskmere.Playtest;

/// <summary>A command's words: plain values first, then options, each "--name" with or without a value.</summary>
internal sealed class Arguments(string[] words)
{
    private readonly string[] values = [.. words.TakeWhile(word => !word.StartsWith("--"))];

    public IReadOnlyList<string> Words => words;

    public string? Value(int index) => values.ElementAtOrDefault(index);

    public string Value(int index, string name) => Value(index) ?? throw new PlaytestException($"{name} is missing.");

    public bool Has(string option) => words.Contains(option);

    public string? Text(string option) =>
        Has(option)
            ? words.ElementAtOrDefault(Array.IndexOf(words, option) + 1)
                ?? throw new PlaytestException($"{option} needs a value.")
            : null;

    /// <summary>The texts of a list such as "enemy,text"; without the option a single empty one, which is in every name.</summary>
    public string[] Texts(string option) => (Text(option) ?? "").Split(',');

    /// <summary>The same words, but for one option's value.</summary>
    public Arguments With(string option, string value)
    {
        int at = Array.IndexOf(words, option);
        return new(at < 0 ? [.. words, option, value] : [.. words[..at], option, value, .. words[(at + 2)..]]);
    }

    public int Number(string option, int fallback) => Text(option) is { } text ? Whole(text, option) : fallback;

    /// <summary>A moment in UTC, written as 2025-01-06 or 2025-01-06T23:50.</summary>
    public DateTimeOffset? Date(string option) =>
        Text(option) is not { } text ? null
        : DateTimeOffset.TryParseExact(
            text,
            ["yyyy-MM-dd", "yyyy-MM-dd'T'HH:mm"],
            null,
            DateTimeStyles.AssumeUniversal,
            out var date
        )
            ? date
        : throw new PlaytestException($"{option} takes YYYY-MM-DD or YYYY-MM-DDTHH:MM.");

    /// <summary>Refuses an option that the usage does not name: a mistyped one would pass for a run without it.</summary>
    public void Check(string usage)
    {
        var known = usage.Split(' ', '[', ']');
        if (Array.Find(words, word => word.StartsWith("--") && !known.Contains(word)) is { } unknown)
            throw new PlaytestException($"There is no option {unknown}. Usage: {usage}");
    }

    /// <summary>A size written as 540x960.</summary>
    public Vector2 Size(string option, Vector2 fallback) =>
        Text(option)?.Split('x') switch
        {
            null => fallback,
            [var width, var height] => new Vector2(Whole(width, option), Whole(height, option)),
            _ => throw new PlaytestException($"{option} takes WIDTHxHEIGHT."),
        };

    private static int Whole(string text, string option) =>
        int.TryParse(text, out int number)
            ? number
            : throw new PlaytestException($"{option}: \"{text}\" is not a whole number.");
}
