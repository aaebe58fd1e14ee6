namespace Duskmere.Playtest;

/// <summary>The player's moods, which lead to the screens that good play never shows.</summary>
internal sealed class Temper
{
    /// <summary>Mean seconds that a mood lasts.</summary>
    private const float MoodLength = 150;

    /// <summary>Seconds of one battle after which he is apt to give up.</summary>
    private const float LongBattle = 300;

    /// <summary>The moods that make him lose end as soon as play stands still for this many seconds.</summary>
    private const float Sulk = 40;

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

        /// <summary>Has him win an earlier chapter again.</summary>
        Homesick,
    }

    /// <summary>Drawn from at random. Idling is rare since it lasts.</summary>
    private static readonly Mood[] Moods =
    [
        .. Enumerable.Repeat(Mood.Steady, 3),
        .. Enumerable.Repeat(Mood.Curious, 5),
        .. Enumerable.Repeat(Mood.Reckless, 3),
        Mood.Daring,
        Mood.Homesick,
        Mood.Idle,
    ];

    private readonly Bot bot;
    private readonly Monkey monkey;
    private readonly Journal journal;
    private readonly Random random;

    private Mood mood;
    private int defeats;
    private float endsAt;

    public Temper(Bot bot, Monkey monkey, Journal journal, Random random)
    {
        (this.bot, this.monkey, this.journal, this.random) = (bot, monkey, journal, random);
        bot.Habits.Insert(bot.Habits.FindIndex(habit => habit is Fighting), new Charging(() => mood == Mood.Reckless));
        if (journal.Last(Entry.Mood) == nameof(Mood.Idle))
            Set(Mood.Idle);
    }

    public bool IsCurious => mood == Mood.Curious;
    public bool IsIdle => mood == Mood.Idle;

    public static List<PlayMode> OpenModes =>
        [.. ModeErrands.Gates.Where(door => GameDataHelper.isUnlocked(door.Gate)).Select(door => door.Mode)];

    public void Update(Progress progress)
    {
        if (IsIdle ? bot.Defeats > defeats : Clock.RealTime >= endsAt)
            Change();
        if (progress.StandsStillFor > Sulk && mood is (Mood.Idle or Mood.Reckless))
            Set(Mood.Steady);
    }

    private void Change()
    {
        // Only who loses after a long battle is offered the starter pack.
        var isWeary = Scene.Sole<GameTimer>()?.timer > LongBattle && random.Next(4) == 0;
        Set(isWeary ? Mood.Idle : Moods[random.Next(Moods.Length)]);
        endsAt = Clock.RealTime + random.Gap(MoodLength);
        monkey.ForgetWhatWasTried();
        if (mood == Mood.Daring && MonkeyLife.IsDayInTown && bot.Modes.IsDone && OpenModes is [_, ..] modes)
            bot.Modes.Ask(modes[random.Next(modes.Count)]);
        if (mood == Mood.Homesick)
            bot.GoingBack.Ask();
    }

    private void Set(Mood next)
    {
        (mood, defeats) = (next, bot.Defeats);
        bot.IdlesFrom = IsIdle ? 2 : int.MaxValue;
        // With a purse that money has filled, the errands would never let him out to lose.
        bot.IsBare = mood is Mood.Idle or Mood.Reckless;
        journal.Write(Entry.Mood, $"{mood}");
    }
}
