namespace Duskmere.Playtest;

/// <summary>
/// The game from one start to its kill. The bot plays and the monkey butts in, but only while play moves on: out of a
/// dead end the bot has to find its way alone, with no stray tap or restart to save it.
/// </summary>
internal sealed class MonkeyLife : IDisposable
{
    /// <summary>Mean seconds between two fits of the monkey's. Each life has one of these.</summary>
    private static readonly float[] FitGaps = [6, 25, 40];

    /// <summary>Seconds between two looks at what is open; a shorter-lived screen may be missed.</summary>
    private const float LookGap = 0.4f;

    /// <summary>Seconds between two checks of what the game shows.</summary>
    private const float CheckGap = 1;

    /// <summary>Seconds without progress after which the bot is stuck, however busy it is.</summary>
    private const float Patience = 180;

    /// <summary>Mean seconds between two jumps of the calendar in a running game.</summary>
    private const float JumpGap = 200;

    /// <summary>The share of a run that passes before the first jump, which would end the timed offers unseen.</summary>
    private const float CalmShare = 0.2f;

    /// <summary>Mean seconds between two tours of the lobby. Each life has one of these.</summary>
    private static readonly float[] TourGaps = [25, 100, 400];

    /// <summary>The most seconds of one tour. The bot then has to find its way back to the battle.</summary>
    private const float TourLength = 90;

    private readonly Journal journal;
    private readonly Random random;
    private readonly PlaytestGame game;
    private readonly Ledger ledger;
    private readonly BadNetwork network;
    private readonly Monkey monkey;
    private readonly Tourist tourist;
    private readonly IHabit[] whims = [new Merging(), new Overspending()];
    private readonly GuideWatch guides;
    private readonly Progress progress;
    private readonly Temper temper;
    private readonly Killer killer;
    private readonly Bot bot;
    private readonly QuickEnds? ends;
    private readonly HashSet<string> screens = [];
    private readonly float fitGap,
        tourGap,
        playedBefore,
        timeLeft,
        killAt;

    private float fitAt,
        jumpAt,
        tourAt,
        lookedAt,
        checkedAt,
        timeNotedAt;

    public MonkeyLife(Arguments arguments, int number)
    {
        var (folder, hasFaults) = (arguments.Text("--data")!, arguments.Has("--faults"));
        journal = new Journal(folder);
        random = new Random(arguments.Number("--seed", 1) * 1000 + number);
        HashSet<string> errors = [];
        Log.Written += (level, message) =>
        {
            if (level == LogLevel.Error && errors.Add(message))
                journal.Write(Entry.Error, message);
        };
        game = new PlaytestGame(
            new(["--seed", $"{random.Next()}", "--data", Path.Combine(folder, "save")]),
            keepsSave: true
        );
        if (journal.Last(Entry.Time)?.Split(' ') is [_, var date])
            game.Calendar.Skip(DateTimeOffset.FromUnixTimeSeconds(long.Parse(date) + 30) - game.Calendar.GetUtcNow());
        else if (arguments.Date("--date") is { } firstDate)
            game.Calendar.Skip(firstDate - game.Calendar.GetUtcNow());
        else
            // Campaigns and seasons turn weekly, and four seeds in a row of one parity begin with different ones.
            game.Calendar.Skip(TimeSpan.FromDays(7 * (Math.Abs(arguments.Number("--seed", 1)) / 2 % 4)));
        if (Ledger.LastHoldings(journal) is null)
            MonkeyStart.Prepare(game, MonkeyStart.ChapterOf(arguments), random);
        if (MonkeyStart.IsAboutEnds(arguments))
            game.ShortenChapters();
        playedBefore = TimePlayed(journal);
        timeLeft = TimeToPlay(arguments) - playedBefore;
        // Some fall within the boot.
        killAt = hasFaults ? random.Gap(random.Next(6) == 0 ? 3 : arguments.Number("--lifespan", 240)) : float.MaxValue;
        fitGap = FitGaps[random.Next(FitGaps.Length)];
        fitAt = random.Gap(fitGap / 2);
        ledger = new Ledger(game, journal);
        network = new BadNetwork(ledger, journal, new Random(random.Next()), hasFaults);
        killer = new Killer(network, journal, random);
        progress = new Progress(ledger);
        monkey = new Monkey(game, journal, random);
        tourist = new Tourist(game, journal, random);
        guides = new GuideWatch(journal);
        tourGap = TourGaps[random.Next(TourGaps.Length)];
        tourAt = random.Gap(tourGap / 2);
        var calmLeft = CalmShare * TimeToPlay(arguments) - playedBefore;
        jumpAt =
            !hasFaults ? float.MaxValue
            : calmLeft > 0 ? calmLeft
            : random.Next(3) == 0 ? 0
            : random.Gap(JumpGap);
        bot = new Bot(game);
        temper = new Temper(bot, monkey, journal, random);
        if (MonkeyStart.IsAboutEnds(arguments))
        {
            ends = new QuickEnds(bot, random);
            // The lobby and the building would take most of the time.
            (bot.IsBare, bot.IdlesFrom, tourAt) = (true, 1, float.MaxValue);
        }
        bot.Habits.Insert(
            bot.Habits.FindIndex(habit => habit is ModeErrands),
            new BackingOut(() => progress.IsOverdue)
        );
        bot.Habits.InsertRange(bot.Habits.FindIndex(habit => habit is LobbyErrands), whims);
        bot.Noticed += OnNoticed;
    }

    public static bool IsDayInTown =>
        Bot.IsInBattle && GameDataManager.IsCampaign && LevelManager.Current is { Phase: RunPhase.Day };

