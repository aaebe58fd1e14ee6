/*
 * Passes each call to the one UlmoBehaviour, which is made on first use and holds the state.
 * Settings load by themselves if something asks for them before Initialize, but AppVersion reads
 * "0.0.0" until a configuration exists.
 */
namespace UlmoSDK.Core;

/// <summary>The SDK's front door: its state, and the facts it knows about the app and the device.</summary>
public static partial class Ulmo
{
    private static UlmoBehaviour Sdk => UlmoBehaviour.Instance;

    public static UlmoSettings Settings => Sdk.GetSettings();
    public static UlmoEnv CurrentEnv => Sdk.GetCurrentEnv();
    public static string AppVersion => Sdk.GetAppVersion();
    public static bool IsSupportOfflineMode => Sdk.IsSupportOfflineMode();

    public static string DeviceUniqueIdentifier => Sdk.GetDeviceUniqueIdentifier();
    public static DeviceType DeviceType => Sdk.GetDeviceType();
    public static string DeviceModel => Sdk.GetDeviceModel();
    public static string Locale => Sdk.GetLocale();
    public static string Language => Sdk.GetLanguage();
    public static string Country => Sdk.GetCountry();
    /// <summary>
    /// Sign, hours and minutes, such as "+09:00" or "-03:30"; an offset of zero gives "+00:00".
    /// </summary>
    public static string Offset => Sdk.GetTimeOffset();

    public static string RefreshToken => Sdk.GetRefreshToken();

    public static void Initialize() => Sdk.Initialize();

    public static void ChangeEnv(UlmoEnv targetEnv) => Sdk.ChangeEnv(targetEnv);
}
