/*
 * Hands out the lobby's popups by type and leads the player to a screen. The properties keep
 * nothing themselves: each use goes to UIUtils.SharedInstance. ShowpanelByType turns the place
 * that a link names into a tab, a panel or both, choosing the tab first. OpenWithAnswer holds a
 * screen back until its data has come and drops it if the player has left the tab, and
 * CloseBrowsingPopups clears the way for a guide.
 */
using kwb.UI.RestoreEquipment;

namespace kwb.TitleScreen;

// The way to each of the lobby's screens. Asking for a popup makes it, but does not show it.
public sealed partial class TitleScreenController
{
    // Lobby.
    public NewFeaturePopup newFeaturePopup => Popups.GetPopup<NewFeaturePopup>();
    public ShowRewardItemsPanel showRewardItemsPanel => Popups.GetPopup<ShowRewardItemsPanel>();
    /// <summary>
    /// OnLoadDataStage sets posStage on it without showing it, so later calls have to return the
    /// same popup.
    /// </summary>
    public SelectStageUI StageUI => Popups.GetPopup<SelectStageUI>();
    /// <summary>
    /// AreCountersCovered asks isPopupActive instead, since reading this property would make the
    /// panel just to learn that it is not open.
    /// </summary>
    public WorldMapPanel worldMapPanel => Popups.GetPopup<WorldMapPanel>();
    public MyBagPopup myBagPopup => Popups.GetPopup<MyBagPopup>();
    public PopupLanguageSelectController popupLanguageSelectController =>
        Popups.GetPopup<PopupLanguageSelectController>();
    public LevelUpPanel levelUpPanel => Popups.GetPopup<LevelUpPanel>();
    public MenuPanel menuPanel => Popups.GetPopup<MenuPanel>();
    public AnnouncementPanel announcementPanel => Popups.GetPopup<AnnouncementPanel>();
    public InboxPanel inboxPanel => Popups.GetPopup<InboxPanel>();
    public EventsPanel eventsPanel => Popups.GetPopup<EventsPanel>();
    /// <summary>
    /// CounterOf reads this and eventMilestonePopup for task points, so such a claim can make them
    /// although nobody has opened them.
    /// </summary>
    public RewardPopup rewardPopup => Popups.GetPopup<RewardPopup>();
    public EventMilestonePopup eventMilestonePopup => Popups.GetPopup<EventMilestonePopup>();
    public RookieLoginGiftsPopup rookieLoginGiftsPopup => Popups.GetPopup<RookieLoginGiftsPopup>();
    public FirstPurchaseGiftPanel firstPurchaseGiftPanel => Popups.GetPopup<FirstPurchaseGiftPanel>();

    // Progression.
    public EquipmentPanel equipmentPanel => Popups.GetPopup<EquipmentPanel>();
    public BuildingPanel buildingPanel => Popups.GetPopup<BuildingPanel>();
    public EquipmentLevelUpPopup equipmentLevelUpPopup => Popups.GetPopup<EquipmentLevelUpPopup>();
    public EquipmentLevelDownPopup equipmentLevelDownPopup => Popups.GetPopup<EquipmentLevelDownPopup>();
    public RestoreEquipmentPopup restoreEquipmentPopup => Popups.GetPopup<RestoreEquipmentPopup>();
    public BuildingInfoPopup buildingInfoPopup => Popups.GetPopup<BuildingInfoPopup>();
    public UnifyPanel mergePanel => Popups.GetPopup<UnifyPanel>();
    public SideKickPanel sideKickPanel => Popups.GetPopup<SideKickPanel>();
    public MountPanel mountPanel => Popups.GetPopup<MountPanel>();
    public TechPartPanel techPartPanel => Popups.GetPopup<TechPartPanel>();

    // Shop.
    public ShopOpenPackPanel shopOpenPackPanel => Popups.GetPopup<ShopOpenPackPanel>();
    public ShopPackReceivedPanel shopPackReceivedPanel => Popups.GetPopup<ShopPackReceivedPanel>();
    public CongratsPopup congratsPopup => Popups.GetPopup<CongratsPopup>();
    public ShopDailyConfirmPopup shopDailyConfirmPopup => Popups.GetPopup<ShopDailyConfirmPopup>();
    public ChoiceChestPopup choiceChestPopup => Popups.GetPopup<ChoiceChestPopup>();
    public GrowthFundsPanel growthFundsPanel => Popups.GetPopup<GrowthFundsPanel>();
    public EndlessGoodiesControl endlessGoodiesPopup => Popups.GetPopup<EndlessGoodiesControl>();
    public OutOfGoldPopup outOfGoldPopup => Popups.GetPopup<OutOfGoldPopup>();
    public NeedMoreUpgradePopup needMoreUpgradePopup => Popups.GetPopup<NeedMoreUpgradePopup>();
    public StarterPackPanel starterPackPanel => Popups.GetPopup<StarterPackPanel>();
    public NewStarterPackPanel newstarterPackpanel => Popups.GetPopup<NewStarterPackPanel>();
    public KickStartPack299Control kickStartPack299Popup => Popups.GetPopup<KickStartPack299Control>();
    public KickStartPack499Control kickStartPack499Popup => Popups.GetPopup<KickStartPack499Control>();
    public NewbieUpSaleControl newbieUpSalePopup => Popups.GetPopup<NewbieUpSaleControl>();
    public PurpleGauntletPopup purpleGauntletPopup => Popups.GetPopup<PurpleGauntletPopup>();
    public PiggyBankPopup PiggyBankPopup => Popups.GetPopup<PiggyBankPopup>();

