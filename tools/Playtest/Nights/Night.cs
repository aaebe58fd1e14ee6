/*
 * Turns a written list of nights into pairs of chapter and wave, checked against the packaged wave
 * tables, and writes a night in the form in which it is read.
 */
namespace Duskmere.Playtest;

/// <summary>One night of the campaign, written as "4-6".</summary>
internal readonly record struct Night(int Chapter, int Wave)
{
    /// <summary>Reads "1-3,4,9-2": single nights, and chapters with all of theirs.</summary>
    public static List<Night> List(string text)
    {
        List<Night> nights = [];
        foreach (string word in text.Split(','))
        {
            // A part that is no number becomes 0, which neither arm below accepts, so "4-x" throws
            // just as "4-0" does.
            var numbers = word.Split('-').Select(part => int.TryParse(part, out int number) ? number : 0).ToArray();
            // The range is checked before the tables are asked; a chapter outside it gets 0 and
            // fails both arms.
            int last = numbers[0] is >= 1 and <= LatePlayer.Chapter ? LastWave(numbers[0]) : 0;
            nights.AddRange(
                numbers switch
                {
                    [_] when last > 0 => Enumerable.Range(1, last).Select(wave => new Night(numbers[0], wave)),
                    [_, var wave] when wave >= 1 && wave <= last => [new Night(numbers[0], wave)],
                    _ => throw new PlaytestException($"There is no night \"{word}\"."),
                }
            );
        }
        return nights;
    }

    public override string ToString() => $"{Chapter}-{Wave}";

    private static int LastWave(int chapter) =>
        DrivenGame.PackagedTables.Waves(StageIds.First + chapter - 1).listDataSpawn.Max(row => row.wave);
}
