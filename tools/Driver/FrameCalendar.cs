namespace Duskmere.Testing;

/// <summary>Dates that move on with the engine's frames instead of the wall clock.</summary>
public sealed class FrameCalendar(DateTimeOffset start) : TimeProvider
{
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(Clock.RealTime);

    /// <summary>Lets time pass without playing it.</summary>
    public void Skip(TimeSpan span) => start += span;
}
