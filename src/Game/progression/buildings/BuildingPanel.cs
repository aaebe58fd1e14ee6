/*
 * Loads and shows the building tab, and leads on to the merge, gear, side-kick and mount screens.
 * Show, Refresh, the cancel button and the answer to an equip request all end in OnLoadData, which
 * reads the data anew and then redraws slots, grids, locks, hints and badges from it. GetDatas
 * must run first there, because the later steps share the lists that it fills. Sorting is lighter:
 * it reorders the loaded list and redraws only the spare grid and the totals.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

/// <summary>The building tab: the six equipped buildings over the spare ones, and the ways to the rest of the loadout.</summary>
public sealed partial class BuildingPanel : Panel, IBuildingTabScreen
{
    /// <summary>Spares to a row, for each column of the page.</summary>
    private const int elementInRow = 4;

    public Button sortBtn = null!,
        unifyBtn = null!;
    public LoadoutEntry equipmentEntry = null!,
        sidekickEntry = null!,
        mountEntry = null!;
    public Label sortTxt = null!,
        orderHint = null!;

    /// <summary>The parent of the grid's tiles.</summary>
    public Node targetPosBuildingItem = null!;

    /// <summary>The heading and the tiles of the buildings that the player has yet to win.</summary>
    public Node lockTitlePanel = null!,
        lockGroupPanel = null!;

    public BroadPlace page = null!;

    /// <summary>One for each slot from <see cref="EquipmentEquipSlot.Tower1"/> on.</summary>
    public List<BuildingItem> equipedItems = [];
    public Node notiMerge = null!;
    public ScrollView scrollRectBuilding = null!;

    /// <summary>
    /// By slot, in the order of equipedItems, with null for an empty slot.
    /// </summary>
    private List<EquipmentData?> buildingEquippedDatas = [];
    private List<EquipmentData> buildingDatas = [];
    /// <summary>
    /// Set by Show and cleared by ScaleUI, so the spares pop in one by one only on opening; a later
    /// sort or reload shows them at once.
    /// </summary>
    private bool onShowPanelEffect;

    public Button equipmentBtn => equipmentEntry.button;
    public Button sidekickBtn => sidekickEntry.button;
    public Button mountBtn => mountEntry.button;
    public Node notiEquipment => equipmentEntry.badge.Node;
    public Node notiSideKick => sidekickEntry.badge.Node;
    public Node notiMount => mountEntry.badge.Node;

    /// <summary>The grid's tiles that are in use.</summary>
    public List<BuildingItem> buildingItems { get; private set; } = [];
    public List<BuildingItem> lockedItems { get; private set; } = [];
    public EquipmentPanelSortType SortType { get; private set; }

    /// <summary>Something behind this screen is worth a look.</summary>
    public static bool HasNews =>
        GearBadge() is not null
        || CompanionDoors.HaveNews
        || Gear.IsMergeAbleB()
        || BuildingConfigs.OwnedItems().Any(IsUnlistedAndReady);

    protected override Node Layer => Lobby.tabPages;

    private static EquipmentPanel Gear => Lobby.equipmentPanel;

    public override void Show()
    {
        Node.BringToFront();
        base.Show();
        // OnOpenEquipment leaves the gear screen set to EQUIPMENT, so the choice is put back
        // whenever this tab opens.
        Gear.selectedType = EquipmentPanelSelectedType.BUILDING;
        // Must precede OnLoadData, which reads the flag and clears it on the way.
        onShowPanelEffect = true;
        OnLoadData();
    }

    public override void Hide()
    {
        base.Hide();
        // The list's rows and the badge on its door to this tab may be out of date after changes
        // made here.
        Lobby.buildingListPanel.LoadDataUIBuildingRow();
    }

    /// <summary>Follows a link to a screen that lies behind this one, as far as it is open.</summary>
    public void ShowOnTheWayTo(ScreenType screen)
    {
        Show();
        if (screen == ScreenType.MergeBuilding)
            ShowMergePanel();
        else if (screen == ScreenType.SideKick)
            OnOpenSideKick();
        else if (screen == ScreenType.Mount)
            OnOpenMount();
        else
            OnOpenEquipment();
        // MergeEquipment and TechPart both take the last branch above, so the gear screen opens
        // first. Its entry may refuse, and Gear.active then keeps the deeper screen from opening.
        if (screen == ScreenType.MergeEquipment && Gear.active)
            Gear.ShowMergePanel();
        else if (screen == ScreenType.TechPart && Gear.active)
            Gear.techPartDoor.Open();
    }

    /// <summary>For a screen that has changed something, whether or not the tab is open behind it.</summary>
    public void Refresh()
    {
        // A closed tab needs nothing, since Show loads everything again.
        if (active)
            OnLoadData();
    }

    public void OnLoadData()
    {
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Equipment);
        GetDatas();
        LoadEquippedItems();
        // Ends any pending choice of a slot, and makes all six tiles tappable and undimmed again,
        // which SetData does not do.
        ShowChoice(null);
        LoadEquipmentItems(false);
        LoadLockedItems();
        equipmentEntry.ShowLock(!GameDataHelper.isUnlocked(UNLOCK_EQUIPMENT));
        sidekickEntry.ShowLock(!GameDataHelper.isUnlocked(UNLOCK_SIDEKICK));
        mountEntry.ShowLock(!GameDataHelper.isUnlocked(UNLOCK_MOUNT));
        // The hint about towers needs both: the tutorial battles are below AllTaughtStep, and a
        // Nano Shield Tower is in a slot.
        orderHint.Node.Says(
            PlayerDataPrefabs.NumberTutBattle < BuildingTower.AllTaughtStep
            && buildingEquippedDatas.Exists(item => item?.equipmentId == BuildingItemId.NanoShieldTower)
                ? "BUILDING_TAB_FIRST_TOWERS"
                : "BUILDING_TAB_FIRST"
        );
        notiMerge.SetActive(Gear.IsMergeAbleB());
        SetNotiEquipment();
        LoadCompanions();
    }

    public void GetDatas()
    {
        EquipmentDataHelper.GetAllEquipmentList().ForEach(item => item.FakeData());
        // A list of its own, so that reordering it leaves listMetaBuildings as it is.
        buildingDatas = [.. BuildingMetaHelper.listMetaBuildings];
        buildingEquippedDatas = EquipmentDataHelper.GetEquipedSlot(addBasic: false, addBuilding: true);
    }

    public void LoadEquipmentItems(bool isSortNewest)
    {
        LOCHelper.SetLOCTextByKey(sortTxt, ItemOrder.TextKeyOf(SortType));
        // The newest-first order compares data IDs as plain text and leaves SortType alone, so the
        // next ordinary load returns to the player's chosen order.
        buildingDatas = isSortNewest
            ? [.. buildingDatas.OrderByDescending(item => item.dataId, StringComparer.Ordinal)]
            : buildingDatas.Sorted(SortType);
        ScaleUI();
        RefeshCombat(false);
    }

    public void ScaleUI()
    {
        // Except keeps the sorted order and drops the equipped copies; nulls from empty slots
        // match nothing. Another copy of an equipped building stays in the grid.
        var spares = buildingDatas.Except(buildingEquippedDatas).Where(item => item!.currentRarity >= Rarity.Normal);
        // The delay depends on the tile's place and on the tiles to a row: with two page columns
        // that is 4 × 2 = 8.
        buildingItems = targetPosBuildingItem.ShowEach(
            spares.Index(),
            (BuildingItem tile, (int Index, EquipmentData? Item) spare) =>
                tile.SetData(
                    spare.Item!,
                    false,
                    onShowPanelEffect ? TileGrid.ShowDelay(spare.Index, elementInRow * page.Columns) : 0
                )
        );
        onShowPanelEffect = false;
    }

    public void LoadLockedItems()
    {
        // Compared with buildingDatas and not with the spares, so that an equipped building is not
        // listed as still to be won.
        lockedItems = lockGroupPanel.ShowEach(
            GameDataManager.itemInfoDatas.listItemInfo.Where(info =>
                GameHelper.isEquipmentBuilding(info.item_id)
                && !buildingDatas.Exists(owned => owned.equipmentId == info.item_id)
            ),
            (BuildingItem tile, ItemInfoData info) => tile.SetData(info.AsUnowned(), isEquiped: false)
        );
        lockTitlePanel.SetActive(lockedItems is [_, ..]);
    }

    public void LoadEquippedItems()
    {
        foreach (var (tile, item) in equipedItems.Zip(buildingEquippedDatas))
        {
            // Clearing matters beyond the picture: OnSelectItem takes a slot whose Data is null as
            // free.
            if (item is null)
                tile.Clear();
            else
                tile.SetData(item, isEquiped: true);
        }
    }

    public void SetNotiEquipment()
    {
        var picture = GearBadge();
        notiEquipment.SetActive(picture is not null);
        // Without a picture the badge is merely hidden and keeps its last sprite.
        if (picture is not null)
            equipmentEntry.badge.Sprite = Art.Get(picture);
    }

    public void OnOpenEquipment()
    {
        if (!equipmentEntry.Admits("MENU_EQUIP_MY_EQUIPMENT", "KEY_PLAY_CHAPTER_4_ONE_TIMES_TO_UNLOCK"))
            return;
        Gear.selectedType = EquipmentPanelSelectedType.EQUIPMENT;
        Gear.Show();
        Lobby.uiTutorial.NextStep();
    }

    public void ShowMergePanel()
    {
        // The gear screen serves gear and buildings alike, so it must be told which before its
        // merge panel opens.
        Gear.selectedType = EquipmentPanelSelectedType.BUILDING;
        Gear.ShowMergePanel();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        sortBtn.AddListener(() =>
        {
            SortType = SortType.Next();
            LoadEquipmentItems(false);
        });
        unifyBtn.AddListener(ShowMergePanel);
        // Reloading is also what closes the choice, through ShowChoice(null).
        cancelEquipFullSlotBtn.AddListener(OnLoadData);
        equipmentBtn.AddListener(OnOpenEquipment);
        sidekickBtn.AddListener(OnOpenSideKick);
        mountBtn.AddListener(OnOpenMount);
    }

    /// <summary>The building can be levelled up, and only from here.</summary>
    public static bool IsUnlistedAndReady(EquipmentData building) =>
        !building.checkUnlockBuildingChapter && ItemBuildingRow.CanLevelUp(building);

    /// <summary>A merge comes first; else the last slot that can be improved has the word.</summary>
    private static string? GearBadge()
    {
        if (!GameDataHelper.isUnlocked(UNLOCK_EQUIPMENT))
            return null;
        if (Gear.IsMergeAbleE() || CompanionDoors.TechPartsHaveNews)
            return News.Choice.Picture;
        // Within a slot the arrow for a level goes before the star for a better item. Across slots
        // the last picture wins: arrow, star, none gives the star.
        return EquipmentDataHelper
            .BasicEquipmentSlot.Select(slot =>
                slot.Value?.IsReadyToLevelUp == true ? "Icons/ArrowUp"
                : EquipmentDataHelper.HasBetterFor(slot.Key) ? "Icons/Star"
                : null
            )
            .LastOrDefault(picture => picture is not null);
    }
}
