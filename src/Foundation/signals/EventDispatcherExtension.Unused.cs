/*
 * Forwards to the shared EventDispatcher, creating it through Instance if need be.
 */
namespace kwb;

/// <summary>Reaches the <see cref="EventDispatcher"/> with the calling component as sender.</summary>
public static class EventDispatcherExtension
{
    extension(Component component)
    {
        // The component isn't recorded as the owner: RemoveRedundancies goes by the owner of the
        // callback itself.
        public void RegisterListener(EventID eventID, Action<Component?, object?> callback) =>
            EventDispatcher.Instance.RegisterListener(eventID, callback);

        public void PostEvent(EventID eventID, object? param = null) =>
            EventDispatcher.Instance.PostEvent(eventID, component, param);

        public void RemoveEvent(EventID eventID, Action<Component?, object?> callback) =>
            EventDispatcher.Instance.RemoveListener(eventID, callback);
    }
}
