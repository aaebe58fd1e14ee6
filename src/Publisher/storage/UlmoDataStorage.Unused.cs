namespace UlmoSDK.Core;

public static partial class UlmoDataStorage
{
    public static void SetLogout() => Update(data => data.LogoutState = true);

    public static void UpdateUserInfo(string? text) => Update(data => data.UserInfo = text);

    public static void UpdateUserId(string? id) => Update(data => data.UserId = id);

    public static void UpdateExternalUserId(string? id) => Update(data => data.ExternalUserId = id);

    public static void UpdateExternalDeviceId(string? id) => Update(data => data.ExternalDeviceId = id);

    public static void DeleteData()
    {
        SharedPreferences.DeleteKey(UlmoDataKey);
        s_ulmoData = null;
    }

    public static void ResetAll() => DeleteData();
}
