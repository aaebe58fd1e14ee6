using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;

namespace Duskmere.Testing;

/// <summary>Reads content/text directly. The game itself gets its texts from the server.</summary>
[ProcessWide]
public static class PackagedTexts
{
    private static readonly ConcurrentDictionary<string, (string, string, string)[]> Read = new();

    /// <summary>The folders of content/text, English first.</summary>
    public static IEnumerable<string> Languages =>
        Content.List("text", ".json").Select(file => file.Split('/')[1]).Prepend("en").Distinct();

    /// <summary>By key, with English where the language has no text, as the server has it.</summary>
    public static Dictionary<string, string?> TableOf(string language)
    {
        Dictionary<string, string?> table = [];
        foreach (var text in Of("en").Concat(Of(language)))
            table[text.Key] = text.Text;
        return table;
    }

    public static IReadOnlyList<(string File, string Key, string Text)> Of(string language) =>
        Read.GetOrAdd(
            language,
            language =>
                [
                    .. from file in Content.List("text/" + language, ".json")
                    from entry in JObject.Parse(Content.ReadText(file)!).Properties()
                    select (file, entry.Name, (string)entry.Value!),
                ]
        );
}
