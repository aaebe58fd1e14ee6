namespace Duskmere.Engine;

/// <summary>Records the reminders that the game schedules. On the desktop none is ever shown.</summary>
public static class NotificationTray
{
    public static Dictionary<string, Channel> Channels { get; } = [];
    public static Dictionary<int, Reminder> Scheduled { get; } = [];

    /// <summary>The id of the reminder that started the app, if one did.</summary>
    public static int? OpenedBy { get; set; }

    public sealed record Channel(string Name, string Description, int Importance);

    public sealed record Reminder(string ChannelId, string Title, string Text, DateTime LocalTime);
}
