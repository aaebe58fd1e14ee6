/*
 * Keeps one fixed record per language and the lookups that find it. The numeric value of a
 * LanguageType is its index in All, so a language added, removed or moved in one must be changed
 * at the same position in the other. TextOf and FontsOf are functions, so a record can pick its
 * column from whichever text row or font set it is handed; LanguageFontData finds a record through
 * Of or Named and then applies FontsOf to itself.
 */
namespace kwb;

/// <summary>What the game knows of a language: its file, its own name, its column of the text table and its letters.</summary>
public sealed record Language(
    LanguageType Type,
    string FileId,
    string OwnName,
    Func<NationLanguageData, string?> TextOf,
    Func<LanguageFontData, Script> FontsOf,
    bool Offered = true
)
{
    /// <summary>In the order of <see cref="LanguageType"/>.</summary>
    // csharpier-ignore
    public static readonly IReadOnlyList<Language> All =
    [
        new(LanguageType.Vietnamese, "vi", "Tiếng Việt", entry => entry.vietnamese, fonts => fonts.fontAssetVietNam),
        new(LanguageType.English, "en", "English", entry => entry.english, fonts => fonts.fontAssetLatin),
        new(LanguageType.Deutsch, "de", "Deutsch", entry => entry.deutsch, fonts => fonts.fontAssetLatin),
        new(LanguageType.Korean, "ko", "한국어", entry => entry.korean, fonts => fonts.fontAssetKorean),
        new(LanguageType.Japanese, "ja", "日本語", entry => entry.japanese, fonts => fonts.fontAssetJapanese),
        new(LanguageType.Chinese_Simplified, "zh_cn", "简体中文", entry => entry.chinese_Simplified, fonts => fonts.fontAssetChinese),
        new(LanguageType.Chinese_Traditional, "zh_tw", "繁體中文", entry => entry.chinese_Traditional, fonts => fonts.fontAssetChinese, Offered: false),
        new(LanguageType.Russian, "ru", "Русский", entry => entry.russian, fonts => fonts.fontAssetRussia),
        new(LanguageType.Spanish, "es", "Español", entry => entry.spanish, fonts => fonts.fontAssetLatin),
        new(LanguageType.French, "fr", "Français", entry => entry.french, fonts => fonts.fontAssetLatin),
        new(LanguageType.Portuguese, "pt", "Português", entry => entry.portuguese, fonts => fonts.fontAssetLatin),
        new(LanguageType.Indonesian, "id", "Bahasa Indonesia", entry => entry.indonesian, fonts => fonts.fontAssetLatin),
        new(LanguageType.Thailand, "th", "ภาษาไทย", entry => entry.thailand, fonts => fonts.fontAssetThaiLand),
        new(LanguageType.Romanian, "ro", "română", entry => entry.romanian, fonts => fonts.fontAssetLatin, Offered: false),
        new(LanguageType.Italian, "it", "Italiano", entry => entry.italian, fonts => fonts.fontAssetLatin),
        new(LanguageType.Dutch, "nl", "Nederlands", entry => entry.dutch, fonts => fonts.fontAssetLatin),
        new(LanguageType.Serbo_Croatian, "sh", "srpsko_hrvatski", entry => entry.serbo_Croatian, fonts => fonts.fontAssetLatin, Offered: false),
        new(LanguageType.Turkish, "tr", "Türkçe", entry => entry.turkish, fonts => fonts.fontAssetLatina),
    ];

    public static Language English => All[(int)LanguageType.English];

    /// <summary>The name of its data file.</summary>
    public string DataName => "localization_" + FileId;

    /// <summary>
    /// The check keeps the cast within the list: Turkish is 17, the last index, while a value of 18
    /// gives null instead of throwing.
    /// </summary>
    public static Language? Of(LanguageType type) => Enum.IsDefined(type) ? All[(int)type] : null;

    /// <summary>
    /// The match is exact and case-sensitive: "zh_cn" is found, "zh-CN" gives null. Languages that
    /// are not offered are found too.
    /// </summary>
    public static Language? WithId(string fileId) => All.FirstOrDefault(language => language.FileId == fileId);

    /// <summary>
    /// Compares with the enum member's name, not with OwnName: "Korean" is found, "한국어" gives null.
    /// </summary>
    public static Language? Named(string name) => All.FirstOrDefault(language => language.Type.ToString() == name);
}
