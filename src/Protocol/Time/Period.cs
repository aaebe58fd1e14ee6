namespace kwb.Data;

/// <summary>A stretch of the UTC calendar, in Unix seconds. It holds its start but not its end.</summary>
/// <param name="Number">Which of its kind it is: the next day, week, month or round has the next number.</param>
public readonly record struct Period(long Number, long Start, long End)
{
    public const long DaySeconds = TimeSpan.SecondsPerDay;
    public const long WeekSeconds = 7 * DaySeconds;

    /// <summary>5 January 1970.</summary>
    public const long FirstMonday = 4 * DaySeconds;

    public static Period Day(long now) => Round(now, DaySeconds, origin: 0);

    /// <summary>From Monday to Monday.</summary>
    public static Period Week(long now) => Round(now, WeekSeconds);

    public static Period Month(long now)
    {
        var date = DateTimeOffset.FromUnixTimeSeconds(now);
        var first = new DateTimeOffset(date.Year, date.Month, 1, 0, 0, 0, TimeSpan.Zero);
        return new(date.Year * 12 + date.Month - 1, first.ToUnixTimeSeconds(), first.AddMonths(1).ToUnixTimeSeconds());
    }

    /// <summary>The present one of an endless run of equal periods, such as an event's seasons.</summary>
    public static Period Round(long now, long seconds, long origin = FirstMonday)
    {
        long number = (long)Math.Floor((double)(now - origin) / seconds);
        long start = origin + number * seconds;
        return new(number, start, start + seconds);
    }

    /// <summary>A period that comes once, such as an offer's.</summary>
    public static Period Window(long start, long seconds) => new(0, start, start + seconds);

    /// <summary>Which of some that take turns for ever has the period of a number, which is negative before the first.</summary>
    public static T TurnOf<T>(long number, List<T> turns) =>
        turns[(int)((number % turns.Count + turns.Count) % turns.Count)];

    public bool Holds(long time) => time >= Start && time < End;

    /// <summary>Until it turns; 0 once it has.</summary>
    public int SecondsLeft(long now) => (int)Math.Clamp(End - now, 0, int.MaxValue);
}
