/*
 * Stores six plain numbers exactly as given, without checking them. They become a real date only
 * when DateTime is read, and CompareTo sorts by that, so numbers that make no date sort as the
 * present moment.
 */
using Newtonsoft.Json;

namespace kwb;

/// <summary>A calendar date and time, as local records store it. Its differences count every month as 30 days.</summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1036", Justification = "It is only ever sorted.")]
public partial class TimeInGame : IComparable<TimeInGame>
{
    public int Day;
    public int Month;
    public int Year;
    public int Minutes;
    public int Hours;
    public int Second;

    /// <summary>
    /// An empty one holds the last second of the year 9999, and so sorts after earlier dates.
    /// </summary>
    public TimeInGame()
        : this(DateTime.MaxValue) { }

    public TimeInGame(DateTime dateTime) => SetTime(dateTime);

    public TimeInGame(int year, int month, int day, int hours, int minutes, int second) =>
        SetTime(day, month, year, minutes, hours, second);

    public TimeInGame(ShortTimeInGame? time)
    {
        // Null leaves all six at 0, which is no date, so DateTime then gives the present.
        if (time is not null)
            SetTime(time.d, time.mo, time.y, time.mi, time.h, time.s);
    }

    /// <summary>Now, when the numbers make no date.</summary>
    [JsonIgnore]
    public DateTime DateTime =>
        DateTime.TryParse($"{Year:D4}-{Month:D2}-{Day:D2}T{Hours:D2}:{Minutes:D2}:{Second:D2}", out var valid)
            ? valid
            : Clock.LocalNow;

    /// <summary>
    /// Minutes come before hours here, unlike in the constructor; all are ints, so the compiler
    /// won't notice a swap.
    /// </summary>
    public void SetTime(int day, int month, int year, int minutes, int hours, int second) =>
        (Day, Month, Year, Minutes, Hours, Second) = (day, month, year, minutes, hours, second);

    public void SetTime(DateTime time) => SetTime(time.Day, time.Month, time.Year, time.Minute, time.Hour, time.Second);

    public int CompareTo(TimeInGame? other) => other is null ? 1 : DateTime.CompareTo(other.DateTime);

    public override string ToString() => $"{Day}/{Month}/{Year}";
}
