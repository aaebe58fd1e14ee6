using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

// Whether what goes by itself can be read before it does.
internal static partial class TextChecks
{
    private const float SecondsToNotice = 0.5f;
    private const float SecondsPerWord = 0.25f;

    /// <summary>Chinese and Japanese, without spaces, take as long for three characters as others do for two words.</summary>
    private const float WordsPerCharacter = 1 / 1.5f;

    /// <summary>The texts that go by themselves, and the seconds for which they are seen.</summary>
    private static readonly (string Keys, float Seconds)[] Passing =
    [
        ("^UI_LOADING_TIP_", 2.3f),
        // Under its title, until the next elite's crystals fill the bar.
        ("^TOWNMOD_BAR_HINT$", 2.7f),
        // Under a name.
        (@"^ENEMY_\d+_ABOUT$", 6),
        ("^INGAME_METEOR_COMING$", 2),
        ("^INGAME_(FINAL|BOSS)_WAVE$", 3),
        ("^MOUNT_.*_not_enough$", 3),
        ("^CHALLENGE_NO_TICKET", 3.5f),
    ];

    [Check]
    private static IEnumerable<string> PassingTextsCanBeRead() =>
        from text in PackagedTexts.Languages.SelectMany(TextsOf)
        from passing in Passing
        where Regex.IsMatch(text.Key, passing.Keys)
        let needed = SecondsToNotice + SecondsPerWord * WordsIn(RichText.Plain(text.Text))
        where needed > passing.Seconds
        select $"{text.File}: {text.Key} takes {needed:0.0} s to read, and goes after {passing.Seconds:0.0}: \"{text.Text}\"";

    private static float WordsIn(string text) =>
        WordsPerCharacter * Ideogram().Count(text) + Word().Count(Ideogram().Replace(text, " "));

    [GeneratedRegex(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}]")]
    private static partial Regex Ideogram();

    /// <summary>Thai words are parted by breaks without width.</summary>
    [GeneratedRegex(@"[\p{L}\p{N}][^\s\u200b]*")]
    private static partial Regex Word();
}
