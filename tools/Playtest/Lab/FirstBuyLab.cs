/*
 * Plays the same chapter with a house, a tower or a dojo as the bot's first buy, and prints and
 * reports the averages for each. Measure runs the same seeds for each kind, so the kinds meet like
 * conditions, and Play gives each try a fresh game.
 */
namespace Duskmere.Playtest;

/// <summary>Has the bot begin a chapter's town with each kind of building, and shows how the chapter went.</summary>
internal static class FirstBuyLab
{
    private const int UsualChapter = 9,
        Tries = 4;

    public static void Measure(Arguments arguments, Report report)
    {
        int chapter = arguments.Number("--chapter", UsualChapter);
        foreach (var kind in new[] { BUILDING_TYPE.HOUSE, BUILDING_TYPE.TOWER, BUILDING_TYPE.DOJO })
        {
            // Gathered into an array, so that the games are played once and not again for each
            // average below.
            ChapterScore[] scores =
            [
                .. Enumerable.Range(1, Tries).Select(seed => Play(arguments, chapter, kind, seed)),
            ];
            double defeats = scores.Average(score => score.Defeats),
                health = scores.Average(score => score.Nights.Average(night => night.LowestHealth)),
                built = scores.Average(score => score.Nights[^1].Built);
            Console.WriteLine(
                $"first a {kind, -6} {defeats:0.0} defeats, main base at {health:0%} on average, {built:0%} built at last"
            );
            report[$"{kind}"] = new
            {
                defeats,
                health,
                built,
            };
        }
    }

    private static ChapterScore Play(Arguments arguments, int chapter, BUILDING_TYPE kind, int seed)
    {
        using var game = new PlaytestGame(arguments, seed);
        game.SkipToChapter(chapter);
        game.Start();
        var bot = new Bot(game) { FirstBuy = kind };
        bot.PlayUntil(() => bot.ChapterWon == chapter);
        return bot.Score.Chapters[0];
    }
}
