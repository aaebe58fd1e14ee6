namespace kwb.UI;

// What others tell the home screen. Each feature keeps the rules of its button and badge at its own door.
public sealed partial class MainGameUI
{
    public static bool EventExpired(long endTime) => endTime < Clock.UnixSeconds;

    public void OnCheckNotiStageChest(List<RewardStage> rewards) =>
        (GameDataManager.rewardStageData ??= WireJson.Blank<RewardStageReworkData>()).rewards = rewards;

    public void OnCheckNotiStageChest(RewardStageReworkDataRespond res) => GameDataManager.rewardStageData = res.data;

    public void OnLoadDailyDiscount(DailyDiscountRespone dailyDiscountData) =>
        GameDataManager.dailyDiscountData = dailyDiscountData;

    public void OnCheckNotiPatrol(DataPatrolResponse res) => Lobby.patrolConfig = res.data;

    public void OnCheckNotificationPiggyBank(PiggyBankUserData bank) => piggyBankUI.OnChange(bank);

    public void CheckNotiAnnouncement() => AnnouncementPanel.Announce();

    public void OnCheckNotiEvents()
    {
        OnCheckNotiFeatureEvent();
        ModeStates.BadgeTab();
    }

    // The doors ask their rules several times a second; this has them ask at once.
    public void OnCheckNotiFeatureEvent() => buttons.Arrange();

    /// <summary>Has a button stay while its event runs, and for some seconds more.</summary>
    private static void FollowEvent(Button button, GameFeatureUnlock gate, EventType type, int graceSeconds)
    {
        button
            .Door.ShownWhen(gate, () => GameDataManager.IsEventStillValid(End()))
            .BadgedWhen(() => ToolHelper.IsExistTaskComplete(Found()))
            .CountsDownTo(End);

        EventData? Found() => RewardEvents.Of(type);
        long End() => Found() is { eventStatus: not EventStatus.Expired } found ? found.eventEndDate + graceSeconds : 0;
    }
}
