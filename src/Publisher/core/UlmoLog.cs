using EngineLog = Duskmere.Engine.Log;

namespace UlmoSDK.Common;

/// <summary>The SDK's lines in the game's log. Never give it a secret or a token.</summary>
public static class UlmoLog
{
    private static bool debug;

    public static void SetDebug(bool isDebug) => debug = isDebug;

    public static string UlmoAnnotatedMessage(string message) => "[ULMO] " + message;

    /// <summary>Written only while the debug switch is on.</summary>
    public static void Log(string message)
    {
        if (debug)
            EngineLog.Info(UlmoAnnotatedMessage(message));
    }

    public static void LogWarning(string message) => EngineLog.Warning(UlmoAnnotatedMessage(message));

    public static void LogError(string message) => EngineLog.Error(UlmoAnnotatedMessage(message));

    public static void LogAssertion(string message) { }

    public static void LogException(Exception exception) => EngineLog.Error(exception.ToString());
}
