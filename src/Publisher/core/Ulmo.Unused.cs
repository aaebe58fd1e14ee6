/*
 * Forwards app facts, credentials, external ids and session state to the UlmoBehaviour singleton
 * and stores nothing itself; the GetEffective methods choose by a setting between the external id
 * and the SDK's own.
 */
namespace UlmoSDK.Core;

public static partial class Ulmo
{
    /// <summary>
    /// False until Initialize has run, which is what sets it.
    /// </summary>
    public static bool IsFirstRun => Sdk.IsFirstRun;
    public static string AppIdentifier => Sdk.GetAppIdentifier();
    public static string AppSecret => Sdk.GetAppSecret();
    public static string AppName => Sdk.GetAppName();
    public static bool EnableExternalDeviceId => Sdk.EnableExternalDeviceId();
    public static bool EnableExternalUserId => Sdk.EnableExternalUserId();
    public static string AccessToken => Sdk.GetAccessToken();
    public static bool IsExpiredAccessToken => Sdk.IsExpiredAccessToken();
    public static bool IsSessionActive => Sdk.IsSessionActive();

    /// <summary>
    /// Null is allowed: AppName then falls back to the app identifier and AppVersion to "0.0.0".
    /// </summary>
    public static void SetConfiguration(UlmoConfiguration? config) => Sdk.SetConfiguration(config);

    public static string GetExternalUserId() => Sdk.GetExternalUserId();

    public static void SetExternalUserId(string id) => Sdk.SetExternalUserId(id);

    public static void SetExternalDeviceId(string id) => Sdk.SetExternalDeviceId(id);

    /// <summary>
    /// The setting alone decides: while it is on, the external id is returned as it stands, with no
    /// fallback to the user id.
    /// </summary>
    public static string GetEffectiveUserId() => EnableExternalUserId ? GetExternalUserId() : Sdk.GetUserId();

    public static void ResetUlmoData() => Sdk.ResetUlmoData();

    public static void SetDevelopmentDeviceId(string id) => Sdk.DevelopmentDeviceId(id);

    public static void UnsetDevelopmentDeviceId() => Sdk.DevelopmentDeviceId(null);

    public static string GetExternalDeviceId() => Sdk.GetExternalDeviceId();

    public static string GetEffectiveDeviceId() =>
        EnableExternalDeviceId ? GetExternalDeviceId() : DeviceUniqueIdentifier;
}
