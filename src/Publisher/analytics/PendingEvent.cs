namespace UlmoSDK.Analytics;

/// <summary>Events that could not be delivered, oldest first. They ride along with the next upload.</summary>
public sealed class PendingEvent
{
    public const int Limit = 5;

    private readonly List<string> _pending = [];

    public bool IsPending => _pending.Count > 0;

    /// <summary>A text stands in the queue once, however often it is tried; beyond the limit the oldest is lost.</summary>
    public void PutPending(string text)
    {
        _pending.Remove(text);
        if (_pending.Count >= Limit)
            _pending.RemoveAt(0);
        _pending.Add(text);
    }

    public string[] ToArray() => [.. _pending];

    public void Remove(string[] delivered) => _pending.RemoveAll(delivered.Contains);

    // Nothing in the game calls what follows.

    public void Clear() => _pending.Clear();
}
