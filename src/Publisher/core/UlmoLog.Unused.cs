/*
 * Writes errors whatever the debug switch says; an exception goes out as its full text, without
 * the "[ULMO] " mark.
 */
using EngineLog = Duskmere.Engine.Log;

namespace UlmoSDK.Common;

public static partial class UlmoLog
{
    public static void LogError(string message) => EngineLog.Error(UlmoAnnotatedMessage(message));

    public static void LogAssertion(string message) { }

    public static void LogException(Exception exception) => EngineLog.Error(exception.ToString());
}
