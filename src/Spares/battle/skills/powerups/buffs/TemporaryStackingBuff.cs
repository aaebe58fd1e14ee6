namespace kwb;

/// <summary>A buff for a while; every activation counts and ends by itself.</summary>
public sealed class TemporaryStackingBuff : BuffPlayerStats
{
    /// <summary>Seconds.</summary>
    public int duration;

    public void Activate()
    {
        ApplyBuff();
        Alarm.After(duration, RemoveBuff);
    }
}
