/*
 * Gives some of the home buttons' badges short names and takes in calls from elsewhere. Some of
 * these calls store an answer for later reading; others have the buttons' rules asked at once, not
 * at the next regular turn up to 0.2 seconds later.
 */
namespace kwb.UI;

public sealed partial class MainGameUI
{
    /// <summary>
    /// Where a button has a badge rule, Refresh overwrites the badge's News at each asking while
    /// the button is due, so a value set by hand through these does not last.
    /// </summary>
    public ButtonBadge stageChestNoti => chestBtn.Door.badge;
    public ButtonBadge missionNoti => missionBtn.Door.badge;
    public ButtonBadge dailyNoti => dailiesBtn.Door.badge;
    public ButtonBadge eventsNoti => eventsBtn.Door.badge;
    public ButtonBadge patrolNoti => patrolBtn.Door.badge;
    public ButtonBadge dailyDiscountNoti => dailyDiscountBtn.Door.badge;
    public ButtonBadge growthFundNoti => growFundBtn.Door.badge;
    public ButtonBadge firstPurchaseNoti => rewardBtn.Door.badge;
    public ButtonBadge monthlyCardNoti => vipBtn.Door.badge;
    public ButtonBadge menuNoti => btnMenu.Door.badge;
    public ButtonBadge rookieGiftNoti => rookieGiftBtn.Door.badge;
    public ButtonBadge serverLaunchNoti => serverLaunchChallengeBtn.Door.badge;

    public void OnCheckNotiFund(FundsDataRespone res) => GameDataManager.FundsDataRespone = res;

    /// <summary>
    /// A missing or empty list hands null to Store.
    /// </summary>
    public void OnCheckNotificationPiggyBank(PiggyBankUserResponse data) =>
        PiggyBanks.Store(data.PiggyBankUserDataConfig?.FirstOrDefault());

    public void OnCheckNotiDailyChalenge() => ModeStates.BadgeTab();

    public void OnCheckNotiGrowthFund(GrowthFundsDataUserResponse res) => buttons.Arrange();

    public void OnCheckNotificationDailyDiscount(DailyDiscountRespone data) => buttons.Arrange();

    public void OnCheckNotificationGemMonthlyCard() => buttons.Arrange();

    public void CheckFirstPurchaseNoti() => buttons.Arrange();

    public void CheckNotiMissionCenter() => buttons.Arrange();

    public void UpdatePiggyBankIcon() => buttons.Arrange();

    /// <summary>Chooses the hero and a gun for the next battle.</summary>
    public void idWp(int id)
    {
        Loadout.CharacterSelection = GameDataManager.character.baseStats;
        // If several guns share the id, the last one is taken; if none has it, the earlier choice
        // stays.
        Loadout.GunSelection =
            GameDataManager.weaponDatas.weapons.FindLast(gun => gun.id == id) ?? Loadout.GunSelection;
    }
}
