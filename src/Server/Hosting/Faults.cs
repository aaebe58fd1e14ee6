namespace Duskmere.Server;

/// <summary>The failures that the host has asked for.</summary>
internal sealed class Faults
{
    private readonly Dictionary<Fault, int> remaining = [];

    public void Add(Fault fault, int times)
    {
        lock (remaining)
            remaining[fault] = times;
    }

    public void Clear()
    {
        lock (remaining)
            remaining.Clear();
    }

    /// <summary>Uses up one failure meant for this path, if there is any.</summary>
    public Fault? Take(string path)
    {
        lock (remaining)
        {
            var fault = remaining.FirstOrDefault(entry => entry.Value > 0 && path.Contains(entry.Key.Path)).Key;
            if (fault != null)
                remaining[fault]--;
            return fault;
        }
    }
}

internal sealed record Fault(string Path, int ErrorCode, bool AfterCommit)
{
    public Refusal Refusal =>
        ErrorCode == StatusCodes.Status409Conflict
            ? Refusal.NotNow("The request is refused.")
            : new(StatusCodes.Status503ServiceUnavailable, "The server is unavailable.", ErrorCode);
}
