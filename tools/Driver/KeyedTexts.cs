using System.Text;
using System.Text.RegularExpressions;

namespace Duskmere.Testing;

/// <summary>
/// Texts that carry their keys in tags which are never drawn, so that whatever the game makes of them can be put into
/// another language as it stands on the screen.
/// </summary>
public sealed partial class KeyedTexts
{
    // A key's number is spelt in binary.
    private const string Zero = "<b>",
        One = "<i>",
        Start = "<u>",
        End = "</u>";

    /// <summary>The keys, and the gaps that the game fills, by their numbers.</summary>
    private readonly List<string> names = [];

    public KeyedTexts(IEnumerable<KeyValuePair<string, string?>> texts) =>
        Table = texts.ToDictionary(text => text.Key, text => Keyed(text.Key, text.Value));

    public Dictionary<string, string?> Table { get; }

    public static bool IsKeyed(string text) => text.Contains(Start);

    /// <summary>What would stand there, had the game spoken that language from the start. It keeps its keys.</summary>
    public string Reworded(string text, IReadOnlyDictionary<string, string?> language)
    {
        Stack<(string Tag, StringBuilder Text, Dictionary<string, string> Gaps)> open = [];
        open.Push(("", new(), []));
        int done = 0;
        foreach (Match tag in Tag().Matches(text))
        {
            open.Peek().Text.Append(text, done, tag.Index - done);
            done = tag.Index + tag.Length;
            if (tag.Value != End)
                open.Push((tag.Value, new(), []));
            // The game may have cut the text's beginning off.
            else if (open.Count > 1)
                Close();
        }
        return string.Concat(open.Reverse().Select(part => part.Tag + part.Text)) + text[done..];

        void Close()
        {
            var (start, filling, gaps) = open.Pop();
            string name = names[NumberIn(start)];
            if (Gap().IsMatch(name))
                open.Peek().Gaps[name] = start + filling + End;
            else
                open.Peek()
                    .Text.Append(start)
                    .Append(Gap().Replace(language[name]!, gap => gaps.GetValueOrDefault(gap.Value, gap.Value)))
                    .Append(End);
        }
    }

    private string? Keyed(string key, string? text) =>
        string.IsNullOrWhiteSpace(text) || GapInTag().IsMatch(text)
            ? text
            : Tagged(key, Gap().Replace(text, gap => Tagged(gap.Value, gap.Value)));

    private string Tagged(string name, string text)
    {
        names.Add(name);
        return string.Concat($"{names.Count - 1:b}".Select(bit => bit == '0' ? Zero : One)) + Start + text + End;
    }

    private static int NumberIn(string tag) =>
        Convert.ToInt32(tag.Replace(Start, "").Replace(Zero, "0").Replace(One, "1"), 2);

    /// <summary>A placeholder, or one of a town mod's numbers.</summary>
    [GeneratedRegex(@"\{[^{}]*\}|#[XY]#")]
    private static partial Regex Gap();

    [GeneratedRegex(@"<[^>]*\{")]
    private static partial Regex GapInTag();

    [GeneratedRegex("(<[bi]>)+<u>|</u>")]
    private static partial Regex Tag();
}
