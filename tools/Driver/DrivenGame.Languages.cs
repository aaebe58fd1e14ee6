using System.Text.RegularExpressions;

namespace Duskmere.Testing;

// Samples and scripts name what they look for in English, whichever language the game speaks.
public partial class DrivenGame
{
    private (string Language, Rewording Rewording)? intoEnglish;
    private (string Language, HashSet<string> Words)? vocabulary;

    /// <summary>The texts on the screen with a word that none of the chosen language's texts has.</summary>
    public IEnumerable<string> Untranslated
    {
        get
        {
            string language = LOCHelper.CurrentLanguageID;
            if (vocabulary?.Language != language)
                vocabulary = (language, [.. PlainTexts(language).Values.SelectMany(text => WordsOf(text!))]);
            return Texts.Where(text => !WordsOf(text).All(vocabulary.Value.Words.Contains));
        }
    }

    /// <summary>Single letters are units and signs, as in "x3".</summary>
    private static IEnumerable<string> WordsOf(string text) =>
        Regex.Matches(text.ToLowerInvariant(), @"\p{L}{2,}").Select(word => word.Value);

    /// <summary>What a text says to a reader, who sees no difference between the two kinds of blank.</summary>
    private string[] Readings(string shown)
    {
        string language = LOCHelper.CurrentLanguageID;
        if (language == "en")
            return [AsSeen(shown)];
        if (intoEnglish?.Language != language)
            intoEnglish = (language, new Rewording(PlainTexts(language), PlainTexts("en")));
        return [AsSeen(shown), AsSeen(intoEnglish.Value.Rewording.Of(shown))];

        static string AsSeen(string text) => text.Replace('\u00a0', ' ');
    }

    private static Dictionary<string, string?> PlainTexts(string language) =>
        PackagedTexts.TableOf(language).ToDictionary(text => text.Key, string? (text) => RichText.Plain(text.Value!));
}
