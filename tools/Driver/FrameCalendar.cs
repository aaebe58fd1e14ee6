namespace Duskmere.Testing;

/// <summary>Dates that move on with the engine's frames instead of the wall clock, in a time zone of UTC.</summary>
public sealed class FrameCalendar(DateTimeOffset start) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(Clock.RealTime);

    /// <summary>Lets time pass without playing it.</summary>
    public void Skip(TimeSpan span) => start += span;
}
