/*
 * Keeps a list of callbacks for each event id and calls them in the order they were registered.
 * PostEvent first clears out callbacks whose owner is destroyed, then runs the rest. An id stays
 * in the table only while it has callbacks, apart from RegisterListener's brief moment between
 * adding the list and filling it.
 */
namespace kwb;

/// <summary>The enum-keyed event bus of the local resource holders; a callback takes (sender, parameter).</summary>
public sealed class EventDispatcher : SingletonMonoDontDestroy<EventDispatcher>
{
    private readonly Dictionary<EventID, List<Action<Component?, object?>>> listeners = [];

    [Template("Managers/EventDispatcher")]
    private static Node Build() => new Node().With(new EventDispatcher());

    public int ListenerCount(EventID eventID) => listeners.GetValueOrDefault(eventID)?.Count ?? 0;

    public void RegisterListener(EventID eventID, Action<Component?, object?> callback)
    {
        // Makes a list only for a new id. A callback registered twice is called twice, and
        // RemoveListener takes away one of the two.
        listeners.TryAdd(eventID, []);
        listeners[eventID].Add(callback);
    }

    public void RemoveListener(EventID eventID, Action<Component?, object?> callback)
    {
        if (listeners.TryGetValue(eventID, out var callbacks) && callbacks.Remove(callback) && callbacks.Count == 0)
            listeners.Remove(eventID);
    }

    public void RemoveEventByID(EventID eventID) => listeners.Remove(eventID);

    /// <summary>Drops the callbacks of destroyed components, and the ids left without any.</summary>
    public void RemoveRedundancies()
    {
        foreach (var (eventID, callbacks) in listeners)
        {
            // A callback without an owner stays until it is removed by hand or fails.
            callbacks.RemoveAll(callback => Lifetime.OwnerOf(callback) is { IsDestroyed: true });
            if (callbacks.Count == 0)
                listeners.Remove(eventID);
        }
    }

    public void ClearAllListener() => listeners.Clear();

    /// <summary>A callback that fails is logged and removed.</summary>
    public void PostEvent(EventID eventID, Component? sender, object? param = null)
    {
        RemoveRedundancies();
        // Runs over a copy, so callbacks may register or remove others meanwhile; one removed
        // during the post is still called this time.
        foreach (var callback in listeners.GetValueOrDefault(eventID)?.ToArray() ?? [])
        {
            try
            {
                callback(sender, param);
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Listener of {eventID}");
                RemoveListener(eventID, callback);
            }
        }
    }
}
