/*
 * Runs the gear screen: opening and closing it, switching between gear and buildings, and keeping
 * slots, stats and badges in step with what is owned. Show and SelectMode both end in OnLoadData,
 * which has GetDatas split the items into equipped and spare, fills the tiles from those lists and
 * then sets the buttons and badges. selectedType decides which items are listed, and the page's
 * column count decides whether both sets of slots are seen at once. Hide picks the gun for battle
 * and sends the slots to the server.
 */
namespace kwb.UI;

/// <summary>The orders in which owned gear is listed.</summary>
public enum EquipmentPanelSortType
{
    /// <summary>
    /// The panel starts with this order, as its sort field is never given another initial value.
    /// Member names also form the text keys in ItemOrder.
    /// </summary>
    Rarity,
    Slot,
    /// <summary>
    /// Has to stay last, because ItemOrder.Next adds one to the others and wraps from here to
    /// Rarity.
    /// </summary>
    Level,
}

/// <summary>The pages of the gear screen.</summary>
public enum EquipmentPanelSelectedType
{
    EQUIPMENT,
    BUILDING,
    /// <summary>
    /// Lists and slots treat this like BUILDING, since ShowsGear is false, but the merge button's
    /// badge stays off.
    /// </summary>
    SIDEKICK,
}

/// <summary>The gear screen: what is equipped and what else is owned. Each reload works out the hero's stats from the gear.</summary>
public sealed partial class EquipmentPanel : Panel, IBuildingTabScreen
{
    private const string ANIM_SHOW_TRIGGER = "Show",
        WEAPON_ID_NAME = "WeaponId",
        WEAPON_RARITY_NAME = "WeaponRarity";

    public Button sortBtn = null!,
        unifyBtn = null!,
        backButton = null!,
        EquipmentButton = null!,
        BuildingButton = null!;
    public Node gearChosen = null!,
        buildingsChosen = null!;

    /// <summary>One tile for each <see cref="EquipmentEquipSlot"/>, in order.</summary>
    public List<EquipmentItem> equipedItems = [];
    public Label atkTxt = null!,
        hpTxt = null!,
        sortTxt = null!,
        titleTxt = null!;

    /// <summary>The slots of the hero, and of the town. In a tall window they take turns.</summary>
    public Node myEquipmentPanel = null!,
        myBuildingPanel = null!;

    /// <summary>The badges on the merge button and on the two mode buttons.</summary>
    public Node notiIcon = null!,
        notiE = null!,
        notiB = null!;
    public Animator characterAnimator = null!;
    public Image characterGun = null!;
    public EquipmentPanelSelectedType selectedType = EquipmentPanelSelectedType.BUILDING;

    public BroadPlace page = null!;

    /// <summary>Room beside the title, with the hero's slots, for the way to the tech parts.</summary>
    public Node techPartRoom = null!;
    public TechPartDoor techPartDoor = null!;

    /// <summary>
    /// One entry for each slot, in slot order, with null for an empty slot. It is paired with
    /// equipedItems by position.
    /// </summary>
    private List<EquipmentData?> equipedDatas = [];

    /// <summary>What the grid shows: the mode's items that are not equipped.</summary>
    private List<EquipmentData> equipmentDatas = [];
    private List<DesignData> designDatas = [];
    private List<MaterialData> materialDatas = [];

    protected override Node Layer => Lobby.tabPages;

    private bool ShowsGear => selectedType == EquipmentPanelSelectedType.EQUIPMENT;
    /// <summary>
    /// Read from the tile and not from equipedDatas, so it is current only once
    /// UpdateEquipmentItems has filled the slots.
    /// </summary>
    private EquipmentData? Weapon => equipedItems[(int)EquipmentEquipSlot.Weapon].Data;
    private static EquipmentDataResponse? Owned => GameDataManager.LoginData.equipmentDataResponse;

    public override void Show()
    {
        Node.BringToFront();
        base.Show();
        HalvoTracking.Instance.Track_Client_Enter_Meta("equipment", "lobby_button");
        // Must be set before OnLoadData, whose item load reads the flag and clears it.
        onShowPanelEffect = true;
        scrollRectEquipment.NormalizedY = 1;
        OnLoadData(false);
    }

    public override void Hide()
    {
        // Without this, hiding a closed panel would choose the gun and send the slots again.
        if (!Node.IsActive)
            return;
        base.Hide();
        LoadCharacterData();
        // A change that is under way carries the slots itself.
        if (!IsChanging)
            Protocol_Set.Protocol_UpdateEquipedSlot_Request(
                Owned?.equipedData ?? new(),
                GameDataManager.ReloadLoginData
            );
        Lobby.buildingPanel.Refresh();
    }

