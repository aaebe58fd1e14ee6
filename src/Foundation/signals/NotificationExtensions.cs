/*
 * Forwards to the single NotificationCenter; the object it is called on becomes the sender of a
 * post.
 */
namespace kwb;

/// <summary>How everything talks to the <see cref="NotificationCenter"/>: <c>this.PostNotification(name)</c>.</summary>
public static class NotificationExtensions
{
    extension(object obj)
    {
        public void PostNotification(string notificationName, object? e = null) =>
            NotificationCenter.instance.PostNotification(notificationName, obj, e);

        // Without a sender it hears every sender's posts; obj itself is not passed on.
        public void AddObserver(NotificationHandler handler, string notificationName, object? sender = null) =>
            NotificationCenter.instance.AddObserver(handler, notificationName, sender);

        // Needs the same sender as AddObserver was given, or the handler stays.
        public void RemoveObserver(NotificationHandler handler, string notificationName, object? sender = null) =>
            NotificationCenter.instance.RemoveObserver(handler, notificationName, sender);
    }
}
