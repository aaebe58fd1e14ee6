namespace kwb;

/// <summary>A bonus for a while that does not stack: triggering it again starts the time anew.</summary>
public abstract class RefreshingBoost : HeroEffect
{
    /// <summary>Seconds.</summary>
    public float duration;

    private Alarm? expiry;

    /// <param name="sign">1 gives the bonus, -1 takes it back.</param>
    protected abstract void Add(int sign);

    protected void Trigger()
    {
        if (expiry is { IsPending: true })
            expiry.Cancel();
        else
            Add(1);
        expiry = Alarm.After(duration, () => Add(-1));
    }
}
