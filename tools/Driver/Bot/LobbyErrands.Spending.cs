namespace Duskmere.Testing;

// The errands come first, since what they bring pays for the buildings and the talents.
public sealed partial class LobbyErrands
{
    private readonly List<(Func<Component?> Next, ErrandAttribute Mark)> errands =
    [
        .. Marked.Calls<ErrandAttribute, Func<Component?>>(),
    ];

    /// <summary>The tab's badge would not do: it also tells of what he leaves alone.</summary>
    private static bool CanLevelAListedBuilding =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT)
        && BuildingConfigs
            .OwnedItems()
            .Any(item => item.checkUnlockBuildingChapter && ItemBuildingRow.CanLevelUp(item));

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
        if (Bot.Find<BuildingInfoPopup>() is { active: true } building)
            return bot.TryTap(building.upgradeBuildingBtn, "BuildingInfo")
                || bot.TryTap(building.closeButton, "BuildingInfo");
        // By the town he shops once a chapter, before the first night, when the lessons leave him the controls.
        if (
            open == BottomTabGroup.Home
            && (LevelManager.Current?.currentWave != 1 || !(Bot.CanTap(bot.Game.Battle.startWaveButton) || IsTrayOpen))
        )
            return false;

        var errand = errands.Find(errand => (errand.Mark.IsBasic || !bot.IsBare) && errand.Next() is not null);
        var wanted =
            errand.Mark is { } mark ? mark.Tab
            : CanLevelAListedBuilding ? BottomTabGroup.Buildings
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
