using System.Text.RegularExpressions;

namespace kwb;

/// <summary>Reads the packaged text table: a header line of column names, then a key and its texts to a line.</summary>
public sealed partial class CSVLoader
{
    private const string ContentPath = "text/localization.csv";
    private const string HeaderSeparator = "\",\"";

    public string csvFile = "";

    public void LoadCSV() => csvFile = Content.ReadText(ContentPath) ?? "";

    /// <summary>The texts of the first column whose name contains the id. Of two lines with one key, the first holds.</summary>
    public Dictionary<string, string> GetDictionaryValues(string attributeID)
    {
        var lines = csvFile.Split('\n');
        var column = Array.FindIndex(lines[0].Split(HeaderSeparator), name => name.Contains(attributeID));
        var texts = new Dictionary<string, string>();
        foreach (var fields in lines.Skip(1).Select(line => CommaOutsideQuotes().Split(line)))
        {
            if (column >= 0 && column < fields.Length)
                texts.TryAdd(Unquote(fields[0]), Unquote(fields[column]));
        }
        return texts;
    }

    private static string Unquote(string field) => field.TrimStart(' ', '"').TrimEnd('"');

    [GeneratedRegex(",(?=(?:[^\"]*\"[^\"]*\")*[^\"]*$)")]
    private static partial Regex CommaOutsideQuotes();
}
