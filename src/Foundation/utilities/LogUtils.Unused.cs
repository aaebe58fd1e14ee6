/*
 * Takes messages and discards them; callers still evaluate the arguments they pass.
 */
namespace kwb.Utilities;

public static partial class LogUtils
{
    public static void Log(object? message) { }

    public static void LogError(object? message) { }

    public static void LogError(string tag, object? message) { }
}
