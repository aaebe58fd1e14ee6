namespace kwb;

/// <summary>Delayed calls that, being routines of their host, die when it is hidden.</summary>
public static partial class Extensions
{
    /// <summary>In game time, and never inside this call.</summary>
    public static Routine StartDelayMethod(this Component host, float time, Action? callback) =>
        host.Run(Delay(time, callback));

    /// <summary>In real time; with no time to wait, inside this call.</summary>
    public static Routine StartDelayMethodRealTime(this Component host, float time, Action? callback) =>
        host.Run(DelayReal(time, callback));

    public static IEnumerator<Wait> Delay(float time, Action? callback)
    {
        yield return Wait.Seconds(time);
        Call(callback);
    }

    public static IEnumerator<Wait> DelayReal(float time, Action? callback)
    {
        if (time > 0f)
            yield return Wait.RealSeconds(time);
        Call(callback);
    }

    private static void Call(Action? callback)
    {
        if (callback is null)
            Log.Info("Call back is destroyed");
        callback?.Invoke();
    }
}
