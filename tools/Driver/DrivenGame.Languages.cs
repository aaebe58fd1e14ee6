namespace Duskmere.Testing;

// Samples and scripts name what they look for in English, whichever language the game speaks.
public partial class DrivenGame
{
    private (string Language, Rewording Rewording)? intoEnglish;

    private string[] Readings(string shown)
    {
        string language = LOCHelper.CurrentLanguageID;
        if (language == "en")
            return [shown];
        if (intoEnglish?.Language != language)
            intoEnglish = (language, new Rewording(PlainTexts(language), PlainTexts("en")));
        return [shown, intoEnglish.Value.Rewording.Of(shown)];
    }

    private static Dictionary<string, string?> PlainTexts(string language) =>
        PackagedTexts.TableOf(language).ToDictionary(text => text.Key, string? (text) => RichText.Plain(text.Value!));
}
