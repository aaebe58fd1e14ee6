/*
 * Plays the game with presses at a steady human pace and gathers from each run's Hearing what was
 * refused or lost. Run pairs each place with each device and pace. A single run, or a process that
 * has a share of the work, plays here; otherwise SharedWork starts the processes and Gather merges
 * their answers. Both Play and Gather use the same report keys. A place is a chapter's number, the
 * lobby or the level purchases, and each has its own way of being played.
 */
using System.Globalization;
using System.Text.Json;

namespace Duskmere.Playtest;

/// <summary>Plays at a person's pace, and counts the presses that go unheard.</summary>
internal sealed class PersonCommand : ICommand
{
    private const string Faults = "faults",
        Errors = "failures",
        Presses = "presses",
        Refused = "refused",
        RefusedInFullView = "refused_in_full_view",
        LongestRow = "longest_row";

    private const string Lobby = "lobby",
        Levels = "levels";

    /// <summary>The controls that he visits in the lobby.</summary>
    private const int LobbySteps = 100;

    /// <summary>One run is as much work as so many samples.</summary>
    private const int SamplesToARun = 10;

    /// <summary>Seconds without a press by day after which he takes the way back.</summary>
    private const float Patience = 20;

    private static readonly string[] Devices = ["mouse", "enter", "pad", "arrows"];
    /// <summary>
    /// Kept as text because two are words; what is neither lobby nor levels is parsed as a chapter
    /// number.
    /// </summary>
    private static readonly string[] Places = ["1", "2", "4", "8", "12", Lobby, Levels];
    private static readonly string[] Paces = ["0.35", "0.55"];

    public string Usage =>
        "person [--device mouse|enter|pad|arrows[,...]] [--pace SECONDS[,...]] [--in CHAPTER|lobby|levels[,...]] [--nights N] [--share DIR]";
    public string Summary =>
        "Plays the first nights of some chapters as a person does, who presses what he has seen, and again if nothing happens; "
        + "for levels, buys one after another at an even pace. Fails where "
        + "a control that has been in view for 0.5 s does not hear him, or two presses in a row are lost. A single run lists every press; --share is how it starts its own processes.";

    public void Run(Arguments arguments, Report report)
    {
        // With the usual lists this makes 7 * 4 * 2 = 56 runs, weighed as 560 samples when the
        // work is shared out. An option replaces its usual list as a whole.
        List<(string Device, string Pace, string Place)> runs =
        [
            .. from place in Listed("--in", Places).Reverse()
            from device in Listed("--device", Devices)
            from pace in Listed("--pace", Paces)
            select (device, pace, place),
        ];
        if (runs.Count == 1 || SharedWork.Of(arguments) is not null)
            Play(SharedWork.Of(arguments)?.Untaken(runs, "run") ?? runs, arguments, report);
        else
            Gather(SharedWork.Do("person", arguments, runs.Count * SamplesToARun), report);

        string[] Listed(string option, string[] usual) => arguments.Has(option) ? arguments.Texts(option) : usual;
    }

    private static void Gather(List<JsonElement> answers, Report report)
    {
        // Faults at the same place are folded into one, whichever process, device or pace met
        // them, so a deaf control fails once and not many times.
        foreach (
            var place in answers
                .SelectMany(answer => answer.GetProperty(Faults).Deserialize<Fault[]>()!)
                .GroupBy(fault => fault.Place)
                .OrderBy(place => place.Key)
        )
            report.Fail($"{place.Aggregate((all, fault) => all.And(fault))}");
        SharedWork.Texts(answers, Errors).ForEach(report.Fail);
        foreach (string count in new[] { Presses, Refused, RefusedInFullView })
            report[count] = answers.Sum(answer => answer.GetProperty(count).GetInt32());
        // The greatest of the answers and not their sum, since each row of lost presses belongs to
        // one run.
        report[LongestRow] = answers.Max(answer => answer.GetProperty(LongestRow).GetInt32());
    }

