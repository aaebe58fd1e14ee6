/*
 * Answers from two places: the settings through Core, which loads them if nothing has yet, and
 * UlmoDataStorage for the player's ids, tokens and session, of which it keeps no copy.
 */
namespace UlmoSDK.Core;

public sealed partial class UlmoBehaviour
{
    public bool EnableTimeoutRetry => Core.EnableTimeoutRetry;
    public int RequestReadTimeout => Core.RequestReadTimeout;
    public int RetryCountForTimeout => Core.RetryCountForTimeout;

    /// <summary>
    /// Initialize builds a configuration of its own, so one set before it is replaced.
    /// </summary>
    public void SetConfiguration(UlmoConfiguration? config) => _configuration = config;

    public void DevelopmentDeviceId(string? id) { }

    public string GetUserId() => UlmoDataStorage.UserId;

    public string GetExternalUserId() => UlmoDataStorage.ExternalUserId;

    public void SetExternalUserId(string id) => UlmoDataStorage.UpdateExternalUserId(id);

    public void SetExternalDeviceId(string id) => UlmoDataStorage.UpdateExternalDeviceId(id);

    public void ResetUlmoData() => UlmoDataStorage.ResetAll();

    public string GetAppIdentifier() => Core.AppIdentifier;

    public string GetAppSecret() => Core.AppSecretKey;

    /// <summary>
    /// Before Initialize there is no configuration unless one was set, and the identifier then
    /// stands in for the name.
    /// </summary>
    public string GetAppName() => _configuration?.AppName ?? GetAppIdentifier();

    public bool EnableExternalDeviceId() => Core.EnableExternalDeviceId;

    public bool EnableExternalUserId() => Core.EnableExternalUserId;

    public string GetAccessToken() => UlmoDataStorage.AccessToken;

    public bool IsExpiredAccessToken() => UlmoDataStorage.IsAccessTokenExpired;

    public bool IsSessionActive() => UlmoDataStorage.IsSessionActive;

    public string GetExternalDeviceId() => UlmoDataStorage.ExternalDeviceId;
}