    public void OnLoadData(bool isCheckTutorial)
    {
        UpdateEquipmentItems();
        // A reload drops a pending slot choice, by the same call as the cancel button.
        ShowChoice(null);
        // Cleared only after the tiles are loaded, so a request to skip the delays covers this one
        // reload.
        cancelEffect = false;

        (EquipmentButton.Interactable, BuildingButton.Interactable) = (!ShowsGear, ShowsGear);
        gearChosen.SetActive(ShowsGear);
        buildingsChosen.SetActive(!ShowsGear);
        techPartDoor.Redraw();
        ShowSlots();

        notiIcon.SetActive(
            ShowsGear ? IsMergeAbleE() : selectedType == EquipmentPanelSelectedType.BUILDING && IsMergeAbleB()
        );
        // The gear badge also lights for a slot that can be levelled up or given better gear,
        // while the building badge counts merges alone. Both are worked out in either mode.
        notiE.SetActive(EquipmentDataHelper.BasicEquipmentSlot.Keys.Any(CanImproveSlot) || IsMergeAbleE());
        notiB.SetActive(IsMergeAbleB());
    }

    public void UpdateEquipmentItems()
    {
        GetDatas();
        // Pairing stops at the shorter list, so a slot without an entry would keep its old
        // content; an empty slot therefore needs a null entry to be cleared.
        foreach (var (tile, item) in equipedItems.Zip(equipedDatas))
        {
            if (item is null)
                tile.Clear();
            else
                tile.SetData(item);
        }
        LoadEquipmentItems();
        LoadDesignItems();
        LoadMaterialItems();
        // Comes after the slots are filled, because the hero's gun is read from the weapon tile.
        LoadEquipedData();
    }

    public void GetDatas()
    {
        EquipmentDataHelper.GetAllEquipmentList().ForEach(item => item.FakeData());
        EquipmentDataHelper.BindBasicEquipedItems();
        equipedDatas = EquipmentDataHelper.GetEquipedSlot(addBasic: true, addBuilding: true);
        // FindAll returns a new list, so leaving out equipped items and sorting later do not
        // disturb the shared lists.
        equipmentDatas = (
            ShowsGear ? EquipmentDataHelper.listBasicItems : BuildingMetaHelper.listMetaBuildings
        ).FindAll(item => !equipedDatas.Contains(item));
        // The two flags must differ for a design to stay: with gear shown (true) a glove design
        // (false) is kept, and a tower design (true) is dropped. Materials follow the same test,
        // except that those of type All appear in both modes.
        designDatas = Owned?.designs?.FindAll(design => design.type.IsBuilding != ShowsGear) ?? [];
        materialDatas =
            Owned?.materials?.FindAll(material =>
                material.type == EquipmentType.All || material.type.IsBuilding != ShowsGear
            ) ?? [];
    }

    /// <summary>Makes <see cref="Loadout.stats"/> afresh from the hero's base and the gear that is worn.</summary>
    public void LoadEquipedData()
    {
        this.PostNotification(BottomTabGroup.BottomNotification, ScreenType.Equipment);
        LoadoutHelper.RefreshStats(out var stats);
        // The shown total is the stat applied to a base of 0, and the cast drops the fraction, so
        // 120.9 reads 120.
        atkTxt.Text = $"{(int)stats[StatType.BulletDamage].Modify(0)}";
        hpTxt.Text = $"{(int)stats[StatType.MaxHP].Modify(0)}";
        LoadAnimation(Weapon);
    }

    public void LoadAnimation(EquipmentData? weapon)
    {
        // With no weapon the id becomes 0, the rarity keeps its last value and the picture falls
        // back to the starting gun.
        characterAnimator.SetInt(WEAPON_ID_NAME, weapon?.equipmentId ?? 0);
        if (weapon is not null)
            characterAnimator.SetInt(WEAPON_RARITY_NAME, (int)weapon.currentRarity);
        characterGun.Sprite = Art.Find($"Icon/icon_skill_{weapon?.equipmentId ?? ItemIds.StartingGun}");
        characterAnimator.SetTrigger(ANIM_SHOW_TRIGGER);
    }

    /// <summary>Chooses the gun of the next battle: the equipped one, or else the table's first.</summary>
    public void LoadCharacterData()
    {
        var guns = GameDataManager.weaponDatas.weapons;
        // With no weapon equipped the id compared is null, which matches no gun, so the first
        // entry is taken. The table must not be empty.
        Loadout.GunSelection = guns.Find(gun => gun.id == Weapon?.equipmentId) ?? guns[0];
    }