    private static bool HasLobby => GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYMISSIONS);

    public static float TimeToPlay(Arguments arguments) => arguments.Number("--minutes", 5) * 60;

    public static float TimePlayed(Journal journal) => float.Parse(journal.Last(Entry.Time)?.Split(' ')[0] ?? "0");

    public void Play()
    {
        // This one falls while the game is closed.
        if (jumpAt == 0)
            Jump();
        NoteTime();
        ledger.CheckRestart();
        ledger.WatchPickups();
        game.Start();
        try
        {
            while ((Clock.RealTime < timeLeft || !progress.IsMovingOn) && !Loop.QuitRequested)
                TakeTurn();
        }
        catch (TimeoutException stuck)
        {
            var covers = string.Join(", ", Screens.Open());
            var controls = string.Join(
                ", ",
                game.Controls.Where(DrivenGame.IsUncovered).Select(node => node.Name).Distinct()
            );
            journal.Write(
                Entry.Stuck,
                $"At time scale {Clock.Scale}, with {covers} open and {controls} in reach: {stuck.Message}"
            );
        }
        NoteTime();
        journal.Write(Entry.Quit);
    }

    public void Dispose() => game.Dispose();

    private void TakeTurn()
    {
        if (Clock.RealTime > killAt && progress.IsMovingOn)
            killer.LightFuse();
        if (Clock.RealTime > fitAt && progress.IsMovingOn)
            HaveFit();
        if (Clock.RealTime > jumpAt && progress.IsMovingOn)
            Jump();
        if (Clock.RealTime > tourAt && progress.IsMovingOn && IsDayInTown && HasLobby && !temper.IsIdle)
            Tour();
        if (ends is null)
            temper.Update(progress);
        if (Clock.RealTime - lookedAt > LookGap)
            LookAround();
        bot.TakeTurn();
        ends?.Hurry();
        Observe();
        if (network.HasRefusedVersion && Scene.Find<NetworkErrorPanel>() is { upgradePanel.IsActive: true })
            CloseWindow();
        if (progress.StandsStillFor > Patience)
            throw new TimeoutException(
                $"Play stands still at {progress.State}. It sees: {string.Join(" | ", game.Texts)}"
            );
    }

    private void Jump()
    {
        monkey.JumpCalendar();
        NoteTime();
        jumpAt = Clock.RealTime + random.Gap(JumpGap);
    }

    private void Tour()
    {
        bot.Legs.Stop();
        var endsAt = Clock.RealTime + TourLength;
        while (
            Clock.RealTime < endsAt
            && IsDayInTown
            && !Loop.QuitRequested
            && (whims.Any(whim => whim.TryAct(bot)) || tourist.TryStep())
        )
        {
            progress.Excuse();
            NoteScreens();
            Observe();
            if (random.Next(60) == 0)
                HaveFit();
            if (Clock.RealTime > jumpAt)
                Jump();
            if (Clock.RealTime > killAt)
                killer.LightFuse();
        }
        tourAt = Clock.RealTime + random.Gap(tourGap);
        bot.StartAfresh();
    }

    private void LookAround()
    {
        NoteScreens();
        while (temper.IsCurious && progress.IsMovingOn && !Loop.QuitRequested && monkey.TryExplore())
        {
            NoteScreens();
            Observe();
            bot.StartAfresh();
        }
        lookedAt = Clock.RealTime;
    }

    /// <summary>A version that the server refuses is a dead end by design.</summary>
    private void CloseWindow()
    {
        NoteScreens();
        HaveFit();
        Loop.Quit();
    }

    /// <summary>Screens are up for a small share of the time, and are where most can go wrong.</summary>
    private void OnNoticed(string sight)
    {
        if (sight is "Night" or "Lesson")
            return;
        LookAround();
        if (random.Next(10) == 0 && progress.IsMovingOn)
            HaveFit();
    }

    private void HaveFit()
    {
        bot.Legs.Stop();
        network.MaybeGoOffline();
        for (var deeds = 1 + (int)random.Gap(6); deeds > 0 && !Loop.QuitRequested; deeds--)
        {
            monkey.Act();
            NoteScreens();
            Observe();
        }
        Loop.Guard(Draw, "Drawing");
        fitAt = Clock.RealTime + random.Gap(fitGap);
        bot.StartAfresh();
    }

    private static void Draw()
    {
        var list = new DrawList();
        new WorldPainter().Draw(list);
        Canvas.DrawAll(list);
    }

    private void NoteScreens()
    {
        foreach (var screen in Screens.Open().Where(screens.Add))
            journal.Write(Entry.Screen, screen);
    }

    private void Observe()
    {
        ledger.WatchBattle();
        guides.Look();
        if (Clock.RealTime - timeNotedAt > 1)
            NoteTime();
        if (LevelManager.Current is not { } level)
            return;

        // What the end of a battle pays, or a mode, is in the profile that the next scene opens with.
        if (
            Clock.RealTime - checkedAt > CheckGap
            && Bot.IsInBattle
            && GameDataManager.IsCampaign
            && network.IsIdle
            && !Changes.AreUnderWay
        )
        {
            ledger.CheckShown();
            checkedAt = Clock.RealTime;
        }
        progress.Look(level);
    }

    private void NoteTime()
    {
        timeNotedAt = Clock.RealTime;
        journal.Write(Entry.Time, $"{playedBefore + timeNotedAt} {game.Calendar.GetUtcNow().ToUnixTimeSeconds()}");
    }
}
