namespace kwb;

/// <summary>Reads the packaged text table: a header line of column names, then a key and its texts to a line.</summary>
public sealed class CSVLoader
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
        foreach (var fields in lines.Skip(1).Select(FieldsOf))
        {
            if (column >= 0 && column < fields.Count)
                texts.TryAdd(Unquote(fields[0]), Unquote(fields[column]));
        }
        return texts;
    }

    private static string Unquote(string field) => field.TrimStart(' ', '"').TrimEnd('"');

    /// <summary>Split at the commas that stand outside quotes.</summary>
    private static List<string> FieldsOf(string line)
    {
        var (fields, start, isQuoted) = (new List<string>(), 0, false);
        for (var i = 0; i < line.Length; i++)
        {
            isQuoted ^= line[i] == '"';
            if (line[i] != ',' || isQuoted)
                continue;
            fields.Add(line[start..i]);
            start = i + 1;
        }
        fields.Add(line[start..]);
        return fields;
    }
}
