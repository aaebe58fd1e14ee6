namespace Duskmere.Playtest;

/// <summary>Lets the <see cref="Bot"/> play the campaign.</summary>
sealed class PlayCommand : ICommand
{
    const int MostDefeats = 20;

    public string Usage => "play [--chapters N] [--shots DIR]";
    public string Summary => "A bot plays until chapter N is won; --shots pictures each new screen and each night.";

    public void Run(Arguments arguments, Report report)
    {
        int chapters = arguments.Number("--chapters", 1);
        using var game = PlaytestGame.Create(arguments);
        var bot = new Bot(game);
        if (arguments.Text("--shots") is { } folder)
            bot.Noticed += Photographer(game, folder);
        try
        {
            game.Start();
            // On into the next town, so that the way out of the victory screen is played too.
            bot.PlayUntil(() =>
                (bot.ChapterWon >= chapters && Scene.Sole<GameController>() is { endGame: false })
                || bot.Defeats >= MostDefeats
            );
            game.RunFor(3);
            bot.Notice("End");
            if (bot.ChapterWon < chapters)
                report.Fail($"The bot gave up in wave {game.Level.currentWave} of stage {game.Level.currentStageID}.");
        }
        catch (TimeoutException stuck)
        {
            bot.Notice("Stuck");
            report.Fail(stuck.Message);
        }
        report["won"] = bot.ChapterWon >= chapters;
        report["defeats"] = bot.Defeats;
        report["game_seconds"] = (int)Clock.RealTime;
    }

    /// <summary>Takes one picture of each sight in each wave.</summary>
    static Action<string> Photographer(PlaytestGame game, string folder)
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
