using Newtonsoft.Json.Linq;

namespace Duskmere.Server;

/// <summary>Makes a language's table out of its flat text files.</summary>
internal static class Localization
{
    /// <summary>The column that holds each language, by the name of its folder under content/text.</summary>
    public static readonly Dictionary<string, string> Columns = new()
    {
        ["en"] = "English",
        ["vi"] = "Vietnamese",
        ["de"] = "Deutsch",
        ["ko"] = "Korean",
        ["ja"] = "Japanese",
        ["zh_cn"] = "Chinese_Simplified",
        ["zh_tw"] = "Chinese_Traditional",
        ["ru"] = "Russian",
        ["es"] = "Spanish",
        ["fr"] = "French",
        ["pt"] = "Portuguese",
        ["id"] = "Indonesian",
        ["th"] = "Thailand",
        ["ro"] = "Romanian",
        ["it"] = "Italian",
        ["nl"] = "Dutch",
        ["sh"] = "Serbo_Croatian",
        ["tr"] = "Turkish",
    };

    public static string Compose(string column, IEnumerable<KeyValuePair<string, string>> texts) =>
        WireJson.Write(from text in texts select new JObject { ["Key_Dev"] = text.Key, [column] = text.Value });
}
