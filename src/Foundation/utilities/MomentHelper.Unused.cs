namespace kwb.Utilities;

public static partial class MomentHelper
{
    /// <summary>In whole seconds.</summary>
    public static int Current() => (int)Clock.UnixSeconds;

    /// <summary>Today's local date at midnight, read as if it were UTC.</summary>
    public static int StartOfDay() => (int)(Clock.LocalNow.Date - DateTime.UnixEpoch).TotalSeconds;

    public static int EndOfDay() => StartOfDay() + (int)TimeSpan.SecondsPerDay - 1;

    public static long SecondsElapsed(long t1) => SecondsElapsed(Current(), t1);

    public static long SecondsElapsed(long t1, long t2) => Math.Abs(t1 - t2);
}
