using System.Text.RegularExpressions;

namespace kwb;

/// <summary>How long a text that goes by itself has to stay.</summary>
public static partial class ReadingTime
{
    private const float SecondsToNotice = 0.5f,
        SecondsPerWord = 0.25f;

    /// <summary>Chinese and Japanese have no spaces, and take as long for three characters as others for two words.</summary>
    private const float WordsPerCharacter = 1 / 1.5f;

    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}]")]
    private static partial Regex Character { get; }

    /// <summary>Thai words are parted by breaks without width.</summary>
    [GeneratedRegex(@"[\p{L}\p{N}][^\s\u200b]*")]
    private static partial Regex Word { get; }

    /// <summary>In seconds.</summary>
    public static float Of(string text)
    {
        text = RichText.Plain(text);
        var words = WordsPerCharacter * Character.Count(text) + Word.Count(Character.Replace(text, " "));
        return SecondsToNotice + SecondsPerWord * words;
    }
}
