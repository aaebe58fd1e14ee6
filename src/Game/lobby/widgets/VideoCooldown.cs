namespace kwb.UI;

/// <summary>The wait between two rewarded videos for the same thing. Whoever offers them stores its end.</summary>
public static class VideoCooldown
{
    private const int Seconds = 300;

    /// <summary>Of a wait that begins now: the low 32 bits of its Unix seconds, which are all that a preference holds.</summary>
    public static int NextEnd => unchecked((int)(Clock.UnixSeconds + Seconds));

    /// <summary>None is left of a wait that is longer than it can be: the clock has been put back.</summary>
    public static long LeftUntil(int end) =>
        unchecked(end - (int)Clock.UnixSeconds) is > 0 and <= Seconds and var left ? left : 0;
}
