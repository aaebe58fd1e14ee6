namespace kwb.Utilities;

/// <summary>Moments as Unix time.</summary>
public static partial class MomentHelper
{
    public static long CurrentMilliseconds() => Clock.UnixMilliseconds;
}
