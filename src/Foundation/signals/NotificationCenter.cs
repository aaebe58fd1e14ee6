namespace kwb;

/// <summary>
/// The string-keyed event bus; a handler takes (sender, argument). A post runs the sender's own observers, then those of
/// any sender, each in the order they came. Changes made during a post count from the next one, and an observer that throws
/// stops neither the others nor the poster.
/// </summary>
public sealed class NotificationCenter
{
    public static readonly NotificationCenter instance = new();

    // Handler arrays are replaced, never changed, so posts can nest freely and allocate nothing.
    private readonly Dictionary<string, Dictionary<object, Observer[]>> _table = [];

    private NotificationCenter() => Scene.Loaded.Add(Clean);

    public void AddObserver(NotificationHandler? handler, string notificationName, object? sender = null)
    {
        if (handler is null)
            Log.Error("Can't add a null event handler for notification, " + notificationName);
        else if (string.IsNullOrEmpty(notificationName))
            Log.Error("Can't observe an unnamed notification");
        else
            Add(handler, notificationName, sender ?? this);
    }

    public void RemoveObserver(NotificationHandler? handler, string notificationName, object? sender = null)
    {
        sender ??= this;
        if (handler is null)
            Log.Error("Can't remove a null event handler for notification, " + notificationName);
        else if (string.IsNullOrEmpty(notificationName))
            Log.Error("A notification name is required to stop observation");
        else if (_table.TryGetValue(notificationName, out var bySender) && bySender.TryGetValue(sender, out var all))
            bySender[sender] = Array.FindAll(all, observer => observer.Handler != handler);
    }

    public void PostNotification(string notificationName, object? sender = null, object? e = null)
    {
        if (string.IsNullOrEmpty(notificationName))
        {
            Log.Error("A notification name is required");
            return;
        }
        if (!_table.TryGetValue(notificationName, out var bySender))
            return;
        if (sender is not null && bySender.TryGetValue(sender, out var own))
            Call(own, sender, e);
        if (bySender.TryGetValue(this, out var general))
            Call(general, sender, e);
    }

    /// <summary>Drops destroyed observers and empty entries, so that no old scene is held in memory.</summary>
    public void Clean()
    {
        foreach (var (name, bySender) in _table)
        {
            foreach (var (sender, observers) in bySender.ToArray())
            {
                var live = bySender[sender] = Array.FindAll(observers, observer => observer.IsLive);
                if (live.Length == 0 || sender is IDestroyable { IsDestroyed: true })
                    bySender.Remove(sender);
            }
            if (bySender.Count == 0)
                _table.Remove(name);
        }
    }

    private void Add(NotificationHandler handler, string name, object sender)
    {
        if (!_table.TryGetValue(name, out var bySender))
            _table[name] = bySender = new(ReferenceEqualityComparer.Instance);
        var observers = bySender.GetValueOrDefault(sender, []);
        if (!Array.Exists(observers, observer => observer.Handler == handler))
            bySender[sender] = [.. observers, new Observer(handler, Lifetime.OwnerOf(handler))];
    }

    private static void Call(Observer[] observers, object? sender, object? e)
    {
        foreach (var observer in observers)
        {
            if (!observer.IsLive)
                continue;
            try
            {
                observer.Handler(sender, e);
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Observer {observer.Owner}");
            }
        }
    }

    private readonly record struct Observer(NotificationHandler Handler, IDestroyable? Owner)
    {
        public bool IsLive => Owner is not { IsDestroyed: true };
    }
}
