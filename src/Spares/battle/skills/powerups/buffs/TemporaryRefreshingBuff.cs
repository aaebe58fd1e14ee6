namespace kwb;

/// <summary>A buff for a while; activating it again starts the time anew.</summary>
public sealed class TemporaryRefreshingBuff : BuffPlayerStats
{
    /// <summary>Seconds.</summary>
    public int duration;

    private Alarm? expiry;

    public void Activate()
    {
        if (expiry is { IsPending: true })
            expiry.Cancel();
        else
            ApplyBuff();
        expiry = Alarm.After(duration, RemoveBuff);
    }
}
