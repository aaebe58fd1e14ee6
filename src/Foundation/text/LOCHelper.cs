namespace kwb;

/// <summary>The texts of the current language, by key.</summary>
public static partial class LOCHelper
{
    /// <summary>The signal that another language's texts are loaded.</summary>
    public const string LanguageChanged = "ButtonLanguageElement.ChangeLangue";

    private const string LanguagePreference = "CurrentLanguage",
        FileIdPreference = "currentLanguageid";

    /// <summary>A key with this ending takes the place of the plain one.</summary>
    private const string Rewritten = "_Revamp";

    private static Dictionary<string, string?> _languageCache = [];

    public static IReadOnlyDictionary<string, string?> Texts => _languageCache;

    /// <summary>The id is part of a file name, so a stored one that is not a language's reads as English.</summary>
    public static string CurrentLanguageID
    {
        get
        {
            var stored = Prefs.Machine.GetString(FileIdPreference, "en");
            return Language.All.Any(language => language.FileId == stored) ? stored : "en";
        }
        set => Prefs.Machine.SetString(FileIdPreference, value);
    }

    public static Language Current => Language.WithId(CurrentLanguageID)!;

    public static string GetCurrentLanguage() =>
        Prefs.Machine.GetString(LanguagePreference, nameof(LanguageType.English));

    public static void SetCurrentLanguage(string name) => Prefs.Machine.SetString(LanguagePreference, name);

    /// <summary>Stores the player's choice; its texts have yet to be loaded.</summary>
    public static void Choose(Language language)
    {
        SetCurrentLanguage(language.Type.ToString());
        CurrentLanguageID = language.FileId;
    }

    public static bool Has(string key) =>
        _languageCache.ContainsKey(key + Rewritten) || _languageCache.ContainsKey(key);

    /// <summary>An unknown key gives itself; a known one that the language has no text for gives "".</summary>
    public static string GetLOCText(string key) =>
        _languageCache.TryGetValue(key + Rewritten, out var text) || _languageCache.TryGetValue(key, out text)
            ? text ?? ""
            : key;

    /// <summary>The key's text with its {0}, {1}… filled in.</summary>
    public static string Format(string key, params ReadOnlySpan<object?> values) =>
        string.Format(Figures.Shown, GetLOCText(key), values);

    /// <summary>"12%", as the language writes it.</summary>
    public static string Percent(float percent) => Format("PERCENT", percent);

    public static void SetLOCTextByKey(Label element, string key) => element.Text = GetLOCText(key);

    public static void SetLOCTextAndFontByKey(Label element, string key) => SetTextAndLOCFont(element, GetLOCText(key));

    public static void SetTextAndLOCFont(Label element, string text)
    {
        element.Text = text;
        SetLOCFont(element);
    }

    /// <summary>Texts prefer the current language's letters of themselves, unless a label was told others.</summary>
    public static void SetLOCFont(Label element) => element.Style = element.Style with { Script = null };

    public static void BuildLanguageCache(IReadOnlyList<NationLanguageData?>? entries)
    {
        if (entries is null or [])
        {
            LogUtils.LogWarning("BuildLanguageCache", "New language data is null or empty!");
            return;
        }
        var language = Language.Named(GetCurrentLanguage());
        // A friend's server may be older than the game, and lack what that has to say.
        var texts = Prefs.IsVisit ? ReadPackaged() : [];
        foreach (var entry in entries)
        {
            if (!string.IsNullOrEmpty(entry?.keyDev))
                texts[entry.keyDev] = language?.TextOf(entry);
        }
        UseTexts(texts);
    }

    public static void UseTexts(Dictionary<string, string?> texts)
    {
        _languageCache = texts;
        ResetLanguageFontData();
    }

    public static void ResetLanguageFontData() =>
        TextStyle.UsualScript = LanguageFontData.Packaged.NationLanguageData();

    /// <summary>The texts that came with the game, in English where the language has none.</summary>
    private static Dictionary<string, string?> ReadPackaged()
    {
        Dictionary<string, string?> texts = [];
        foreach (string folder in (string[])["text/en", $"text/{CurrentLanguageID}"])
        foreach (string file in Content.List(folder, ".json"))
        foreach (var (key, text) in Content.Read(file, WireJson.Read<Dictionary<string, string?>>))
            texts[key] = text;
        return texts;
    }

    /// <summary>Shows fractions to two decimals, since 3 times 1.3 comes to 3.8999999.</summary>
    private sealed class Figures : IFormatProvider, ICustomFormatter
    {
        public static readonly Figures Shown = new();

        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
            arg is IFormattable figure
                ? figure.ToString(format ?? (arg is float or double ? "0.##" : null), null)
                : $"{arg}";
    }
}
