/*
 * Holds a localization file as Json.NET reads it: an error code around a named, versioned table,
 * whose rows sit under "config". Each row pairs a key with one string per language, so a text is
 * found by its row's key and then by the field of the wanted language. Languages are fields and
 * not data, so a new one needs a field here whose JSON name matches its column.
 */
namespace kwb.Data;

/// <summary>A localization file.</summary>
public class LanguageDatas
{
    [JsonProperty("error_code")]
    public int errorCode;
    public required DataRespone data;
}

/// <summary>The localization table.</summary>
public class DataRespone
{
    public required string name;
    public string? file_name;
    public required string version;

    [JsonProperty("config")]
    public required List<NationLanguageData> data;
}

/// <summary>One text, with a column for each language.</summary>
public class NationLanguageData
{
    [JsonProperty("Key")]
    public string? key;

    [JsonProperty("Key_Dev")]
    public string? keyDev;

    /// <summary>
    /// Stays null when the row has no such column, as the other languages do, so a reader must
    /// allow for a missing translation.
    /// </summary>
    [JsonProperty("Vietnamese")]
    public string? vietnamese;

    [JsonProperty("English")]
    public string? english;

    [JsonProperty("Deutsch")]
    public string? deutsch;

    [JsonProperty("Korean")]
    public string? korean;

    [JsonProperty("Japanese")]
    public string? japanese;

    [JsonProperty("Chinese_Simplified")]
    public string? chinese_Simplified;

    [JsonProperty("Chinese_Traditional")]
    public string? chinese_Traditional;

    [JsonProperty("Russian")]
    public string? russian;

    [JsonProperty("Spanish")]
    public string? spanish;

    [JsonProperty("French")]
    public string? french;

    [JsonProperty("Portuguese")]
    public string? portuguese;

    [JsonProperty("Indonesian")]
    public string? indonesian;

    [JsonProperty("Thailand")]
    public string? thailand;

    [JsonProperty("Romanian")]
    public string? romanian;

    [JsonProperty("Italian")]
    public string? italian;

    [JsonProperty("Czech")]
    public string? czech;

    [JsonProperty("Dutch")]
    public string? dutch;

    [JsonProperty("Serbo_Croatian")]
    public string? serbo_Croatian;

    [JsonProperty("Turkish")]
    public string? turkish;
}
