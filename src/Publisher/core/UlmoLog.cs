using EngineLog = Duskmere.Engine.Log;

namespace UlmoSDK.Common;

/// <summary>The SDK's lines in the game's log. Never give it a secret or a token.</summary>
public static partial class UlmoLog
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
}
