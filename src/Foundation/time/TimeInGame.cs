using Newtonsoft.Json;

namespace kwb;

/// <summary>A calendar date and time, as local records store it. Its differences count every month as 30 days.</summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1036", Justification = "It is only ever sorted.")]
public class TimeInGame : IComparable<TimeInGame>
{
    public int Day;
    public int Month;
    public int Year;
    public int Minutes;
    public int Hours;
    public int Second;

    public TimeInGame()
        : this(DateTime.MaxValue) { }

    public TimeInGame(DateTime dateTime) => SetTime(dateTime);

    public TimeInGame(int year, int month, int day, int hours, int minutes, int second) =>
        SetTime(day, month, year, minutes, hours, second);

    public TimeInGame(ShortTimeInGame? time)
    {
        if (time is not null)
            SetTime(time.d, time.mo, time.y, time.mi, time.h, time.s);
    }

    /// <summary>Now, when the numbers make no date.</summary>
    [JsonIgnore]
    public DateTime DateTime =>
        DateTime.TryParse($"{Year:D4}-{Month:D2}-{Day:D2}T{Hours:D2}:{Minutes:D2}:{Second:D2}", out var valid)
            ? valid
            : Clock.LocalNow;

    public static int GetYear(TimeInGame c1, TimeInGame c2) => c2.Year - c1.Year;

    public static int GetMonth(TimeInGame c1, TimeInGame c2) => c2.Month - c1.Month + 12 * GetYear(c1, c2);

    public static int GetDay(TimeInGame c1, TimeInGame c2) => c2.Day - c1.Day + 30 * GetMonth(c1, c2);

    public static int GetHours(TimeInGame c1, TimeInGame c2) => c2.Hours - c1.Hours + 24 * GetDay(c1, c2);

    public static long GetMinutes(TimeInGame c1, TimeInGame c2) => c2.Minutes - c1.Minutes + 60L * GetHours(c1, c2);

    public static long GetSecond(TimeInGame c1, TimeInGame c2) => c2.Second - c1.Second + 60 * GetMinutes(c1, c2);

    public void SetTime(int day, int month, int year, int minutes, int hours, int second) =>
        (Day, Month, Year, Minutes, Hours, Second) = (day, month, year, minutes, hours, second);

    public void SetTime(DateTime time) => SetTime(time.Day, time.Month, time.Year, time.Minute, time.Hour, time.Second);

    public bool IsSameDay(DateTime time) => (Day, Month, Year) == (time.Day, time.Month, time.Year);

    /// <summary>From the start of the held day until now.</summary>
    public float CountDays() => (float)(Clock.LocalNow - DateTime.Date).TotalDays;

    public float CountMinutes() => (float)(Clock.LocalNow - DateTime.Date).TotalMinutes;

    public int CompareTo(TimeInGame? other) => other is null ? 1 : DateTime.CompareTo(other.DateTime);

    public override string ToString() => $"{Day}/{Month}/{Year}";
}
