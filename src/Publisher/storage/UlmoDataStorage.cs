/*
 * Loads the record on first use, or creates and saves an empty one, and then serves the same
 * object from memory. Update changes that object and writes the whole record.
 */
namespace UlmoSDK.Core;

/// <summary>The SDK's stored record, kept in memory. Every update is saved at once.</summary>
public static partial class UlmoDataStorage
{
    public const string UlmoDataKey = "UlmoData";

    private static UlmoData? s_ulmoData;

    public static UlmoData UlmoData
    {
        get
        {
            if (s_ulmoData is null)
                SharedPreferences.TryLoadData(UlmoDataKey, out s_ulmoData);
            if (s_ulmoData is null)
                SharedPreferences.SaveData(UlmoDataKey, s_ulmoData = new UlmoData());
            return s_ulmoData;
        }
    }

    public static UlmoAuthInfo? AuthInfo => UlmoData.AuthInfo;
    public static string RefreshToken => AuthInfo?.RefreshToken ?? "";

    public static void UpdateAccessToken(IdType idType, UlmoAuthInfo authInfo)
    {
        // Not saved by itself: the call below saves the whole record, this field included.
        UlmoData.LastAuthType = idType;
        UpdateAccessToken(authInfo);
    }

    /// <summary>
    /// A new token also ends the logged-out state, without which IsSessionActive would stay false
    /// after SetLogout.
    /// </summary>
    public static void UpdateAccessToken(UlmoAuthInfo authInfo) =>
        Update(data => (data.AuthInfo, data.LogoutState) = (authInfo, false));

    public static void SaveData() => SharedPreferences.SaveData(UlmoDataKey, UlmoData);

    private static void Update(Action<UlmoData> change)
    {
        change(UlmoData);
        SaveData();
    }
}
