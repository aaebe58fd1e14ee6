namespace kwb.UI;

public sealed partial class MainGameUI
{
    public void OnCheckNotiFund(FundsDataRespone res) => GameDataManager.FundsDataRespone = res;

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
        Loadout.GunSelection =
            GameDataManager.weaponDatas.weapons.FindLast(gun => gun.id == id) ?? Loadout.GunSelection;
    }
}
