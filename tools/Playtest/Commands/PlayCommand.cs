/*
 * Sends the bot through a range of chapters and reports wins, defeats and game time. Run checks
 * that the options fit together, then calls Play, which makes a game for one BotRun and disposes
 * of it when that returns. With --idle, Run calls Play again in a new game for the chapters that
 * remain, as long as the report passes. The scores of all rounds gather in one list, from which
 * the report is filled at the end. Photographer stands apart and only makes a callback that saves
 * pictures.
 */
namespace Duskmere.Playtest;

/// <summary>Lets the <see cref="Bot"/> play the campaign, and prints how each chapter went.</summary>
internal sealed class PlayCommand : ICommand
{
    public string Usage =>
        "play [--chapters N] [--from CHAPTER] [--days N] [--again] [--bare] [--idle] [--clumsy] [--late MILLISECONDS] [--aside] [--gamepad] [--nights] [--belongings] [--shots DIR]";
    public string Summary =>
        "A bot plays until chapter N is won, by default the one that he starts in, with every feature that is open and free. --from starts with the profile that a "
        + "player has by then, so it takes no --data; --days goes on for so many days of errands and modes; --again wins each chapter a second time; --bare uses only buildings and talents; "
        + "--idle only starts waves and picks cards, and skips on at its first defeat; --clumsy stands still half the night and moves 0.8 s late; --late answers everything by night so much later; --aside keeps out of each last night until the town has lost it; --nights lists every night, and "
        + "--belongings what it owns; --shots pictures each new screen and each night.";

    public void Run(Arguments arguments, Report report)
    {
        int first = arguments.Number("--from", 1);
        int last = arguments.Number("--chapters", first);
        if (first < 1 || last < first)
            throw new PlaytestException("--from takes a chapter from 1 up to that of --chapters.");
        if (arguments.Has("--data") && (first > 1 || arguments.Has("--idle")))
            throw new PlaytestException("--from and --idle prepare new players, so they do not go with --data.");
        if (arguments.Has("--bare") && first > 1)
            throw new PlaytestException("--from gives gear and companions, so it does not go with --bare.");

        List<ChapterScore> scores = [];
        ScoreTable.PrintHeading();
        // A round begins one chapter after the last score, or at first while the list is empty,
        // since null + 1 stays null. With first 1, last 3 and a score for chapter 1 only, the next
        // call is Play(2, 3).
        do scores.AddRange(Play(scores.LastOrDefault()?.Number + 1 ?? first, last, arguments, report));
        while (arguments.Has("--idle") && report.Passed && scores[^1].Number < last);

        // The test of Count comes first, because scores[^1] throws on an empty list.
        report["won"] = scores.Count > 0 && scores[^1].Number >= last && scores.TrueForAll(chapter => chapter.IsWon);
        report["lost"] = scores.Where(chapter => !chapter.IsWon).Select(chapter => chapter.Number);
        report["defeats"] = scores.Sum(chapter => chapter.Defeats);
        report["defeated_in"] = scores.Where(chapter => chapter.Defeats > 0).Select(chapter => chapter.Number);
        report["game_seconds"] = (int)scores.Sum(chapter => chapter.Seconds);
    }

    private static List<ChapterScore> Play(int first, int last, Arguments arguments, Report report)
    {
        using var game = new PlaytestGame(arguments, keepsSave: true);
        return new BotRun(game, arguments, report).Play(first, last);
    }

    /// <summary>Takes one picture of each sight in each wave.</summary>
    internal static Action<string> Photographer(PlaytestGame game, string folder)
    {
        // The returned callback keeps this set, so each call of Photographer has its own memory
        // and numbers its pictures from 001.
        var taken = new HashSet<string>();
        return sight =>
        {
            string name = LevelManager.Current is { } level
                ? $"c{StageIds.ChapterOf(level.currentStageID)}-w{level.currentWave}-{sight}"
                : sight;
            // Add is false for a name that is already in the set, which skips the repeat. The name
            // is in before Count is read, so the first file starts with 001 and not 000.
            if (taken.Add(name))
                game.Shot(Path.Combine(folder, $"{taken.Count:000}-{name}.png"));
        };
    }
}
