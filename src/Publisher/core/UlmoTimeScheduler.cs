namespace UlmoSDK.Core;

/// <summary>The SDK's repeating actions. A schedule lasts for the run.</summary>
public sealed class UlmoTimeScheduler : MonoSingleton<UlmoTimeScheduler>
{
    public void RegisterRealtimeSchedule(Action? action, float interval, bool initDelay) =>
        Run(Repeat(action, Wait.RealSeconds(interval), initDelay));

    /// <summary>Stands still while the game is paused.</summary>
    public void RegisterTimeSchedule(Action? action, float interval, bool initDelay) =>
        Run(Repeat(action, Wait.Seconds(interval), initDelay));

    private static IEnumerator<Wait> Repeat(Action? action, Wait interval, bool initDelay)
    {
        if (initDelay)
            yield return interval;
        while (true)
        {
            action?.Invoke();
            yield return interval;
        }
    }
}
