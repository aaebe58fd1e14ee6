namespace UlmoSDK.Common;

/// <summary>The platform's secure preferences.</summary>
public static partial class SecurePrefs
{
    private static ISecurePrefsHandler? handler;

    private static ISecurePrefsHandler Handler => handler ??= InitializeHandler();

    public static void SetString(string key, string value) => Handler.SetString(key, value);

    public static string GetString(string key, string defaultValue) => Handler.GetString(key, defaultValue);

    private static DefaultSecurePrefsHandler InitializeHandler() => new(Ulmo.Settings.Storage);
}
