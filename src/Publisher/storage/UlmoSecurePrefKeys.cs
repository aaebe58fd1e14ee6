/*
 * Names the entries of the secure preferences, of which only the device id's depends on the
 * environment.
 */
namespace UlmoSDK.Common;

/// <summary>The names in the secure preferences.</summary>
public static class UlmoSecurePrefKeys
{
    public const string StoredUlmoDeviceId = "UlmoSDKDeviceID";
    public const string CurrentEnvKey = "ULMO_CURRENT_ENV";
    public const string NotificationHostKey = "ULMO_NOTIFICATION_HOST";
    public const string AppSecretKey = "ULMO_APP_SECRET";
    public const string AppIdKey = "ULMO_APP_ID";

    /// <summary>
    /// Worked out on each read, so it follows CurrentEnv. Outside production the environment's name
    /// is appended.
    /// </summary>
    public static string DeviceUniqueIdKey =>
        Ulmo.CurrentEnv == UlmoEnv.Production ? StoredUlmoDeviceId : $"{StoredUlmoDeviceId}_{Ulmo.CurrentEnv}";
}
