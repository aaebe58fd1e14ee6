using System.Diagnostics;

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

    /// <summary>Seconds after the last progress in which the monkey may act and the kill may fall.</summary>
    private const float Grace = 10;

    /// <summary>Seconds without progress after which the bot is stuck, however busy it is.</summary>
    private const float Patience = 180;

    /// <summary>Mean seconds that a mood lasts.</summary>
    private const float MoodLength = 150;

    /// <summary>Seconds of one battle after which he is apt to give up.</summary>
    private const float LongBattle = 300;

    /// <summary>The moods that make him lose end as soon as play stands still for this many seconds.</summary>
    private const float Sulk = 40;

    /// <summary>Mean seconds between two jumps of the calendar in a running game.</summary>
    private const float JumpGap = 200;

    /// <summary>The share of a run that passes before the first jump, which would end the timed offers unseen.</summary>
    private const float CalmShare = 0.2f;

    /// <summary>Mean seconds between two tours of the lobby. Each life has one of these.</summary>
    private static readonly float[] TourGaps = [25, 100, 400];

    /// <summary>The most seconds of one tour. The bot then has to find its way back to the battle.</summary>
    private const float TourLength = 90;

    private enum Mood
    {
        Steady,

        /// <summary>Tries every control that comes in reach, for the screens behind the screens.</summary>
        Curious,

        /// <summary>Leaves the town to its fate, for the screens that only a loser sees. Lasts to the defeat, through restarts.</summary>
        Idle,

        /// <summary>Walks into the enemy, for the hero's fall and his revives.</summary>
        Reckless,

        /// <summary>Has the bot play one of the challenge modes.</summary>
        Daring,
    }

    /// <summary>Drawn from at random. Idling is rare since it lasts.</summary>
    private static readonly Mood[] Moods =
    [
        .. Enumerable.Repeat(Mood.Steady, 3),
        .. Enumerable.Repeat(Mood.Curious, 5),
        .. Enumerable.Repeat(Mood.Reckless, 3),
        Mood.Daring,
        Mood.Idle,
    ];

    private readonly Journal journal;
    private readonly Random random;
    private readonly PlaytestGame game;
    private readonly Ledger ledger;
    private readonly BadNetwork network;
    private readonly Monkey monkey;
    private readonly Tourist tourist;
    private readonly IHabit[] whims = [new Merging(), new Overspending()];
    private readonly GuideWatch guides;
    private readonly Bot bot;
    private readonly HashSet<string> screens = [];
    private readonly float fitGap,
        tourGap,
        playedBefore,
        timeLeft,
        killAt;

    private Mood mood;
    private int defeats;
    private object? progress;
    private float progressAt,
        fitAt,
        jumpAt,
        tourAt,
        moodEndsAt,
        lookedAt,
        checkedAt,
        timeNotedAt;
    private bool isDoomed;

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
        game = new PlaytestGame(new(["--seed", $"{random.Next()}", "--data", Path.Combine(folder, "save")]));
        if (journal.Last(Entry.Time)?.Split(' ') is [_, var date])
            game.Calendar.Skip(DateTimeOffset.FromUnixTimeSeconds(long.Parse(date) + 30) - game.Calendar.GetUtcNow());
        else if (arguments.Date("--date") is { } firstDate)
            game.Calendar.Skip(firstDate - game.Calendar.GetUtcNow());
        else
            // Campaigns and seasons turn weekly, and four seeds in a row of one parity begin with different ones.
            game.Calendar.Skip(TimeSpan.FromDays(7 * (Math.Abs(arguments.Number("--seed", 1)) / 2 % 4)));
        if (Ledger.LastHoldings(journal) is null)
            StartAt(FirstChapter(arguments));
        playedBefore = TimePlayed(journal);
        timeLeft = TimeToPlay(arguments) - playedBefore;
        // Some fall within the boot.
        killAt = hasFaults ? Gap(random.Next(6) == 0 ? 3 : arguments.Number("--lifespan", 240)) : float.MaxValue;
        fitGap = FitGaps[random.Next(FitGaps.Length)];
        fitAt = Gap(fitGap / 2);
        ledger = new Ledger(game, journal);
        network = new BadNetwork(ledger, journal, new Random(random.Next()), hasFaults);
        monkey = new Monkey(game, journal, random);
        tourist = new Tourist(game, journal, random);
        guides = new GuideWatch(journal);
        tourGap = TourGaps[random.Next(TourGaps.Length)];
        tourAt = Gap(tourGap / 2);
        var calmLeft = CalmShare * TimeToPlay(arguments) - playedBefore;
        jumpAt =
            !hasFaults ? float.MaxValue
            : calmLeft > 0 ? calmLeft
            : random.Next(3) == 0 ? 0
            : Gap(JumpGap);
        bot = new Bot(game);
        bot.Habits.Insert(bot.Habits.FindIndex(habit => habit is Fighting), new Charging(() => mood == Mood.Reckless));
        bot.Habits.Insert(
            bot.Habits.FindIndex(habit => habit is ModeErrands),
            new BackingOut(() => Clock.RealTime - progressAt > 2 * Grace)
        );
        bot.Habits.InsertRange(bot.Habits.FindIndex(habit => habit is LobbyErrands), whims);
        bot.Noticed += OnNoticed;
        if (journal.Last(Entry.Mood) == nameof(Mood.Idle))
            SetMood(Mood.Idle);
    }

    /// <summary>From this chapter on, every feature is open.</summary>
    private static int FirstLate => DrivenGame.PackagedTables.FeatureChapters.Values.Max();

    private static bool IsDayInTown =>
        Bot.IsInBattle && GameDataManager.IsCampaign && LevelManager.Current is { nightMode: false, hasDayBegun: true };

    private static bool HasLobby => GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYMISSIONS);

    private static List<PlayMode> OpenModes =>
        [.. ModeErrands.Gates.Where(door => GameDataHelper.isUnlocked(door.Gate)).Select(door => door.Mode)];

    private bool IsMovingOn => Clock.RealTime - progressAt < Grace;

    /// <summary>
    /// Even seeds start late, with every feature open. Of the odd ones every other is a fresh install, and the rest stride
    /// through the chapters between, since the campaign is longer than a run.
    /// </summary>
    public static int FirstChapter(Arguments arguments)
    {
        var seed = Math.Abs(arguments.Number("--seed", 1));
        var chapter = (seed % 4) switch
        {
            1 => 1,
            3 => 3 + seed / 4 * 3 % (FirstLate - 3),
            _ => FirstLate + seed / 2 % (DrivenGame.PackagedTables.Stages.Count + 1 - FirstLate),
        };
        return arguments.Number("--from", chapter);
    }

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
            while ((Clock.RealTime < timeLeft || !IsMovingOn) && !Loop.QuitRequested)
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

    private void StartAt(int chapter)
    {
        game.SkipToChapter(chapter);
        var luck = new Random(random.Next());
        game.Server.EditNewPlayers(player =>
        {
            // What opens with this chapter has yet to be announced, and its gifts given.
            foreach (var (feature, opensIn) in game.Server.Tables.FeatureChapters)
                if (opensIn == chapter)
                    player.Features.Remove(feature);
            if (chapter < FirstLate)
                return;
            Hoard.Give(player, game.Server.Tables, luck);
            // A day or two into the week's campaigns: the later ones are for who plays on several days of it.
            var week = Period.Week(game.Calendar.GetUtcNow().ToUnixTimeSeconds());
            player.CampaignWeek.In(week).FirstDay = player.DaysPlayed - 1 - (int)(week.Number % 2);
        });
    }

    private float Gap(float mean) => -mean * MathF.Log(1 - random.NextSingle());

    private void TakeTurn()
    {
        if (Clock.RealTime > killAt && IsMovingOn && !isDoomed)
            Doom();
        if (Clock.RealTime > fitAt && IsMovingOn)
            HaveFit();
        if (Clock.RealTime > jumpAt && IsMovingOn)
            Jump();
        if (Clock.RealTime > tourAt && IsMovingOn && IsDayInTown && HasLobby && mood != Mood.Idle)
            Tour();
        if (mood == Mood.Idle ? bot.Defeats > defeats : Clock.RealTime >= moodEndsAt)
            ChangeMood();
        if (Clock.RealTime - progressAt > Sulk && mood is (Mood.Idle or Mood.Reckless))
            SetMood(Mood.Steady);
        if (Clock.RealTime - lookedAt > LookGap)
            LookAround();
        bot.TakeTurn();
        Observe();
        if (network.HasRefusedVersion && Scene.Find<NetworkErrorPanel>() is { upgradePanel.IsActive: true })
            CloseWindow();
        if (Clock.RealTime - progressAt > Patience)
            throw new TimeoutException($"Play stands still at {progress}. It sees: {string.Join(" | ", game.Texts)}");
    }

    private void ChangeMood()
    {
        // Only who loses after a long battle is offered the starter pack.
        var isWeary = Scene.Sole<GameTimer>()?.timer > LongBattle && random.Next(4) == 0;
        SetMood(isWeary ? Mood.Idle : Moods[random.Next(Moods.Length)]);
        moodEndsAt = Clock.RealTime + Gap(MoodLength);
        monkey.ForgetWhatWasTried();
        if (mood == Mood.Daring && IsDayInTown && bot.Modes.IsDone && OpenModes is [_, ..] modes)
            bot.Modes.Ask(modes[random.Next(modes.Count)]);
    }

    private void Jump()
    {
        monkey.JumpCalendar();
        NoteTime();
        jumpAt = Clock.RealTime + Gap(JumpGap);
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
            // The time of a tour is not the bot's, and so is not held against it.
            progressAt = Clock.RealTime - Grace;
            NoteScreens();
            Observe();
            if (random.Next(60) == 0)
                HaveFit();
            if (Clock.RealTime > jumpAt)
                Jump();
            if (Clock.RealTime > killAt && !isDoomed)
                Doom();
        }
        tourAt = Clock.RealTime + Gap(tourGap);
        bot.StartAfresh();
    }

    private void SetMood(Mood next)
    {
        (mood, defeats) = (next, bot.Defeats);
        bot.IdlesFrom = mood == Mood.Idle ? 2 : int.MaxValue;
        // With a purse that money has filled, the errands would never let him out to lose.
        bot.IsBare = mood is Mood.Idle or Mood.Reckless;
        journal.Write(Entry.Mood, $"{mood}");
    }

    private void LookAround()
    {
        NoteScreens();
        while (mood == Mood.Curious && IsMovingOn && !Loop.QuitRequested && monkey.TryExplore())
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
        if (random.Next(10) == 0 && IsMovingOn)
            HaveFit();
    }

    private void HaveFit()
    {
        bot.Legs.Stop();
        network.MaybeGoOffline();
        for (var deeds = 1 + (int)Gap(6); deeds > 0 && !Loop.QuitRequested; deeds--)
        {
            monkey.Act();
            NoteScreens();
            Observe();
        }
        Loop.Guard(Draw, "Drawing");
        fitAt = Clock.RealTime + Gap(fitGap);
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
        object now = new
        {
            level.currentStageID,
            level.currentWave,
            level.nightMode,
            MapInitializer.instance.EnemyKilled,
            Built = level.listBuilding.Sum(building => building.current_buildding_level),
            Lesson = PlayerDataPrefabs.NumberTutBattle,
            GameDataManager.LoginData.gold,
            GameDataManager.LoginData.gem,
            ledger.Version,
            Scene.Sole<MeteorFallController>()?.currentDamage,
        };
        if (!now.Equals(progress))
            (progress, progressAt) = (now, Clock.RealTime);
    }

    private void NoteTime()
    {
        timeNotedAt = Clock.RealTime;
        journal.Write(Entry.Time, $"{playedBefore + timeNotedAt} {game.Calendar.GetUtcNow().ToUnixTimeSeconds()}");
    }

    /// <summary>The kill comes from another thread, wherever the game is: soon, or round about the next change on the server.</summary>
    private void Doom()
    {
        isDoomed = true;
        var fuse = TimeSpan.FromMilliseconds(random.Next(3) * random.NextDouble() * 10);
        if (random.Next(2) == 0)
            Task.Delay(fuse).ContinueWith(_ => Kill());
        else
            network.Served += call =>
            {
                if (call.Method == HttpMethod.Get || !call.Url.Contains("/api/"))
                    return;
                if (fuse == TimeSpan.Zero)
                    Kill();
                Task.Delay(fuse).ContinueWith(_ => Kill());
            };
    }

    private void Kill()
    {
        // Held for good, so that no second fuse is counted.
        Monitor.Enter(this);
        journal.Write(Entry.Kill);
        Process.GetCurrentProcess().Kill();
        Thread.Sleep(Timeout.Infinite);
    }
}
