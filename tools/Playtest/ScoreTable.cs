/*
 * Writes campaign results to the console as plain text in fixed columns. A caller prints the
 * heading once, then each chapter, whose nights may follow as indented lines; a single battle in
 * another mode gets one indented line. Nothing is stored between calls.
 */
namespace Duskmere.Playtest;

/// <summary>Prints a campaign's scores, a chapter to a line.</summary>
internal static class ScoreTable
{
    /// <summary>
    /// Each heading is as wide as its column in Print, with two spaces between: a new column or
    /// width must be changed in both.
    /// </summary>
    public static void PrintHeading() =>
        Console.WriteLine("chapter  result  minutes  defeats  lowest health  hero falls  building level  talents");

    public static void Print(ChapterScore chapter, bool withNights)
    {
        Console.WriteLine(
            $"{chapter.Number, 7}  {(chapter.IsWon ? "won" : "lost"), 6}  {chapter.Seconds / 60, 7:0.0}  {chapter.Defeats, 7}"
                + $"  {chapter.LowestHealth, 13:0%}  {chapter.Nights.Sum(night => night.HeroFalls), 10}"
                + $"  {chapter.BuildingLevel, 14:0.0}  {chapter.Talents, 7}"
        );
        if (withNights)
            chapter.Nights.ForEach(PrintNight);
    }

    /// <summary>
    /// Damage above zero marks a battle scored by damage; otherwise defeats and lowest health are
    /// shown.
    /// </summary>
    public static void Print(ModeScore battle) =>
        PrintNote(
            $"{battle.Mode} {battle.StageId} {(battle.IsWon ? "won" : "lost")} in {battle.Seconds / 60:0.0} minutes"
                + (
                    battle.Damage > 0
                        ? $", {battle.Damage} damage"
                        : $", {battle.Defeats} defeats, health {battle.LowestHealth:0%}"
                )
        );

    /// <summary>
    /// Nine spaces are the chapter column of 7 and its gap of 2, so notes begin under "result".
    /// </summary>
    public static void PrintNote(string line) => Console.WriteLine($"{"", 9}{line}");

    private static void PrintNight(NightScore night) =>
        Console.WriteLine(
            $"{"", 9}wave {night.Wave, 2} {(night.IsLost ? "lost" : "held")} in {night.Seconds, 3:0} s (stragglers {night.StragglerSeconds, 2:0} s)"
                + $", health {night.LowestHealth, 4:0%}, ruins {night.Ruins, 2}, falls {night.HeroFalls}, hurt {night.HeroHurt, 4:0%}"
                + $", built {night.Built, 4:0%}, wood left {night.WoodLeft, 3}, level {night.HeroLevel}, gun {night.GunLevel}, skills {night.Skills}"
                + (night.LevelTimes.Count > 0 ? $", levels after {string.Join(", ", night.LevelTimes)} s" : "")
        );
}
