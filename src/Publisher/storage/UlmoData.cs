using Newtonsoft.Json;

namespace UlmoSDK.Core.Models;

/// <summary>The SDK's stored state. The last four keys are capitalised in stored records.</summary>
public sealed class UlmoData
{
    [JsonProperty("authInfo")]
    public UlmoAuthInfo? AuthInfo { get; set; }

    [JsonProperty("logoutState")]
    public bool LogoutState { get; set; }

    [JsonProperty("lastAuthType")]
    public IdType LastAuthType { get; set; }

    [JsonProperty("isNotificationEnabled")]
    public bool IsNotificationEnabled { get; set; }

    /// <summary>The last account query's answer, unparsed.</summary>
    public string? UserInfo { get; set; }
    public string? UserId { get; set; }
    public string? ExternalUserId { get; set; }
    public string? ExternalDeviceId { get; set; }
}
