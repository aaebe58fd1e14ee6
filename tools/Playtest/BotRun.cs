using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>One install, played by the bot: its chapters, and then its days. Each is printed as it ends.</summary>
internal sealed class BotRun(PlaytestGame game, Arguments arguments, Report report)
{
    /// <summary>In one chapter.</summary>
    private const int MostDefeats = 10;
    private const int MorningHour = 9;

    private readonly Bot bot = new(game)
    {
        IdlesFrom = arguments.Has("--idle") ? 2 : int.MaxValue,
        IsClumsy = arguments.Has("--clumsy"),
        TrustsTheTown = arguments.Has("--aside"),
        Lateness = arguments.Number("--late", 0) / 1000f,
        IsBare = arguments.Has("--bare") || arguments.Has("--idle"),
    };
    private readonly FeatureUse features = new(game);
    private int daysPlayed,
        modesPrinted;

    private bool HasGivenUp => bot.Score.Chapters.LastOrDefault()?.Defeats >= (bot.IsIdle ? 1 : MostDefeats);

    /// <summary>Ends early if the bot gives up or is stuck.</summary>
    public List<ChapterScore> Play(int first, int last)
    {
        if (arguments.Text("--shots") is { } folder)
            bot.Noticed += PlayCommand.Photographer(game, folder);
        bot.Modes.IsDaily = !bot.IsBare;
        LengthenSession(arguments.Number("--days", 0));
        game.SkipToChapter(first);
        game.Start();
        if (arguments.Has("--gamepad"))
            game.TakeUpGamepad();
        try
        {
            while (bot.ChapterWon < last && !HasGivenUp)
            {
                PlayChapter();
                if (arguments.Has("--again") && !HasGivenUp)
                    PlayAgain();
            }
            if (!HasGivenUp && arguments.Has("--days"))
                PlayDays(arguments.Number("--days", 0));
            else if (HasGivenUp && !bot.IsBare)
                report.Fail($"The bot gave up in wave {game.Level.currentWave} of stage {game.Level.currentStageID}.");
            game.RunFor(3);
            bot.Notice("End");
        }
        catch (TimeoutException stuck)
        {
            bot.Notice("Stuck");
            report.Fail(stuck.Message);
        }
        report["days"] = daysPlayed;
        report["unused"] = features.Unused;
        report["met"] = bot.Encounters.Met;
        report["not_met"] = bot.Encounters.Missed;
        report["idle_enemy_skills"] = bot.EnemySkills.Idle;
        report["bosses"] = bot.Bosses.Told;
        report["hurt_by"] = bot.Wounds.Told;
        report["sudden_falls"] = bot.Wounds.SuddenFalls;
        report["unseen_falls"] = bot.Wounds.UnseenFalls;
        report["modes_played"] = bot.Modes.Scores.Count;
        report["modes_lost"] = bot.Modes.Scores.Count(battle => !battle.IsWon);
        return bot.Score.Chapters.FindAll(chapter => chapter.Nights.Count > 0);
    }

    /// <summary>A person signs in anew at every start, but the bot's game runs on through all its days.</summary>
    private void LengthenSession(int days)
    {
        var settings = JObject.Parse(Content.ReadText("server/settings.json")!);
        settings["sessionSeconds"] = (long)settings["sessionSeconds"]! + days * TimeSpan.SecondsPerDay;
        game.Server.SetTable("settings", settings.ToString());
    }

    private void PlayChapter()
    {
        bot.PlayUntil(() => bot.Score.Chapters is [.., { IsWon: false, Nights: [_, ..] }]);
        var chapter = bot.Score.Chapters[^1];
        TakeStock();
        // On into the next town, so that the way out of the victory screen is played too.
        bot.PlayUntil(() => (chapter.IsWon && Scene.Sole<GameController>() is { endGame: false }) || HasGivenUp);
        ScoreTable.Print(chapter, withNights: arguments.Has("--nights"));
    }

    /// <summary>With the campaign won, the last chapter comes again by itself.</summary>
    private void PlayAgain()
    {
        if (!GameDataManager.LoginData.dataStage.endStage)
            bot.GoingBack.Ask();
        PlayChapter();
    }

    /// <summary>The rest of today, and so many days more.</summary>
    private void PlayDays(int days)
    {
        DoTheRounds();
        for (; daysPlayed < days; daysPlayed++)
        {
            game.SkipTime(game.UntilTomorrow + TimeSpan.FromHours(MorningHour));
            Console.WriteLine($"day {daysPlayed + 1}");
            DoTheRounds();
        }
        BuyGems();
    }

    /// <summary>The bot lives without money. Only as it leaves does it buy something, to see that reported.</summary>
    private void BuyGems()
    {
        game.SelectTab(BottomTabGroup.Shop);
        game.Press(game.Lobby.shopPanel._gemPack.Node.GetInChildren<ResourcesItem>()!._button);
        DoTheRounds();
    }

    private void DoTheRounds()
    {
        bot.DoTheRounds();
        TakeStock();
    }

    private void TakeStock()
    {
        features.Watch();
        // Each keeps the screens that waited for it, and with them their whole scene.
        game.Requests.Clear();
        bot.Modes.Scores[modesPrinted..].ForEach(ScoreTable.Print);
        modesPrinted = bot.Modes.Scores.Count;
        if (!arguments.Has("--belongings"))
            return;
        foreach (string line in Belongings.Of(game.Server.ReadPlayer()))
            ScoreTable.PrintNote(line);
        if (features.Unused.Any())
            ScoreTable.PrintNote($"not yet used: {string.Join(", ", features.Unused)}");
    }
}
