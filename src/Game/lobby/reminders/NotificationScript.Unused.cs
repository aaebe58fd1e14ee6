/*
 * Tests whether a moment some seconds ahead falls in the daytime, beside methods that do nothing
 * or return an empty text. The test looks at the hour alone: 20:30 and 7200 seconds give 22:30,
 * hour 22, so false, while 21:59 still has hour 21 and passes.
 */
namespace kwb;

public sealed partial class NotificationScript
{
    /// <summary>True from 08:00 to 21:59, when a reminder would wake nobody.</summary>
    public bool IsTimeOutsideRestrictedRange(DateTime time, long additionalSeconds) =>
        time.AddSeconds(additionalSeconds).Hour is >= 8 and <= 21;

    public string GetTitlePN(int id) => "";

    public string GetContent(int id) => "";

    public void InitNotification() { }

    public void GetLastNotificationIntentID() { }

    public void CancelAllScheduledNotifications() { }

    public void CancelAllDisplayedNotifications() { }

    public void CancelAllNotifications() { }

    public void CancelNotification(int id) { }

    /// <summary>
    /// Ignores its arguments, repeat included, so a call schedules nothing.
    /// </summary>
    public void SendOfflineNotification(long unixTime, string title, string text, int id, bool repeat) { }

    public void SetNotificationMaxPatrol() { }

    public void CancelNotificationServerLaunchChallenge12AM() { }

    public void SetNotificationDailyChallenge() { }

    public void SendNotificationDailyDiscount() { }

    public void SetNotificationRandomNotification(long firstUnixTime) { }

    public void SetNotificationLocal() { }
}
