namespace kwb;

/// <summary>The letters that each language prefers. Every label can show them all, in one of two fonts.</summary>
public sealed class LanguageFontData
{
    /// <summary>The game's own fonts.</summary>
    public static readonly LanguageFontData Packaged = new();

    public Script fontAssetLatin = Script.Latin,
        fontAssetChinese = Script.Chinese,
        fontAssetKorean = Script.Korean,
        fontAssetJapanese = Script.Japanese,
        fontAssetRussia = Script.Latin,
        fontAssetThaiLand = Script.Thai,
        fontAssetVietNam = Script.Latin,
        fontAssetLatina = Script.Latin;

    public Script NationLanguageData() =>
        Language.Named(LOCHelper.GetCurrentLanguage())?.FontsOf(this) ?? fontAssetLatin;

    public Script? NationLanguageDataByType(LanguageType type) => Language.Of(type)?.FontsOf(this);
}
