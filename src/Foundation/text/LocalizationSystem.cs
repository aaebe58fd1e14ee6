namespace kwb;

/// <summary>
/// Names and descriptions of a few kinds of item, from a packaged table. The screens' texts are
/// <see cref="LOCHelper"/>'s.
/// </summary>
public static class LocalizationSystem
{
    public enum Language
    {
        English,
        Japanese,
        Chinese,
        BrazilPortuguese,
        TChinese,
        Russian,
        Spanish,
        German,
        Polish,
        Italian,
        Turkish,
        French,
    }

    public static Language language = Language.English;

    /// <summary>The column of each <see cref="Language"/>.</summary>
    private static readonly string[] ColumnIds =
    [
        "en",
        "jp",
        "ch",
        "br",
        "tc",
        "ru",
        "sp",
        "gr",
        "pl",
        "it",
        "tr",
        "fr",
    ];

    private static readonly CSVLoader csvLoader = new();
    private static Dictionary<string, string>[] localized = [];

    public static void Init()
    {
        csvLoader.LoadCSV();
        UpdateDictionaries();
    }

    /// <summary>Reads the column of the language with this name, or English if the table has not been given one.</summary>
    public static void Follow(string name) =>
        language =
            Enum.TryParse(name, out Language chosen) && TextsOf(chosen).Values.Any(text => text != "")
                ? chosen
                : Language.English;

    public static void UpdateDictionaries() => localized = Array.ConvertAll(ColumnIds, csvLoader.GetDictionaryValues);

    public static Dictionary<string, string> GetDictionaryForEditor() => TextsOf(Language.English);

    /// <summary>Null for a key that the table lacks.</summary>
    public static string? GetLocalizedValue(string key) =>
        Enum.IsDefined(language) ? TextsOf(language).GetValueOrDefault(key) : key;

    private static Dictionary<string, string> TextsOf(Language chosen)
    {
        if (localized.Length == 0)
            Init();
        return localized[(int)chosen];
    }
}
