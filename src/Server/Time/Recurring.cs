namespace Duskmere.Server;

/// <summary>
/// State that starts afresh with each day, week or season. Those of late are remembered, so that each pays once, in
/// whatever order a clock that is put back and right again brings them.
/// </summary>
public class Recurring<T>
    where T : new()
{
    private const int Remembered = 14;

    [JsonProperty]
    private long since;

    [JsonProperty]
    private T state = new();

    /// <summary>The other periods, the one left last at the end.</summary>
    [JsonProperty]
    private List<Turn> others = [];

    /// <summary>The state of the present period, which may be changed in place. The default stands for the one before.</summary>
    public T In(Period present)
    {
        if (present == default || present.Holds(since))
            return state;
        var left = new Turn(since, state);
        if (since > 0)
            others.Add(left);
        int known = others.FindIndex(turn => present.Holds(turn.Since));
        (since, state) = known < 0 ? new(present.Start, new()) : others[known];
        if (known >= 0)
            others.RemoveAt(known);
        else if (others.Count > Remembered)
            others.RemoveAt(0);
        if (since < left.Since)
            ComeBackFrom(left.State);
        return state;
    }

    /// <summary>The clock has been put back from a later period into this one.</summary>
    protected virtual void ComeBackFrom(T later) { }

    private sealed record Turn(long Since, T State);
}
