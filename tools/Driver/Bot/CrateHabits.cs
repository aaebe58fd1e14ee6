namespace Duskmere.Testing;

/// <summary>The bot opens the crates that cost a video or a key, and spends his spare gems on more.</summary>
internal static class CrateHabits
{
    /// <summary>Gems that he keeps for revives.</summary>
    private const int GemReserve = 100;

    /// <summary>The gem packs are free, and whoever has tapped one does not open hundreds of crates one by one.</summary>
    private const int GemHoard = 2000;

    private static ShopPanel Shop => TitleScreenController.Instance.shopPanel;
    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>Of every three chapters or days, one's gems go on gear and two's on buildings.</summary>
    private static bool IsGearsTurn => (Profile.dataStage.idStageCurrent + Clock.UtcNow.DayOfYear) % 3 == 0;

    [Errand(BottomTabGroup.Shop)]
    private static Component? OpenASupplyCrate()
    {
        if (
            !GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_EQUIPMENT)
            || Offers(PackageType.SupplyCratePack) is not [.., var finest]
        )
            return null;
        var crates = Shop._supplyCratePack.supplyCrateItems;
        return crates.Find(crate => crate.adsBtn.Interactable)?.adsBtn
            ?? crates.Find(crate => crate.keyBtn.Node.ActiveSelf && crate.keyNoti.ActiveSelf)?.keyBtn
            ?? (IsGearsTurn && CanSpare(finest.price[^1]) ? crates[^1].priceBtn : null);
    }

    /// <summary>After the supply crates, which it would leave no gems.</summary>
    [Errand(BottomTabGroup.Shop, IsBasic = true)]
    private static Component? OpenBuildingCrate()
    {
        if (Offers(PackageType.SGradeSuppliesPack_building) is not [{ price: [var one, var ten] }, ..])
            return null;
        var crate = Shop.supplyCratePackNew.suppliesItem;
        return Profile.building_silverKey > 0 ? crate.x1Btn
            : CanSpare(ten) ? crate.x10Btn
            : CanSpare(one) ? crate.x1Btn
            : null;
    }

    [Errand(BottomTabGroup.Shop)]
    private static Component? WatchForGoods() =>
        Offers(PackageType.SupplyCratePack_building) is [_, ..]
        && Shop.supplyCratePackNew.supplyCrateItemAdsKey.adsBtn is { Interactable: true } video
            ? video
        : Offers(PackageType.GoldPack) is [{ price: [{ priceType: CostType.Ads }, ..] }, ..]
            ? ((ResourcesPack)Shop._goldPack).resourcesItems[0]._button
        : null;

    private static List<GroupItemData>? Offers(PackageType kind) =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SHOP)
            ? Shop.shopDataResponse?.data.Find(group => group.groupId == kind)?.packItems
            : null;

    private static bool CanSpare(PriceData price) =>
        price.priceType == CostType.Gem && Profile.gem >= price.priceValue + GemReserve && Profile.gem < GemHoard;
}
