namespace UlmoSDK.Core;

public sealed partial class CoreSettings
{
    public string NotificationHost => hosts.Notification;
    public string PurchaseHost => hosts.Purchase;
    public string RemoteConfigHost => hosts.RemoteData;
    public string GameHubHost => hosts.GameHub;
    public string ManifestHost => hosts.Manifest;
    public string InboxHost => hosts.Inbox;
    public string IOHost => hosts.IO;
    public string ProfileHost => hosts.Profile;
    public string NotificationURL => UlmoUtility.AddressOf(NotificationHost);
    public string PurchaseURL => UlmoUtility.AddressOf(PurchaseHost);
    public string RemoteConfigURL => UlmoUtility.AddressOf(RemoteConfigHost);
    public string GameHubURL => UlmoUtility.AddressOf(GameHubHost);
    public string ManifestURL => UlmoUtility.AddressOf(ManifestHost);
    public string InboxURL => UlmoUtility.AddressOf(InboxHost);
    public string IOURL => UlmoUtility.AddressOf(IOHost);
    public string ProfileURL => UlmoUtility.AddressOf(ProfileHost);
}
