namespace Duskmere.Playtest;

/// <summary>A command's words: plain values first, then options, each "--name" with or without a value.</summary>
internal sealed class Arguments(string[] words)
{
    private readonly string[] values = [.. words.TakeWhile(word => !word.StartsWith("--"))];

    public IReadOnlyList<string> Words => words;

    public string Value(int index, string name) =>
        values.ElementAtOrDefault(index) ?? throw new PlaytestException($"{name} is missing.");

    public bool Has(string option) => words.Contains(option);

    public string? Text(string option) =>
        Has(option)
            ? words.ElementAtOrDefault(Array.IndexOf(words, option) + 1)
                ?? throw new PlaytestException($"{option} needs a value.")
            : null;

    public int Number(string option, int fallback) => Text(option) is { } text ? Whole(text, option) : fallback;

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
