namespace Duskmere.Playtest;

/// <summary>Saves of a chapter, one for each of its nights, as the town stood when a careful player rang the bell.</summary>
internal sealed class Mornings(string folder)
{
    /// <summary>Later on the day on which every new save begins, so that no morning brings a new day's gifts.</summary>
    private const string Date = "2025-01-06T12:00";

    private string FolderOf(Night night) => Path.Combine(folder, $"{night}");

    /// <summary>Plays the whole chapter through, unless that was done before.</summary>
    public void Prepare(int chapter, Arguments arguments)
    {
        if (Directory.Exists(FolderOf(new(chapter, 1))))
            return;
        string played = Path.Combine(folder, $"chapter{chapter}");
        using var game = new PlaytestGame(arguments.With("--data", played), keepsSave: true);
        var bot = new Bot(game);
        game.SkipToChapter(chapter);
        game.Start();
        for (int wave = 1; bot.ChapterWon < chapter; wave++)
        {
            bot.PlayUntil(() =>
                bot.ChapterWon == chapter || game.Level is { nightMode: true } && game.Level.currentWave == wave
            );
            // By night the day stays stored as it was left.
            if (bot.ChapterWon < chapter)
                PlaytestGame.Copy(played, FolderOf(new(chapter, wave)));
        }
    }

    /// <summary>Hands out the game as it was on that morning.</summary>
    public T Relive<T>(Night night, Arguments arguments, Func<DrivenGame, T> live)
    {
        using var game = new PlaytestGame(arguments.With("--data", FolderOf(night)).With("--date", Date));
        return live(game);
    }
}