    private static void Play(
        IEnumerable<(string Device, string Pace, string Place)> runs,
        Arguments arguments,
        Report report
    )
    {
        List<Hearing> heard = [];
        foreach (var run in runs)
        {
            // Read without regard to the machine's language, where 0.35 might otherwise need a
            // comma.
            float pace = float.Parse(run.Pace, CultureInfo.InvariantCulture);
            var hearing = new Hearing(run.Device, pace, isTold: SharedWork.Of(arguments) is null);
            heard.Add(hearing);
            if (run.Place == Levels)
                LevelUps.Buy(run.Device, pace, hearing, arguments);
            else
                Play(run.Device, pace, run.Place, hearing, arguments, report);
        }
        // The errors are copied before the faults are added to the failures below, which keeps the
        // two lists apart. A sharing process leaves its faults unreported here, since Gather
        // merges them first; a single run has no one to do that and reports them itself.
        var faults = heard.SelectMany(hearing => hearing.Faults).ToList();
        (report[Faults], report[Errors]) = (faults, report.Failures.ToList());
        if (SharedWork.Of(arguments) is null)
            faults.ForEach(fault => report.Fail($"{fault}"));
        report[Presses] = heard.Sum(hearing => hearing.Presses);
        report[Refused] = heard.Sum(hearing => hearing.Refused);
        report[RefusedInFullView] = heard.Sum(hearing => hearing.RefusedInFullView);
        // A process that found no run left has nothing to take the greatest of; DefaultIfEmpty
        // makes that 0 where Max would throw.
        report[LongestRow] = heard.Select(hearing => hearing.LongestRow).DefaultIfEmpty().Max();
    }

    private static void Play(
        string device,
        float pace,
        string place,
        Hearing hearing,
        Arguments arguments,
        Report report
    )
    {
        using var game = new PlaytestGame(arguments);
        var bot = new Bot(game) { ReadingTime = 0, IsBare = true };
        // Put directly before the first DayWork, so it comes ahead of that in the list. The bot
        // must have such a habit, as Insert refuses the -1 that FindIndex gives otherwise.
        bot.Habits.Insert(bot.Habits.FindIndex(habit => habit is DayWork), new BuildingOn());
        if (place == Lobby)
            LatePlayer.Create(game);
        else
            game.SkipToChapter(int.Parse(place, CultureInfo.InvariantCulture));
        game.Start();
        if (device == "pad")
            game.TakeUpGamepad();
        // Made before the habit below, whose condition reads this person's idle time.
        var person = Person.With(device, game, pace, hearing);
        // Lists that the arrows have scrolled lead the bot into corners.
        bot.Habits.Insert(0, new BackingOut(() => game.IsDay && person.IdleTime > Patience));
        try
        {
            // A timeout in either way of playing becomes a failure that names device, pace and
            // place, and the remaining runs still take place.
            if (place == Lobby)
                GoRound(game, bot);
            else
                PlayNights(game, bot, arguments.Number("--nights", 4));
        }
        catch (TimeoutException stuck)
        {
            report.Fail($"{device} at {pace} s in {place}: {stuck.Message}");
        }
    }

    /// <summary>
    /// Looks at the last chapter scored and waits for daylight after its nights, so the run does
    /// not stop in the middle of one. Before any chapter is scored the pattern does not match, and
    /// the bot plays on.
    /// </summary>
    private static void PlayNights(DrivenGame game, Bot bot, int nights) =>
        bot.PlayUntil(() => bot.Score.Chapters is [.., var score] && score.Nights.Count >= nights && game.IsDay);

    /// <summary>Through the doors of the lobby, and the screens behind them.</summary>
    private static void GoRound(DrivenGame game, Bot bot)
    {
        using var notes = new TemporaryFolder();
        // The fixed seed gives the tourist the same random numbers in each run, which keeps
        // devices and paces comparable.
        var tourist = new Tourist(game, new Journal(notes.Location), new Random(1));
        // Only a step that the tourist really took counts towards the 100. When it is not day in
        // town, or he finds nothing to do, the bot takes a turn instead, which moves the game on
        // until he can try again.
        for (int steps = 0; steps < LobbySteps; )
        {
            bot.Legs.Stop();
            if (MonkeyLife.IsDayInTown && tourist.TryStep())
            {
                steps++;
                bot.StartAfresh();
            }
            else
                bot.TakeTurn();
        }
    }
}
