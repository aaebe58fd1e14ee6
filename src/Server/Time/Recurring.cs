namespace Duskmere.Server;

/// <summary>
/// State that starts afresh with each day, week or season. When the clock is put back, the state passes to the period
/// that the clock then shows: what was used stays used, and the next turn comes as usual.
/// </summary>
public class Recurring<T> : IStoredTime
    where T : new()
{
    [JsonProperty]
    private long since;

    [JsonProperty]
    private T state = new();

    /// <summary>The state of the present period, which may be changed in place.</summary>
    public T In(Period present)
    {
        if (since < present.Start)
            (since, state) = (present.Start, new());
        return state;
    }

    void IStoredTime.PullBack(long by, long now) => since = Math.Min(since, now);
}
