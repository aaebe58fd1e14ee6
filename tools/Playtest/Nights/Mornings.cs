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
        using var game = new PlaytestGame(arguments.With("--data", played));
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
                Copy(played, FolderOf(new(chapter, wave)));
        }
    }

    /// <summary>Hands out the game as it was on that morning.</summary>
    public T Relive<T>(Night night, Arguments arguments, Func<DrivenGame, T> live)
    {
        string copy = Path.Combine(folder, $"{night}-{Environment.ProcessId}");
        Copy(FolderOf(night), copy);
        try
        {
            using var game = new PlaytestGame(arguments.With("--data", copy).With("--date", Date));
            return live(game);
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        // The game that runs holds its lock.
        foreach (string file in Directory.EnumerateFiles(from).Where(file => !file.EndsWith(".lock")))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
