namespace Duskmere.Testing;

// Crates come first, since their fragments pay for the buildings.
public sealed partial class LobbyErrands
{
    /// <summary>Gems that he keeps for revives.</summary>
    private const int GemReserve = 100;

    /// <summary>The gem packs are free, and whoever has tapped one does not open hundreds of crates one by one.</summary>
    private const int GemHoard = 1500;

    private readonly List<(Func<Component?> Next, ErrandAttribute Mark)> errands =
    [
        .. Marked.Calls<ErrandAttribute, Func<Component?>>(),
    ];

    /// <summary>The crate that he buys: with a key while he has one, and else with gems.</summary>
    private static bool WantsCrate =>
        Lobby.shopPanel.shopDataResponse?.data.Find(group => group.groupId == PackageType.SGradeSuppliesPack_building)
            is { packItems: [{ price: [var price, ..] }, ..] }
        && GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SHOP)
        && (
            GameDataManager.LoginData.building_silverKey > 0
            || (
                price.priceType == CostType.Gem
                && GameDataManager.LoginData.gem >= price.priceValue + GemReserve
                && GameDataManager.LoginData.gem < GemHoard
            )
        );

    private static bool IsTrayOpen => Uppermost<HomeTray>() is not null;

    private static bool TryWatchCrate(Bot bot)
    {
        // A slow answer can bring the crate under the map or a chest's roll, which then come first.
        if (Uppermost<ShopOpenPackPanel>() is { } crate)
        {
            if (crate.tapToContinueBtn.Interactable)
                TapPast(bot, "Crate");
        }
        else if (Uppermost<ShopPackReceivedPanel>() is not null)
            TapPast(bot, "CrateContents");
        else
            return false;
        return true;
    }

    private bool TryShop(Bot bot)
    {
        var tabs = Lobby.bottomTabGroup;
        var open = tabs.GetCunrrentIndexTab();
        if (Scene.Find<BuildingInfoPopup>() is { active: true } building)
            return bot.TryTap(building.upgradeBuildingBtn, "BuildingInfo")
                || bot.TryTap(building.closeButton, "BuildingInfo");
        // By the town he shops once a chapter, before the first night, when the lessons leave him the controls.
        if (
            open == BottomTabGroup.Home
            && (LevelManager.Current?.currentWave != 1 || !(Bot.CanTap(bot.Game.Battle.startWaveButton) || IsTrayOpen))
        )
            return false;

        // What the features give away may pay for the rest.
        var errand = errands.Find(errand => errand.Next() is not null);
        var wanted =
            errand.Mark is { } mark ? mark.Tab
            : WantsCrate ? BottomTabGroup.Shop
            : HasNews(BottomTabGroup.Buildings) ? BottomTabGroup.Buildings
            : HasNews(BottomTabGroup.Talents) ? BottomTabGroup.Talents
            : BottomTabGroup.Home;
        if (wanted != open)
            return bot.TryTap(tabs.GetBottomTabByIndex(wanted), $"Tab{open}");
        // A popup that lies over the tabs is for another habit to close.
        if (
            (WayTo(errand.Next?.Invoke()) ?? PurchaseOn(open)) is not { } control
            || !(Bot.CanTap(control) || Bot.CanTap(tabs.GetBottomTabByIndex(BottomTabGroup.Home)))
        )
            return false;
        Reach(bot, control, $"Spending{open}");
        return true;

        bool HasNews(int tab) => tabs.GetBottomTabByIndex(tab).NotiImg.Node.IsActive;
    }

    /// <summary>A button of the home screen may be folded into the tray.</summary>
    private static Component? WayTo(Component? control) =>
        control is { Node: { ActiveSelf: true, IsActive: false } } ? Lobby.mainGameUI.buttons.trayBtn : control;

    private static Component? PurchaseOn(int tab) =>
        tab switch
        {
            BottomTabGroup.Shop => Lobby.shopPanel.GetBuildingKeyButtonForTutorial(),
            BottomTabGroup.Buildings => GearHabits.WayBack
                ?? Lobby
                    .buildingListPanel.Node.GetAllInChildren<ItemBuildingRow>()
                    .Find(row => row.arrowLevelUp.IsActive && !row.blockItemBuildingRow.IsActive)
                    ?.itemBuildingBtn,
            BottomTabGroup.Talents when Lobby.talentPanel.popupTalentLevelup is { Node.IsActive: true } offer =>
                offer.upLevelBtn,
            BottomTabGroup.Talents => Lobby
                .talentPanel._bonusLevelTalents.ElementAtOrDefault(GameDataManager.LoginData.evolve.currentEvolveID)
                ?.statBtn,
            _ => null,
        };
}
