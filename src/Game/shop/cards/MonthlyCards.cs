namespace kwb.UI;

/// <summary>The card list that all card screens share, and their buys and claims.</summary>
public static class MonthlyCards
{
    /// <summary>The cards' fixed places in the list.</summary>
    public const int AdFree = 0,
        Monthly = 1,
        Lifetime = 2,
        SevenDays = 3;

    public const string RewardSource = "MonthlyCard";

    /// <summary>The ad-free and the lifetime card never run out, so they are owned even without a time left.</summary>
    public static News CurrentNews =>
        At(AdFree) is { isClaim: false, timeLeftIAP: not 0 }
        || At(Monthly) is { isClaim: false, timeLeftIAP: > 0 }
        || At(Lifetime) is { isClaim: false, timeLeftIAP: not 0 }
            ? News.Gift
            : News.Choice.If(GameDataManager.LoginData.limit_record?.limit_ads_monthly_card_shop > 0);

    /// <summary>The player holds a card with something to collect each day. The ad-free one is sold before the others.</summary>
    public static bool PayDaily =>
        GameDataManager.LoginData.subscriptions?.Exists(owned => owned.dailyReward is [_, ..]) == true;

    public static IAPMonthlyCardData? At(int place) => GameDataManager.MonthlyCard?.ElementAtOrDefault(place);

    /// <summary>The card is listed, and is not among the player's subscriptions.</summary>
    public static bool IsOnOffer(int place) =>
        At(place) is { } card
        && GameDataManager.LoginData.subscriptions?.Exists(owned => owned.packID == card.packID) != true;

    public static string PriceOf(IAPMonthlyCardData card) => IAPManager.Instance.FindIapPack_Price(card.iapID ?? "");

    public static void Fetch(Component screen, Action? redraw = null) =>
        Protocol_Set.Protocol_MonthlyCard_Request(answer =>
        {
            GameDataManager.MonthlyCard = answer.data ?? GameDataManager.MonthlyCard;
            if (screen.IsAlive())
                redraw?.Invoke();
        });

    /// <param name="redraw">Runs whatever the outcome, with a fresh list.</param>
    public static void BuyCard(this Component screen, int packId, Action redraw) =>
        screen.BuyPack<MonthlyCardRewardResponse>(
            packId,
            Protocol_Set.Protocol_BuyMonthlyCard_Request,
            answer => Receive(answer, redraw),
            () => Fetch(screen, redraw)
        );

    public static void ClaimCard(this Component screen, int packId, Action redraw) =>
        screen.SendChange<MonthlyCardRewardResponse>(
            (success, fail) => Protocol_Set.Protocol_ClaimMonthlyCard_Request(packId, success, fail),
            answer => Receive(answer, redraw),
            () => Fetch(screen, redraw)
        );

    /// <summary>Stores what the answer to a buy or a claim says of the cards and their bonuses.</summary>
    public static void Take(MonthlyCardReward answer)
    {
        var (profile, user) = (GameDataManager.LoginData, answer.user);
        GameDataManager.MonthlyCard = answer.monthlyCardData;
        profile.subscriptions = answer.monthlyCardData.FindAll(card => card.timeLeftIAP >= 1);
        profile.skipADS = user.skipAds;
        var energy = GameDataManager.userEnergyData ??= WireJson.Blank<UserEnergyData>();
        (energy.maxEnergy, energy.timeLastDay, energy.timeNextDay) = (
            user.max_energy_amount,
            user.last_energy_regen_date,
            user.next_energy_regen_date
        );
        (energy.energyGemRemain, energy.energyAdsRemain) = (user.energy_gem_remain, user.energy_ads_remain);
        PlayerDataPrefabs.currentEnergy = energy.energy = user.energy;
    }

    private static void Receive(MonthlyCardRewardResponse answer, Action redraw)
    {
        Take(answer.data);
        redraw();
        GameController.instance.iapInGameOffer.Refresh();
        Lobby.showRewardItemsPanel.SetData(answer.data.itemList, RewardSource);
    }
}
