namespace kwb;

/// <summary>Schedules reminders on the game's one channel of the <see cref="NotificationTray"/>.</summary>
public sealed class AndroidNotifications : Component
{
    public const string ANDROID_CHANNEL_ID = "dm_channel";
    private const int DefaultImportance = 3;

    public static int lastPNID { get; private set; } = -1;

    public void RegisterNotificationChannel() =>
        NotificationTray.Channels[ANDROID_CHANNEL_ID] = new(
            "Default Channel",
            "Generic notifications",
            DefaultImportance
        );

    /// <summary>It replaces an earlier one of the same id.</summary>
    public void SendNotification(int identifier, string title, string body, string subtitle, long fireTimeinSecond) =>
        NotificationTray.Scheduled[identifier] = new(
            ANDROID_CHANNEL_ID,
            title,
            body,
            Clock.LocalNow.AddSeconds(fireTimeinSecond)
        );

    public void CancelNotification(int identifier) => NotificationTray.Scheduled.Remove(identifier);

    public void CancelAllNotification() { }

    /// <summary>0 after a normal start.</summary>
    public int GetLastRespondedNotification() => NotificationTray.OpenedBy is { } id ? lastPNID = id : 0;

    /// <summary>The tray needs no permission, so the answer is never pending.</summary>
    public void RequestAuthorization() => Log.Info("Allowed");
}
