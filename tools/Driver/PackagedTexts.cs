using Newtonsoft.Json.Linq;

namespace Duskmere.Testing;

/// <summary>Reads content/text directly. The game itself gets its texts from the server.</summary>
public static class PackagedTexts
{
    public static IEnumerable<(string File, string Key, string Text)> Of(string language) =>
        from file in Content.List("text/" + language, ".json")
        from entry in JObject.Parse(Content.ReadText(file)!).Properties()
        select (file, entry.Name, (string)entry.Value!);
}
