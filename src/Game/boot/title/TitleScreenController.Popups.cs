/*
 * Gives access to the lobby's popups and turns a ScreenType into the place where the player should
 * land. The properties ask UIUtils anew on each access and keep nothing here. ShowpanelByType
 * mostly selects a tab of the bottom bar, and for some types it also shows a panel or sets a flag.
 */
namespace kwb.TitleScreen;

// The way to each of the lobby's screens. Asking for a popup makes it, but does not show it.
public sealed partial class TitleScreenController
{
    public NewFeaturePopup newFeaturePopup => Popups.GetPopup<NewFeaturePopup>(parent: Popups.rewardParent);
    public ShowRewardItemsPanel showRewardItemsPanel =>
        Popups.GetPopup<ShowRewardItemsPanel>(parent: Popups.rewardParent);
    public SelectStageUI StageUI => Popups.GetPopup<SelectStageUI>();
    public WorldMapPanel worldMapPanel => Popups.GetPopup<WorldMapPanel>();
    public ShopOpenPackPanel shopOpenPackPanel => Popups.GetPopup<ShopOpenPackPanel>();
    public ShopPackReceivedPanel shopPackReceivedPanel => Popups.GetPopup<ShopPackReceivedPanel>();
    public CongratsPopup congratsPopup => Popups.GetPopup<CongratsPopup>();
    public MyBagPopup myBagPopup => Popups.GetPopup<MyBagPopup>();
    public PopupLanguageSelectController popupLanguageSelectController =>
        Popups.GetPopup<PopupLanguageSelectController>();

    public EquipmentPanel equipmentPanel => Popups.GetPopup<EquipmentPanel>(below_header: true);
    public BuildingInfoPopup buildingInfoPopup => Popups.GetPopup<BuildingInfoPopup>(parent: Popups.buildingInfoParent);

    private static UIUtils Popups => UIUtils.SharedInstance;

    /// <summary>A guide lets only its target be tapped, so one of these over the target could never be closed.</summary>
    public void CloseBrowsingPopups()
    {
        // These go by type instead of through the properties above, since reading a property would
        // make a popup just to hide it.
        Popups.HidePopup<SelectStageUI>();
        Popups.HidePopup<MyBagPopup>();
        Popups.HidePopup<WorldMapPanel>();
    }

    public void OpenLanguagePopup() => popupLanguageSelectController.Show();

    public void ShowpanelByType(ScreenType type)
    {
        // TODO(liveops/later): DailyChallenge and DailyEvent go on to their popups.
        // TODO(progression/later): MergeEquipment opens the merge popup on the hero's gear.
        switch (type)
        {
            case ScreenType.MainScreen or ScreenType.DailyEvent:
                bottomTabGroup.SelectBottom(BottomTabGroup.Home);
                break;
            case ScreenType.Trials:
            // The when clause belongs to this label alone: Trials selects the tab unconditionally,
            // while a DailyChallenge that is still locked matches no case and leaves the screen as
            // it is.
            case ScreenType.DailyChallenge when GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYCHALLENGE):
                bottomTabGroup.SelectBottom(BottomTabGroup.Modes);
                break;
            case ScreenType.Shop:
                bottomTabGroup.SelectBottom(BottomTabGroup.Shop);
                shopPanel.Show();
                break;
            case ScreenType.BuildingShop:
                bottomTabGroup.SelectBottom(BottomTabGroup.Shop);
                break;
            case ScreenType.DailyShop or ScreenType.GemPackShop:
                // The type is passed along here, because the tab alone would not tell the daily
                // shop from the gem packs.
                bottomTabGroup.SelectBottom(BottomTabGroup.Shop, type);
                break;
            case ScreenType.Equipment or ScreenType.Building:
                bottomTabGroup.SelectBottom(BottomTabGroup.Buildings);
                break;
            case ScreenType.Evolve:
                bottomTabGroup.SelectBottom(BottomTabGroup.Talents);
                break;
            case ScreenType.Patrol or ScreenType.PatrolQuickEarning:
                // The flag is set before the patrol UI is shown, and for both types, so that a
                // plain Patrol clears a true left by an earlier PatrolQuickEarning. No tab is
                // selected.
                mainGameUI.openQuickPatrol = type == ScreenType.PatrolQuickEarning;
                mainGameUI.ShowPatrolUI();
                break;
        }
    }
}
