namespace kwb;

/// <summary>The back-end of a platform without reminders: it accepts everything and schedules nothing.</summary>
public sealed class iOSNotifications : Component
{
    public void SendNotification(
        string identifier,
        string title,
        string body,
        string subtitle,
        long fireTimeinSecond,
        bool isRepeat
    ) { }

    public void CancelNotification(string identifier) { }

    public void CancelAllNotification() { }

    public string GetLastRespondedNotification() => "0";
}
