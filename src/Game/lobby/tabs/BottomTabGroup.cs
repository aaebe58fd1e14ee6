using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

/// <summary>The lobby's bar of five tabs, of which one is selected.</summary>
public sealed class BottomTabGroup : Component
{
    /// <summary>Posted with a <see cref="ScreenType"/> to have that screen's badge worked out again.</summary>
    public const string BottomNotification = "Notification.BottomNotification";

    public const int Shop = 0,
        Buildings = 1,
        Home = 2,
        Modes = 3,
        Talents = 4;

    /// <summary>Canvas units.</summary>
    public const float Height = 160;

    public List<BottomTab> _bottomTabs = [];

    /// <summary>The screen of each tab.</summary>
    public List<Panel> _panels = [];

    private BottomTab? _bottomTabSelected;

    /// <summary>The page of another tab lies over the town.</summary>
    public bool IsTownCovered => Node.IsActive && GetCunrrentIndexTab() != Home;

    public BottomTab GetBottomTabByIndex(int index) => _bottomTabs[index];

    public int GetCunrrentIndexTab() => _bottomTabs.FindIndex(tab => tab.IsActive) is >= 0 and var index ? index : Home;

    /// <summary>The tab whose own page holds the control.</summary>
    public BottomTab? TabWith(Widget control) =>
        _panels.FindIndex(page => control.Node.IsWithin(page.Node)) is >= 0 and var index ? _bottomTabs[index] : null;

    /// <summary>Follows a link to a tab, which leaves whatever lies over the tabs.</summary>
    /// <param name="section">Where to scroll to in the shop.</param>
    public void SelectBottom(int value, ScreenType section = ScreenType.Shop)
    {
        Lobby.CloseBrowsingPopups();
        _bottomTabs[value == Talents && !GameDataHelper.isUnlocked(UNLOCK_EVOLVE) ? Home : value].Select();
        if (value == Shop)
            Lobby.shopPanel.ScrollToPosition(section);
    }

    public void UpdateNotificationShopBottom()
    {
        var shop = Lobby.shopPanel;
        var isBadged = GameDataHelper.isUnlocked(UNLOCK_SHOP) && shop.FreeSection is not null;
        _bottomTabs[Shop].Tell((shop.HasDailyGift ? News.Gift : News.Choice).If(isBadged));
    }

    public void UpdateNotificationEquipmentBottom()
    {
        var isOpen = GameDataHelper.isUnlocked(UNLOCK_BUILDING_EQUIPMENT);
        SetBadge(Buildings, isOpen && EquipmentDataHelper.equipmentDatasDict.Values.Any(HasFragmentsToLevel));
        _bottomTabs[Buildings].HasNewsBehind = isOpen && BuildingPanel.HasNews;
    }

    public void UpdateNotificationEvolveBottom() =>
        SetBadge(Talents, GameDataHelper.isUnlocked(UNLOCK_EVOLVE) && Lobby.talentPanel.UpdateNotification());

    public void CheckGoldAndDNA(int gold, int dna) => UpdateNotificationEvolveBottom();

    public void UpdateNotificationTrials(News news)
    {
        if (GameDataHelper.isUnlocked(UNLOCK_DAILYCHALLENGE))
            _bottomTabs[Modes].Tell(news);
        // The mine opens before the badge does.
        _bottomTabs[Modes].HasNewsBehind = news != News.None;
    }

    public void OnCheckBottomNotification(object? sender, object? args)
    {
        if (args is ScreenType.Shop)
            UpdateNotificationShopBottom();
        else if (args is ScreenType.Equipment)
            UpdateNotificationEquipmentBottom();
        else if (args is ScreenType.Evolve)
            UpdateNotificationEvolveBottom();
    }

    protected override void OnCreate()
    {
        foreach (var (index, tab) in _bottomTabs.Index())
            tab.RegisterPanel(index, _panels[index], OnTab);
        this.AddObserver(OnCheckBottomNotification, BottomNotification);
        (_bottomTabSelected = _bottomTabs[Home]).IsActive = true;
    }

    protected override void OnDestroy() => this.RemoveObserver(OnCheckBottomNotification, BottomNotification);

    private static bool HasFragmentsToLevel(EquipmentData item) =>
        item.checkUnlockBuildingChapter && ItemBuildingRow.CanLevelUp(item);

    /// <summary>What these tabs have is paid for with gold or fragments.</summary>
    private void SetBadge(int tab, bool isOn) => _bottomTabs[tab].Tell(News.Choice.If(isOn));

    private void OnTab(BottomTab tab)
    {
        _bottomTabSelected?.UnSelect();
        // Not only the buildings' own tab brings another loadout: a crate in the shop may hold a new tower.
        Lobby.loadoutWatch.Check();
        _bottomTabSelected = tab;
        LevelManager.Current?.ResumeMusic();
        Lobby.header.Node.SetActive(tab != _bottomTabs[Home]);
        if (tab != _bottomTabs[Home])
            return;
        Lobby.mainGameUI.SetValueCRM(CRMLocationCheckEnum.BACK_MAIN_MENU, false);
        Lobby.TryLoadIAPValuePack(IAPValuePackType.Eqpt);
        Lobby.OnLoadEventsData();
    }

    /// <param name="screens">One for each tab, from the left.</param>
    public static Node Build(params Panel[] screens) =>
        Ui.Piece<BottomTabGroup>(bar =>
        {
            var row = Ui.Row(
                BottomTab.Build(nameof(Shop), "Lobby/Shop", UNLOCK_SHOP),
                BottomTab.Build(nameof(Buildings), "Lobby/Buildings", UNLOCK_BUILDING_EQUIPMENT),
                BottomTab.Build(nameof(Home), "Icons/Home", UNLOCK_COUNT),
                BottomTab.Build(nameof(Modes), "Icons/Trophy", UNLOCK_DAILYCHALLENGE),
                BottomTab.Build(nameof(Talents), "Lobby/Talents", UNLOCK_EVOLVE)
            );
            (bar._bottomTabs, bar._panels) = (row.GetAllInChildren<BottomTab>(includeInactive: true), [.. screens]);
            return row.Gap(6).Pad(8).At(Spot.Bottom).With(new HudPiece());
        });
}
