namespace kwb;

/// <summary>Shows the time left until a moment. It reads the calendar, so hiding, a pause or a sleep cannot put it out.</summary>
public sealed class Countdown : Component
{
    private const long Minute = TimeSpan.SecondsPerMinute,
        Hour = TimeSpan.SecondsPerHour,
        Day = TimeSpan.SecondsPerDay;

    public Label label = null!;

    /// <summary>The key of a text that takes the time as {0}.</summary>
    public string? sentence;

    /// <summary>Raised once for each end that is set, in the first frame on or after it in which the countdown is shown.</summary>
    public readonly Signal Ended = new();

    private bool isCounting;
    private long? shownSeconds;

    /// <summary>Unix seconds.</summary>
    public long EndsAt { get; private set; }

    /// <summary>Below zero once the end has passed.</summary>
    public long SecondsLeft => EndsAt - Clock.UnixSeconds;

    /// <summary>The two largest units, as "02d 05h", "05h 07m" or "07m 09s". A time that has passed reads as zero.</summary>
    public static string Text(long seconds)
    {
        var left = Math.Max(seconds, 0);
        var (hours, minutes) = (left / Hour, left % Hour / Minute);
        return left >= Day ? LOCHelper.Format("UI_TIME_DAYS", left / Day, hours % 24)
            : left >= Hour ? LOCHelper.Format("UI_TIME_HOURS", hours, minutes)
            : LOCHelper.Format("UI_TIME_MINUTES", minutes, left % Minute);
    }

    /// <summary>Setting the same end again does not raise <see cref="Ended"/> again, so a listener may fetch and refill.</summary>
    public void Until(long unixSeconds)
    {
        isCounting |= unixSeconds != EndsAt;
        EndsAt = unixSeconds;
        Draw();
    }

    public void For(long seconds) => Until(Clock.UnixSeconds + seconds);

    public void UntilMidnightUtc() => Until(Period.Day(Clock.UnixSeconds).End);

    /// <summary>Forgets the end and shows nothing.</summary>
    public void Stop() => (isCounting, EndsAt, shownSeconds, label.Text) = (false, 0, null, "");

    // The language may have changed meanwhile.
    protected override void OnEnable() => shownSeconds = null;

    protected override void OnFrame()
    {
        if (!isCounting)
            return;
        Draw();
        if (SecondsLeft > 0)
            return;
        isCounting = false;
        Ended.Invoke();
    }

    private void Draw()
    {
        var left = Math.Max(SecondsLeft, 0);
        if (left == shownSeconds)
            return;
        shownSeconds = left;
        label.Text = sentence is null ? Text(left) : LOCHelper.Format(sentence, Text(left));
    }
}
