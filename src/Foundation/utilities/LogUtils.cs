namespace kwb.Utilities;

/// <summary>Chatter that a shipped game keeps to itself. What must be seen goes to the engine's log.</summary>
public static partial class LogUtils
{
    public static void Log(string tag, object? message) { }

    public static void LogWarning(string tag, object? message) { }
}
