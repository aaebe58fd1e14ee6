namespace kwb;

/// <summary>A buff for a while; activating it again starts the time anew.</summary>
public sealed class TemporaryRefreshingBuff : BuffPlayerStats
{
    /// <summary>Seconds.</summary>
    public int duration;

    private Routine? buffRoutine;

    public void Activate()
    {
        if (buffRoutine is { IsRunning: true })
            buffRoutine.Stop();
        else
            ApplyBuff();
        buffRoutine = this.StartDelayMethod(duration, RemoveBuff);
    }
}
