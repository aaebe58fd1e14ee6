namespace UlmoSDK.Core;

public sealed partial class UlmoBehaviour
{
    public void SetConfiguration(UlmoConfiguration? config) => _configuration = config;

    public void DevelopmentDeviceId(string? id) { }

    public string GetUserId() => UlmoDataStorage.UserId;

    public string GetExternalUserId() => UlmoDataStorage.ExternalUserId;

    public void SetExternalUserId(string id) => UlmoDataStorage.UpdateExternalUserId(id);

    public void SetExternalDeviceId(string id) => UlmoDataStorage.UpdateExternalDeviceId(id);

    public void ResetUlmoData() => UlmoDataStorage.ResetAll();
}
