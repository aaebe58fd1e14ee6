/*
 * Gives plain reads, with an empty string in place of null, and updates of one field each, which
 * go through Update and so reach the store.
 */
namespace UlmoSDK.Core;

public static partial class UlmoDataStorage
{
    public static string AccessToken => AuthInfo?.AccessToken ?? "";
    public static string UserInfo => UlmoData.UserInfo ?? "";
    public static string UserId => UlmoData.UserId ?? "";
    public static string ExternalUserId => UlmoData.ExternalUserId ?? "";
    public static string ExternalDeviceId => UlmoData.ExternalDeviceId ?? "";

    /// <summary>
    /// No token counts as expired. The comparison is strict: a token that expires at 1000 still
    /// holds at second 1000 and is expired at 1001.
    /// </summary>
    public static bool IsAccessTokenExpired =>
        AuthInfo is null || AuthInfo.ExpiresAtSec < UlmoUtility.GetCurrentTimeStampSeconds();

    public static bool IsSessionActive => !UlmoData.LogoutState && !IsAccessTokenExpired;

    public static void SetLogout() => Update(data => data.LogoutState = true);

    public static void UpdateUserInfo(string? text) => Update(data => data.UserInfo = text);

    public static void UpdateUserId(string? id) => Update(data => data.UserId = id);

    public static void UpdateExternalUserId(string? id) => Update(data => data.ExternalUserId = id);

    public static void UpdateExternalDeviceId(string? id) => Update(data => data.ExternalDeviceId = id);

    public static void DeleteData()
    {
        SharedPreferences.DeleteKey(UlmoDataKey);
        // The copy in memory must go as well, or the next update would write the old record back.
        s_ulmoData = null;
    }

    public static void ResetAll() => DeleteData();
}
