/*
 * Points the bot at free rewards in the lobby's shop and offer panels, and at cheap daily goods
 * for gold. The errands name the button that leads to something worth taking, or null when there
 * is nothing; the habits then answer the panel or popup that is open. A habit lists its controls
 * by preference and the first that can be tapped is used, so rewards stand before changes of tab.
 */
namespace Duskmere.Testing;

/// <summary>The bot takes what the daily shop, the cards, the funds and the discount shop give away, and nothing for money.</summary>
internal static class StandingOfferHabits
{
    private static TitleScreenController Lobby => TitleScreenController.Instance;

    [Errand(BottomTabGroup.Shop)]
    private static Component? TakeDailyGift() =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYSHOP)
            ? Lobby.shopPanel._dailyPack._dailyShopItems.Find(item => item.IsGift)?.button
            : null;

    /// <summary>What the daily shop sells for gold is worth it once the next talent costs so many times as much.</summary>
    private const int SmallChange = 5;

    /// <summary>Gear, and designs for what can still be levelled, cost little beside the late talents.</summary>
    [Errand(BottomTabGroup.Shop)]
    private static Component? SpendSpareGold()
    {
        var stock = Lobby.shopPanel.shopDataResponse?.data.Find(group => group.groupId == PackageType.DailyPack);
        if (stock is null)
            return null;
        // Past the last talent there is no cost to compare with, and the gold in hand becomes the
        // working limit.
        int talentCost = TalentHelper.Ladder.ElementAtOrDefault(TalentHelper.Level)?.cost ?? int.MaxValue;
        // With 3000 gold and the next talent at 10000, the limit is the smaller of 3000 and 2000:
        // a pack at 1500 passes, one at 2500 does not. The first match is taken, not the cheapest.
        int index = stock.packItems.FindIndex(pack =>
            pack.price is [{ priceType: CostType.Gold, countLimitPerDay: > 0 } price]
            && price.priceValue <= Math.Min(GameDataManager.LoginData.gold, talentCost / SmallChange)
            && pack.rewards.TrueForAll(IsOfUse)
        );
        // The index found among the packs is used on the shop's items, so both lists must keep the
        // same order. No match gives -1, and so null.
        return Lobby.shopPanel._dailyPack._dailyShopItems.ElementAtOrDefault(index)?.button;
    }

    /// <summary>
    /// Goods other than designs pass. A design needs gear in its slot that is still below its top
    /// level.
    /// </summary>
    private static bool IsOfUse(BaseRewardData goods) =>
        goods.type != ResourceType.Design
        || EquipmentDataHelper.GetBasicEquipedData((EquipmentEquipSlot)goods.itemType) is { } worn
            && worn.currentLevel < worn.maxLevel;

    /// <summary>
    /// It checks no price itself, so the limits must hold before the popup opens.
    /// </summary>
    [Habit]
    private static IHabit ConfirmTheBuy() => ScreenHabits.On<ShopDailyConfirmPopup>(popup => [popup._button]);

    [Errand]
    private static Component? OpenWhatHasNews()
    {
        var home = Lobby.mainGameUI;
        Button[] doors = [home.vipBtn, home.growFundBtn, home.dailyDiscountBtn];
        return doors.FirstOrDefault(button => button.Node.ActiveSelf && button.Door.badge.IsOn);
    }

    [Habit]
    private static IHabit Cards() =>
        ScreenHabits.On<MonthlyCardPanel>(panel =>
            [.. panel.Cards.Select(card => card.claim.button), panel.ads.button]
        );

    [Habit]
    private static IHabit Funds() =>
        ScreenHabits.On<GrowthFundsPanel>(panel =>
            [
                .. panel
                    .Rows.SelectMany(row => new[] { row.free, row.premium })
                    .Where(tier => tier.noti.IsActive)
                    .Select(tier => tier.thisBtn),
                TabWithNews(panel.tabs),
            ]
        );

    /// <summary>
    /// Zip pairs chests with their states by position; without a state no chest is offered.
    /// </summary>
    [Habit]
    private static IHabit Discounts() =>
        ScreenHabits.On<DailyDiscountPanel>(panel =>
            [
                .. panel.currentPacks.Where(pack => pack.IsForVideo).Select(pack => pack.buyBtn),
                .. from chest in panel.milestoneCtrl.track.Chests.Zip(DailyDiscountPanel.State?.totalDaysPurchase ?? [])
                where chest.Second.status == TaskStatus.Completed
                select chest.First.chestBtn,
                TabWithNews(panel.tabs),
            ]
        );

    /// <summary>
    /// A tab and its badge share an index, so the two lists must match in order.
    /// </summary>
    private static Button? TabWithNews(TabBar bar) =>
        bar.tabs.Where((_, index) => bar.badges[index].ActiveSelf).FirstOrDefault();
}
