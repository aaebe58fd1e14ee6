namespace kwb;

/// <summary>The two typefaces of one script.</summary>
public sealed record FontSet(Font Display, Font Body)
{
    public static readonly FontSet Standard = new(Font.Display, Font.Body);

    /// <summary>Gives a label this script's typeface of the kind that it has.</summary>
    public void ApplyTo(Label label) => label.Font = label.Font == Font.Body ? Body : Display;
}

/// <summary>The fonts of each script. All share the standard ones until a language is served that needs others.</summary>
public sealed class LanguageFontData
{
    /// <summary>The game's own fonts.</summary>
    public static readonly LanguageFontData Packaged = new();

    public FontSet fontAssetLatin = FontSet.Standard,
        fontAssetChinese = FontSet.Standard,
        fontAssetKorean = FontSet.Standard,
        fontAssetJapanese = FontSet.Standard,
        fontAssetRussia = FontSet.Standard,
        fontAssetThaiLand = FontSet.Standard,
        fontAssetVietNam = FontSet.Standard,
        fontAssetLatina = FontSet.Standard;

    public FontSet NationLanguageData() =>
        Language.Named(LOCHelper.GetCurrentLanguage())?.FontsOf(this) ?? fontAssetLatin;

    public FontSet? NationLanguageDataByType(LanguageType type) => Language.Of(type)?.FontsOf(this);
}
