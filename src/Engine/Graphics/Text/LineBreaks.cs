using System.Globalization;

namespace Duskmere.Engine;

/// <summary>Where a line may end. Chinese and Japanese have no spaces, and Thai marks the ends of its words unseen.</summary>
internal static class LineBreaks
{
    /// <summary>Ends a word, and has no width.</summary>
    public const char Unseen = '\u200b';

    /// <summary>Parts a long word, and is a hyphen only where a line ends with it.</summary>
    public const char SoftHyphen = '\u00ad';

    /// <summary>What may not begin a line, and what may not end one.</summary>
    private const string Closing =
            "、。，．・：；！？）」』】〉》〕］｝”’…—ー～々ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?,.:;)]%",
        Opening = "（「『【〈《〔［｛“‘([+っッ";

    public static bool IsBlank(char character) => character is ' ' or Unseen;

    /// <summary>Between two characters of which neither is blank. Loanwords stay whole, and a number stays with what it counts.</summary>
    public static bool IsAllowed(char before, char after) =>
        (IsSign(before) || IsSign(after))
        && !Closing.Contains(after)
        && !Opening.Contains(before)
        && !(IsKatakana(before) && IsKatakana(after))
        && !char.IsDigit(before);

    /// <summary>
    /// Whether a reader would pause between two characters that a line may part. A Japanese phrase mostly ends in hiragana,
    /// but two of them also begin polite words.
    /// </summary>
    public static bool EndsPhrase(char before, char after) =>
        IsBlank(before)
        || char.IsPunctuation(before)
        || char.GetUnicodeCategory(after) == UnicodeCategory.OpenPunctuation
        || (IsHiragana(before) && !IsHiragana(after) && before is not ('お' or 'ご') && after is not '+');

    private static bool IsHiragana(char character) => character is >= 'ぁ' and <= 'ゖ';

    private static bool IsKatakana(char character) => character is >= 'ァ' and <= 'ー' and not '・';

    private static bool IsSign(char character) =>
        character is (>= '\u2e80' and <= '\u9fff') or (>= '\uff00' and <= '\uffef');
}
