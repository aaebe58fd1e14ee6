namespace kwb;

/// <summary>
/// What the screens tell about moments worth a reminder. The game sends none, so the scheduling calls are accepted and
/// have no effect.
/// </summary>
public sealed partial class NotificationScript : SingletonMono<NotificationScript>
{
    // The first notification id of each kind of reminder.
    public const int IDEnergy = 1000;
    public const int IDServerLaunchChallenge = 2000;
    public const int IDPatrol = 3000;
    public const int IDDailyChallenge = 4000;
    public const int IDDailyDiscount = 5000;
    public const int IDGachaEquipment1 = 6000;
    public const int IDGachaEquipment2 = 6500;
    public const int IDGachaBuilding1 = 7000;
    public const int IDGachaBuilding2 = 7500;
    public const int IDRandom = 8000;
    public const int IDNotificationLocal = 10000;

    /// <summary>The reminder that started the app; -1 for none.</summary>
    public static int lastPNID { get; set; } = -1;

    public NotificationData[] listNotificationData { get; private set; } = [];

    public void SetNotificationFullEnergy() { }

    public void SetNotificationServerLaunchChallenge12AM() { }

    public void SendNotificationGachaEquipment_1(int timeRemaining) { }

    public void SendNotificationGachaEquipment_2(int timeRemaining) { }

    public void SendNotificationGachaBuilding_1(int timeRemaining) { }

    public void SendNotificationGachaBuilding_2(int timeRemaining) { }

    protected override void OnCreate()
    {
        listNotificationData = GameDataManager
            .ReadPackaged<NotificationDataList>("notification_data")
            .listNotificationData;
        Scene.Keep(Node);
    }
}
