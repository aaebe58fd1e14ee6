/*
 * Puts texts on WorldText elements by key and reads single entries in the current language.
 */
namespace kwb;

public static partial class LOCHelper
{
    public static Script currentFont => TextStyle.UsualScript;

    public static void SetDefaultLanguage()
    {
        if (GetCurrentLanguage() == "")
            SetCurrentLanguage(nameof(LanguageType.English));
    }

    /// <summary>
    /// The key is trimmed before the lookup, so an unknown one shows without its outer spaces.
    /// </summary>
    public static void SetLOCTextByKey(WorldText element, string key) => element.Text = GetLOCText(key.Trim());

    public static void SetLOCTextAndFontByKey(WorldText element, string key) =>
        SetTextAndLOCFont(element, GetLOCText(key.Trim()));

    /// <summary>
    /// Sets the text alone; unlike the Label version, it leaves the style as it is.
    /// </summary>
    public static void SetTextAndLOCFont(WorldText element, string text) => element.Text = text;

    public static string? PNationLanguageData(NationLanguageData entry) =>
        Language.Named(GetCurrentLanguage())?.TextOf(entry);
}
