using static Duskmere.Engine.RichText;

namespace Duskmere.Engine;

/// <summary>Thai stacks vowels and tones on a consonant. The face has each such stack as a letter of its own.</summary>
internal static class ThaiLetters
{
    private const char FirstConsonant = '\u0e01',
        LastConsonant = '\u0e2e',
        FirstStack = '\ue000';

    /// <summary>This vowel is a ring on the consonant and a letter after it, and a tone stands on the ring.</summary>
    private const char RingAndLetter = '\u0e33',
        Ring = '\u0e4d',
        Letter = '\u0e32';

    /// <summary>In the order of the stacks. The first of either is none at all.</summary>
    private const string Vowels = "\0\u0e31\u0e34\u0e35\u0e36\u0e37\u0e47\u0e4d\u0e38\u0e39\u0e3a",
        Tones = "\0\u0e48\u0e49\u0e4a\u0e4b\u0e4c";

    public static void Join(List<Mark> marks)
    {
        int kept = 0;
        for (int i = 0; i < marks.Count; i++, kept++)
        {
            marks[kept] = marks[i];
            if (marks[i].Character is not (>= FirstConsonant and <= LastConsonant))
                continue;
            int consonant = marks[i].Character - FirstConsonant,
                vowel = Take(Vowels),
                tone = Take(Tones);
            if (i + 1 < marks.Count && marks[i + 1].Character == RingAndLetter)
            {
                vowel = Vowels.IndexOf(Ring);
                marks[i + 1] = marks[i + 1] with { Character = Letter };
            }
            if (vowel + tone > 0)
            {
                int stack = (consonant * Vowels.Length + vowel) * Tones.Length + tone;
                marks[kept] = marks[kept] with { Character = (char)(FirstStack + stack) };
            }

            int Take(string kinds)
            {
                int kind = i + 1 < marks.Count ? kinds.IndexOf(marks[i + 1].Character) : 0;
                i += kind > 0 ? 1 : 0;
                return Math.Max(kind, 0);
            }
        }
        marks.RemoveRange(kept, marks.Count - kept);
    }
}
