namespace Duskmere.Engine;

/// <summary>How bad a logged line is. An error fails a test.</summary>
public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The one log. It writes nowhere until the host listens to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Written?.Invoke(LogLevel.Info, message);

    /// <summary>Something outside the program went wrong (a file, the network) and was dealt with.</summary>
    public static void Warning(string message) => Written?.Invoke(LogLevel.Warning, message);

    /// <summary>A bug. Any error fails the test or playtest that it happens in.</summary>
    public static void Error(string message) => Written?.Invoke(LogLevel.Error, message);

    public static void Error(Exception exception, string where) => Error($"{where}: {exception}");
}