    /// <summary>From Excellent up, gear of one slot merges whatever its item.</summary>
    public bool IsMergeAbleE() =>
        HasMerge(
            EquipmentDataHelper.listBasicItems,
            item => item.currentRarity < Rarity.Excellent ? item.equipmentId : 0
        );

    /// <summary>
    /// Keyed by the building's own id at every rarity, so two different Excellent towers do not
    /// count as a pair, as two Excellent gloves would.
    /// </summary>
    public bool IsMergeAbleB() => HasMerge(BuildingMetaHelper.listMetaBuildings, item => item.equipmentId);

    /// <summary>
    /// Gives the first match only, which for towers and dojos is one slot of three;
    /// GetListEquippedItemByType returns them all.
    /// </summary>
    public EquipmentItem? GetEquipedItemByType(EquipmentType type) =>
        equipedItems.Find(tile => tile.EquipmentType == type);

    public List<EquipmentItem> GetListEquippedItemByType(EquipmentType type) =>
        equipedItems.FindAll(tile => tile.EquipmentType == type);

    public bool IsEquipedItem(EquipmentItem tile) => equipedItems.Contains(tile);

    public void ShowMergePanel() => Lobby.mergePanel.Show();

    public Image? GetBuildingButtonImage() => BuildingButton.Image;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        sortBtn.AddListener(CycleSort);
        unifyBtn.AddListener(ShowMergePanel);
        cancelChoiceBtn.AddListener(() => ShowChoice(null));
        EquipmentButton.AddListener(() => SelectMode(EquipmentPanelSelectedType.EQUIPMENT));
        BuildingButton.AddListener(() => SelectMode(EquipmentPanelSelectedType.BUILDING));
        // A new column count changes which slots are seen and where the grid's tiles go, so both
        // are redone without loading data again. A pending building choice is opened anew, and its
        // tile must still hold the building.
        page.Changed.Add(() =>
        {
            ShowSlots();
            PlaceItems();
            // Slots that come into sight are open at first.
            ShowChoice(isChoosingBuilding ? SlotsFor(tempEquipmentItemChoosing.Data!) : null);
        });
        // Leaves the mode on BUILDING, so the next Show loads buildings unless the mode is set
        // again before then. Calling Hide directly keeps the current mode.
        backButton.AddListener(() =>
        {
            selectedType = EquipmentPanelSelectedType.BUILDING;
            Hide();
        });
        selectedType = EquipmentPanelSelectedType.EQUIPMENT;
    }

    /// <summary>
    /// Groups items by type, rarity and the id that the caller supplies, then looks for a group
    /// that is large enough: three below Excellent, two at exactly Excellent, and none above it.
    /// Two Excellent swords with different ids pass for gear, where the id is replaced by 0, since
    /// they then form one group of 2.
    /// </summary>
    private static bool HasMerge(List<EquipmentData> items, Func<EquipmentData, int> idOf) =>
        items
            .CountBy(item => (item.equipmentType, item.currentRarity, idOf(item)))
            .Any(kind =>
                kind
                    is { Key.currentRarity: < Rarity.Excellent, Value: >= 3 }
                        or { Key.currentRarity: Rarity.Excellent, Value: >= 2 }
            );

    /// <summary>Better gear counts only while the grid shows it.</summary>
    private bool CanImproveSlot(EquipmentEquipSlot slot) =>
        EquipmentDataHelper.GetBasicEquipedData(slot)?.IsReadyToLevelUp == true
        || (ShowsGear && EquipmentDataHelper.HasBetterFor(slot));

    private void ShowSlots()
    {
        // With more than one column both sets of slots show and the title is that of the gear,
        // whatever the mode. With one column the mode picks the set and the title.
        var (isWide, showsHero) = (page.Columns > 1, page.Columns > 1 || ShowsGear);
        myEquipmentPanel.SetActive(showsHero);
        techPartRoom.SetActive(showsHero);
        myBuildingPanel.SetActive(isWide || !ShowsGear);
        LOCHelper.SetLOCTextByKey(titleTxt, showsHero ? "MENU_EQUIP_MY_EQUIPMENT" : "MENU_EQUIP_MY_BUILDING");
    }

    private void SelectMode(EquipmentPanelSelectedType mode)
    {
        // Has to change before OnLoadData, which reads it for the lists, the slots and the badges.
        selectedType = mode;
        scrollRectEquipment.NormalizedY = 1;
        Lobby.uiTutorial.NextStep();
        OnLoadData(false);
    }
}
