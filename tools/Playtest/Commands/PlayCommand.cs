namespace Duskmere.Playtest;

/// <summary>Lets the <see cref="Bot"/> play the campaign, and prints how each chapter went.</summary>
internal sealed class PlayCommand : ICommand
{
    /// <summary>In one chapter.</summary>
    private const int MostDefeats = 10;

    public string Usage =>
        "play [--chapters N] [--from CHAPTER] [--idle] [--modes] [--gamepad] [--nights] [--shots DIR]";
    public string Summary =>
        "A bot plays until chapter N is won. --from starts with the profile that a player has by then; --idle only starts "
        + "waves and picks cards, and skips on at its first defeat; --modes also plays each open challenge mode once a day; --nights lists every night; --shots pictures each new screen and each night.";

    public void Run(Arguments arguments, Report report)
    {
        int first = arguments.Number("--from", 1);
        int last = arguments.Number("--chapters", first);
        if (first < 1 || last < first)
            throw new PlaytestException("--from takes a chapter from 1 up to that of --chapters.");
        if (arguments.Has("--data") && (first > 1 || arguments.Has("--idle")))
            throw new PlaytestException("--from and --idle prepare new players, so they do not go with --data.");

        List<ChapterScore> scores = [];
        do scores.AddRange(Play(scores.LastOrDefault()?.Number + 1 ?? first, last, arguments, report));
        while (arguments.Has("--idle") && report.Passed && scores[^1].Number < last);

        ScoreTable.Print(scores, withNights: arguments.Has("--nights"));
        report["won"] = scores.Count > 0 && scores[^1].Number >= last && scores.TrueForAll(chapter => chapter.IsWon);
        report["lost"] = scores.Where(chapter => !chapter.IsWon).Select(chapter => chapter.Number);
        report["defeats"] = scores.Sum(chapter => chapter.Defeats);
        report["defeated_in"] = scores.Where(chapter => chapter.Defeats > 0).Select(chapter => chapter.Number);
        report["game_seconds"] = (int)scores.Sum(chapter => chapter.Seconds);
    }

    /// <summary>One install, played until the last chapter is won or the bot gives up.</summary>
    private static List<ChapterScore> Play(int first, int last, Arguments arguments, Report report)
    {
        using var game = PlaytestGame.Create(arguments);
        var bot = new Bot(game) { IdlesFrom = arguments.Has("--idle") ? 2 : int.MaxValue };
        if (arguments.Text("--shots") is { } folder)
            bot.Noticed += Photographer(game, folder);
        bot.Modes.IsDaily = arguments.Has("--modes");
        var chapters = bot.Score.Chapters;
        try
        {
            game.SkipToChapter(first);
            game.Start();
            if (arguments.Has("--gamepad"))
                game.TakeUpGamepad();
            // On into the next town, so that the way out of the victory screen is played too.
            bot.PlayUntil(() =>
                (bot.ChapterWon >= last && Scene.Sole<GameController>() is { endGame: false })
                || chapters.LastOrDefault()?.Defeats >= (bot.IsIdle ? 1 : MostDefeats)
            );
            game.RunFor(3);
            bot.Notice("End");
            if (bot.ChapterWon < last && !bot.IsIdle)
                report.Fail($"The bot gave up in wave {game.Level.currentWave} of stage {game.Level.currentStageID}.");
        }
        catch (TimeoutException stuck)
        {
            bot.Notice("Stuck");
            report.Fail(stuck.Message);
        }
        return chapters.FindAll(chapter => chapter.Number <= last || chapter.IsWon);
    }

    /// <summary>Takes one picture of each sight in each wave.</summary>
    internal static Action<string> Photographer(PlaytestGame game, string folder)
    {
        var taken = new HashSet<string>();
        return sight =>
        {
            string name = LevelManager.Current is { } level
                ? $"c{StageIds.ChapterOf(level.currentStageID)}-w{level.currentWave}-{sight}"
                : sight;
            if (taken.Add(name))
                game.Shot(Path.Combine(folder, $"{taken.Count:000}-{name}.png"));
        };
    }
}
