using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

// The rules for the badges, and for the buttons that come and go with an offer.
public sealed partial class MainGameUI
{
    private const int AnnouncementNewsSeconds = 72 * 3600;

    public static bool IsPiggyBankLeft => Prefs.GetInt(PiggyBankPopup.UNLOCK_ALL_PIGGY_BANK) != 1;

    /// <summary>The ad-free and the lifetime card never run out, so they are owned even without a time left.</summary>
    public static bool HasCardNews =>
        Profile.limit_record?.limit_ads_monthly_card_shop > 0
        || MonthlyCards.At(MonthlyCards.AdFree) is { isClaim: false, timeLeftIAP: not 0 }
        || MonthlyCards.At(MonthlyCards.Monthly) is { isClaim: false, timeLeftIAP: > 0 }
        || MonthlyCards.At(MonthlyCards.Lifetime) is { isClaim: false, timeLeftIAP: not 0 };

    public static bool EventExpired(long endTime) => endTime < Clock.UnixSeconds;

    public void OnCheckNotiStageChest(List<RewardStage> rewards)
    {
        GameDataManager.rewardStageData?.rewards = rewards;
        stageChestNoti.IsOn = rewards.Exists(chapter =>
            chapter.info.Exists(chest => chest.status == ChestStatus.Claimable)
        );
    }

    public void OnCheckNotiStageChest(RewardStageReworkDataRespond res)
    {
        GameDataManager.rewardStageData = res.data;
        OnCheckNotiStageChest(res.data.rewards);
    }

    /// <summary>The rule for servers that offer one chest at a time.</summary>
    public void OnCheckNotiStageChest(RewardStageDataRespond res)
    {
        var progress = res.data.dataStage;
        var stage = GameDataManager.stages.listStages.FindLast(row => row.stageID == progress.idStageReward);
        var wave = progress.currentReward switch
        {
            < 0 => 0,
            0 => stage?.reward1_value ?? 0,
            1 => stage?.reward2_value ?? 0,
            _ => int.MaxValue,
        };
        stageChestNoti.IsOn = progress.timeSurvived > wave || progress.idStageReward < progress.idStageCurrent;
    }

    public void OnCheckNotiGrowthFund(GrowthFundsDataUserResponse res)
    {
        if (GameDataManager.FundsDataRespone is { } funds)
            OnCheckNotiFund(funds);
    }

    public void OnCheckNotiFund(FundsDataRespone res)
    {
        GameDataManager.FundsDataRespone = res;
        growthFundNoti.IsOn = Fund.AnyHasNews;
    }

    public void OnLoadDailyDiscount(DailyDiscountRespone dailyDiscountData) =>
        OnCheckNotificationDailyDiscount(GameDataManager.dailyDiscountData = dailyDiscountData);

    public void OnCheckNotificationDailyDiscount(DailyDiscountRespone data) =>
        dailyDiscountNoti.IsOn =
            data.data is [var today, ..]
            && today.packsDiscount.Exists(pack => pack.packPrice is { priceType: CostType.Ads, buyLimit: > 0 });

    public void CheckFirstPurchaseNoti() => firstPurchaseNoti.IsOn = FirstPurchaseGiftPanel.IsEarned;

    public void OnCheckNotiFeatureEvent() => buttons.Arrange();

    public void OnCheckNotiEvents()
    {
        OnCheckNotiFeatureEvent();
        Lobby.bottomTabGroup.UpdateNotificationTrials(
            ModeStates.HasMineNews || ModeStates.HasChallengeNews || ModeStates.HasMeteorNews
        );
    }

    public void OnCheckNotiDailyChalenge() =>
        Lobby.bottomTabGroup.UpdateNotificationTrials(ModeStates.HasChallengeNews || ModeStates.HasMineNews);

    public void OnCheckNotificationGemMonthlyCard() => monthlyCardNoti.IsOn = HasCardNews;

    public void CheckNotiMissionCenter()
    {
        if (GameDataManager.eventsDataResponse is not null)
            missionNoti.IsOn = HasCompletedTask(EventType.Dailies, EventType.Weeklies, EventType.Achievement);
    }

    public void CheckNotiAnnouncement()
    {
        var isNews = false;
        if (GameDataManager.Instance.initDataLiveOps is { data: { } season } liveOps)
        {
            isNews =
                Lobby.announcementPanel.SetUp(liveOps)
                && Math.Abs(season.EventStartValue - Clock.UnixSeconds) <= AnnouncementNewsSeconds
                && AnnouncementPanel.IsUnread;
            Lobby.announcementPanel.noti.SetActive(isNews);
        }
        Lobby.menuPanel.notiMenuController.SetNotiByIndex(MenuPanel.AnnouncementBadge, isNews);
    }

    public void OnCheckNotiPatrol(DataPatrolResponse res) => Lobby.patrolConfig = res.data;

    public bool HasPatrolNews() =>
        Clock.UnixSeconds - Lobby.patrolConfig?.last_received_patrol > PatrolPanel.ClaimAfterSeconds
        || (
            GameDataHelper.isUnlocked(UNLOCK_QUICKEARNING)
            && (Profile.limit_record?.limit_ads_quick_patrol > 0 || Lobby.quickPatrolConfig?.numberQuickPatrol > 0)
        );

    public void UpdatePiggyBankIcon() => buttons.Arrange();

    public void OnCheckNotificationPiggyBank(PiggyBankUserData bank) => piggyBankUI.OnChange(bank);

    public void OnCheckNotificationPiggyBank(PiggyBankUserResponse data) =>
        PiggyBanks.Store(data.PiggyBankUserDataConfig?.FirstOrDefault());

    public void SetUpUIBtnByExpiry()
    {
        Protocol_Set.Protocol_GetOutOfGold_Request(
            true,
            answer => outOfGoldMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry),
            outOfGoldMainGameUI.Withdraw
        );
        Protocol_Set.Protocol_GetNeedMoreUpgrade_Request(
            true,
            answer => needMoreUpgradeMainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry),
            needMoreUpgradeMainGameUI.Withdraw
        );
        StarterOffers.Current.Fetch();
    }

    public void CheckKickStartButtonActive(bool showPopup) =>
        Protocol_Set.Protocol_GetKS299_Request(
            true,
            answer =>
            {
                if (answer.data is not [{ Expiry: null }, ..])
                    kickStart299MainGameUI.Offer(answer.data?.FirstOrDefault()?.Expiry);
            },
            kickStart299MainGameUI.Withdraw
        );

    /// <summary>Chooses the hero and a gun for the next battle.</summary>
    public void idWp(int id)
    {
        Loadout.CharacterSelection = GameDataManager.character.baseStats;
        Loadout.GunSelection =
            GameDataManager.weaponDatas.weapons.FindLast(gun => gun.id == id) ?? Loadout.GunSelection;
    }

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

    private static bool HasCompletedTask(params EventType[] types) =>
        types.Select(RewardEvents.Of).Any(RewardEvents.IsClaimable);
}
