namespace UlmoSDK.Core;

public static partial class Ulmo
{
    public static void SetConfiguration(UlmoConfiguration? config) => Sdk.SetConfiguration(config);

    public static string GetExternalUserId() => Sdk.GetExternalUserId();

    public static void SetExternalUserId(string id) => Sdk.SetExternalUserId(id);

    public static void SetExternalDeviceId(string id) => Sdk.SetExternalDeviceId(id);

    public static string GetEffectiveUserId() => EnableExternalUserId ? GetExternalUserId() : Sdk.GetUserId();

    public static void ResetUlmoData() => Sdk.ResetUlmoData();

    public static void SetDevelopmentDeviceId(string id) => Sdk.DevelopmentDeviceId(id);

    public static void UnsetDevelopmentDeviceId() => Sdk.DevelopmentDeviceId(null);
}
