/*
 * Measures from c1 to c2, negative when c2 is earlier. Each unit adds its own difference to the
 * next larger one converted, which settles the borrow: 23:00 to 01:00 the next day is 1 - 23 + 24
 * = 2 hours.
 */
namespace kwb;

public partial class TimeInGame
{
    public static int GetYear(TimeInGame c1, TimeInGame c2) => c2.Year - c1.Year;

    public static int GetMonth(TimeInGame c1, TimeInGame c2) => c2.Month - c1.Month + 12 * GetYear(c1, c2);

    public static int GetDay(TimeInGame c1, TimeInGame c2) => c2.Day - c1.Day + 30 * GetMonth(c1, c2);

    public static int GetHours(TimeInGame c1, TimeInGame c2) => c2.Hours - c1.Hours + 24 * GetDay(c1, c2);

    public static long GetMinutes(TimeInGame c1, TimeInGame c2) => c2.Minutes - c1.Minutes + 60L * GetHours(c1, c2);

    public static long GetSecond(TimeInGame c1, TimeInGame c2) => c2.Second - c1.Second + 60 * GetMinutes(c1, c2);

    public bool IsSameDay(DateTime time) => (Day, Month, Year) == (time.Day, time.Month, time.Year);

    /// <summary>From the start of the held day until now.</summary>
    public float CountDays() => (float)(Clock.LocalNow - DateTime.Date).TotalDays;

    /// <summary>
    /// Counts from midnight, not from the held time: 10:00 held and 10:05 now, on the same day,
    /// give 605.
    /// </summary>
    public float CountMinutes() => (float)(Clock.LocalNow - DateTime.Date).TotalMinutes;
}