    // Events and campaigns.
    public CRMButtonList crmButtonControl => Popups.GetPopup<CRMButtonList>();
    public CRMPopupPanel crmPopupPanel => Popups.GetPopup<CRMPopupPanel>();
    public LiveOpsShop liveOpsShop => Popups.GetPopup<LiveOpsShop>();

    private static UIUtils Popups => UIUtils.SharedInstance;

    /// <summary>A guide lets only its target be tapped, so one of these over the target could never be closed.</summary>
    /// <param name="target">The popup that holds this stays open.</param>
    public void CloseBrowsingPopups(Component? target = null)
    {
        foreach (var popup in Scene.FindAll<Panel>().FindAll(panel => panel is IBrowsingPopup))
        {
            // Alpha above 0 stands for being open, so popups made but not shown are passed over.
            // Without a target the search is for null, which matches no component, and no open
            // popup is spared.
            if (popup.canvasGroup.Alpha > 0 && !popup.Node.GetAllInChildren<Component>(true).Contains(target!))
                popup.Hide();
        }
    }

    /// <summary>
    /// Opens a screen once what it shows has come, unless the player has moved on by then: in the night it would take the
    /// hero from him. A wait screen that the caller has put up goes.
    /// </summary>
    /// <param name="fetch">Calls the first if there is an answer, and the second if not.</param>
    public void OpenWithAnswer(Action<Action, Action> fetch, Action open)
    {
        var tab = bottomTabGroup.GetCunrrentIndexTab();
        // Both outcomes pass through GoOn, so a player who has moved on is spared the message
        // about a failure as well. If fetch calls neither, the wait screen stays.
        fetch(() => GoOn(open), () => GoOn(Protocol_Set.TellNoAnswer));

        void GoOn(Action next)
        {
            // Comes before the test, or a player who changed tabs would be left behind the wait
            // screen.
            Protocol_Set.HideWaitScreens();
            // IsAlive is first, as the scene may have been replaced meanwhile. The tab alone is
            // not enough: Hide selects Home, so a request made from Home would still match after
            // the lobby has closed. A player who left the tab and came back passes.
            if (this.IsAlive() && rootTitleScreen.IsActive && bottomTabGroup.GetCunrrentIndexTab() == tab)
                next();
        }
    }

    public void OpenLanguagePopup() => popupLanguageSelectController.Show();

    /// <summary>
    /// Switches the tab before opening what belongs to it. A locked daily challenge matches no
    /// case, so its link does nothing and the tab stays as it was; the same goes for a new
    /// ScreenType until it gets a case here.
    /// </summary>
    public void ShowpanelByType(ScreenType type)
    {
        switch (type)
        {
            case ScreenType.MainScreen:
                bottomTabGroup.SelectBottom(BottomTabGroup.Home);
                break;
            case ScreenType.DailyEvent:
                bottomTabGroup.SelectBottom(BottomTabGroup.Home);
                DailyEventPanel.Open("lobby_button");
                break;
            case ScreenType.Trials:
                bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
                TrialsPanel.Open();
                break;
            case ScreenType.DailyChallenge when GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYCHALLENGE):
                bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
                DailyChallengePanel.Open();
                break;
            case ScreenType.Shop:
                bottomTabGroup.SelectBottom(BottomTabGroup.Shop);
                shopPanel.Show();
                break;
            // These sections share the shop's tab, and the type goes along so that SelectBottom
            // knows which was meant.
            case ScreenType.DailyShop
            or ScreenType.SupplyCrateShop
            or ScreenType.BuildingShop
            or ScreenType.GemPackShop
            or ScreenType.GoldPackShop:
                bottomTabGroup.SelectBottom(BottomTabGroup.Shop, type);
                break;
            case ScreenType.Building:
                bottomTabGroup.SelectBottom(BottomTabGroup.Buildings);
                break;
            // All of these start from the buildings tab, where the building panel is given the
            // type to lead on from.
            case ScreenType.Equipment
            or ScreenType.MergeEquipment
            or ScreenType.MergeBuilding
            or ScreenType.SideKick
            or ScreenType.Mount
            or ScreenType.TechPart:
                bottomTabGroup.SelectBottom(BottomTabGroup.Buildings);
                buildingPanel.ShowOnTheWayTo(type);
                break;
            case ScreenType.DigBoard:
                bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
                // The same panel holds the shovel count to which CounterOf sends claimed shovels.
                Popups.ShowPopup<FarmPanel>();
                break;
            case ScreenType.MeteorFall:
                bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
                MeteorFallPanel.Open();
                break;
            case ScreenType.DailyMissions:
                bottomTabGroup.SelectBottom(BottomTabGroup.Home);
                rewardPopup.ShowTab(0);
                break;
            // Opens over whichever tab is selected, so the player stays where he was.
            case ScreenType.EnergyPopup:
                Popups.ShowPopup<EnergyPanel>();
                break;
            case ScreenType.Evolve:
                bottomTabGroup.SelectBottom(BottomTabGroup.Talents);
                break;
            case ScreenType.Patrol or ScreenType.PatrolQuickEarning:
                // Set either way before the patrol screen opens, so a plain Patrol link clears the
                // true that an earlier quick-earning link may have left.
                mainGameUI.openQuickPatrol = type == ScreenType.PatrolQuickEarning;
                mainGameUI.ShowPatrolUI();
                break;
        }
    }
}
