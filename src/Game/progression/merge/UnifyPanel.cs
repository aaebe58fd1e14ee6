/*
 * Opens and closes the merge screen and fills its grid. Show takes the mode from the gear screen
 * and calls OnLoadData, which makes new rules and, through HideMergeItems, ends in LoadUnifyItems,
 * the list for browsing. Once a target has landed, LoadUnifyItemsAfterSelect lists what goes into
 * it instead. Both lists pass through ShowGrid, which reuses the tiles, copies more when they run
 * short and sets shownItems, the count that PlaceTiles and the culling in OnFrame go by.
 */
namespace kwb.UI;

/// <summary>The merge screen: a target and its ingredients make the target's next rarity. It works in the gear screen's mode.</summary>
public sealed partial class UnifyPanel : Panel, IBuildingTabScreen
{
    public Button sortBtn = null!,
        backBtn = null!,
        mergeBtn = null!,
        unreadyBtn = null!,
        mergeAllBtn = null!;

    /// <summary>One for each of <see cref="Filters"/>.</summary>
    public List<Button> filterBtns = [];
    public Image sortImg = null!;
    public Node sortPanel = null!;
    public BroadPlace page = null!;

    /// <summary>The first of each is copied as more are needed.</summary>
    public List<UnifyItem> unifyItems = [];
    public List<UnifyMaterial> unifyMaterials = [];
    public Box mergeGroup = null!;
    public ScrollView scrollView = null!;

    /// <summary>Stands in the grid when nothing goes into the chosen target.</summary>
    public Node nothingFits = null!;
    public ConfirmMergePopup _confirmMergePopup = null!;

    private static readonly EquipmentType[] Filters =
    [
        EquipmentType.All,
        .. Enum.GetValues<EquipmentType>().Take(ItemIds.GearKinds),
        EquipmentType.Addon_tower,
        EquipmentType.Addon_dojo,
        EquipmentType.Building_ATK,
        EquipmentType.Building_TANK,
        EquipmentType.Building_UTILITIES,
    ];

    /// <summary>
    /// Null until the first OnLoadData, and replaced by each later one, as it is made for one mode.
    /// </summary>
    private MergeRules rules = null!;
    private bool ofBuildings;

    /// <summary>How many tiles of the grid show an item.</summary>
    private int shownItems;

    /// <summary>The filter of the grid.</summary>
    public EquipmentType SortType { get; private set; }

    public override void Show()
    {
        Node.BringToFront();
        base.Show();
        ofBuildings = Lobby.equipmentPanel.selectedType != EquipmentPanelSelectedType.EQUIPMENT;
        // The comparison binds tighter than the equality, so this reads (filter > All) ==
        // ofBuildings: values above All show in the buildings' mode, the others in the gear's, and
        // All in both.
        foreach (var (button, filter) in filterBtns.Zip(Filters))
            button.Node.SetActive(filter == EquipmentType.All || filter > EquipmentType.All == ofBuildings);
        // Has to follow the setting of ofBuildings, from which the new rules are made.
        OnLoadData();
    }

    public override void Hide()
    {
        EndFlights();
        _confirmMergePopup.Hide();
        base.Hide();
        Lobby.buildingPanel.Refresh();
    }

    /// <summary>Back to browsing all that is owned now.</summary>
    public void OnLoadData()
    {
        EquipmentDataHelper.GetAllEquipmentList().ForEach(item => item.FakeData());
        rules = new MergeRules(ofBuildings);
        // Set before HideMergeItems, which ends by listing the items through this filter.
        SortType = EquipmentType.All;
        HideMergeItems();
    }

    public void LoadUnifyItems()
    {
        sortImg.Sprite = IconOf(SortType);
        sortPanel.Hide();
        Ui.ShowChosen(filterBtns, Filters.IndexOf(SortType));
        // Items that the rules find mergeable come first whatever their rarity, and get the badge
        // below. Remaining ties go to the lower equipmentId.
        var hinted = rules.mergeAbleDatas.ToHashSet();
        ShowGrid(
            rules
                .Items.Where(Passes)
                .OrderByDescending(item =>
                    (hinted.Contains(item), item.isSupper, item.currentRarity, item.equipmentType, item.currentLevel)
                )
                .ThenBy(item => item.equipmentId)
                .ToList(),
            target: null
        );
        // Must come after ShowGrid, since SetData hides the badge of each tile it fills. Tiles
        // past shownItems hold no item.
        foreach (var tile in unifyItems.Take(shownItems))
            tile.noti.SetActive(hinted.Contains(tile.Data!));
    }

    /// <summary>Lists what may go into the target, after the target itself if it is of that kind.</summary>
    public void LoadUnifyItemsAfterSelect(EquipmentData data, Rarity ruleRarity, bool requiredId)
    {
        // Reserved items are left out, except the target itself, which stays so that it can be
        // shown as picked.
        var candidates = rules
            .CandidatesFor(data, ruleRarity, requiredId)
            .FindAll(item => item == data || !MergeRules.IsReserved(item));
        // An index of -1 means that the target is not listed, and 0 that it is first already. At
        // 3, the target moves to 0 and the item that was there to 3.
        if (candidates.IndexOf(data) is > 0 and var place)
            (candidates[0], candidates[place]) = (data, candidates[0]);
        ShowGrid(candidates, data);
        // Set after ShowGrid, which gives each tile a new state. A Picked tile ignores taps, so
        // the target cannot be chosen again as its own ingredient.
        if (candidates.Contains(data))
            unifyItems[0].State = UnifyItemState.Picked;
        // Comes after ShowGrid, which hides all the material tiles.
        var materials = LoadMergeMaterial(data);
        // TrueForAll also holds for an empty list, so the hint appears both when nothing is listed
        // and when only the target is.
        nothingFits.SetActive(materials == 0 && candidates.TrueForAll(item => item == data));
    }

    /// <summary>A tile for each unit of the material that serves the target, after the items.</summary>
    /// <returns>How many there are.</returns>
    public int LoadMergeMaterial(EquipmentData target)
    {
        if (rules.MaterialFor(target) is not { } row)
            return 0;
        // A quantity of 3 fills three tiles. Any beyond that stay hidden, as ShowGrid left them.
        foreach (var tile in Grown(unifyMaterials, row.quantity).Take(row.quantity))
            tile.SetData(row);
        // ShowGrid arranged the grid before these tiles were shown, so it is arranged again.
        PlaceTiles();
        return row.quantity;
    }

    public void HideMaterials() => unifyMaterials.ForEach(tile => tile.Hide());

    public void JumpToFirstItem() => scrollView.NormalizedY = 1;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _confirmMergePopup.SetUp(this);
        // The number of columns depends on the page, so a change of it alters both the forge's
        // height and the place of each tile.
        page.Changed.Add(() =>
        {
            FitForge();
            PlaceTiles();
        });
        sortBtn.AddListener(() => sortPanel.SetActive(!sortPanel.ActiveSelf));
        backBtn.AddListener(Hide);
        mergeBtn.AddListener(OnMergeItems);
        mergeAllBtn.AddListener(OnMergeAllItems);
        // LoadUnifyItems lists items as if there were no target. ShowForge hides the sort button
        // and this row once one is chosen, so the filters serve browsing only.
        foreach (var (button, filter) in filterBtns.Zip(Filters))
            button.AddListener(() =>
            {
                SortType = filter;
                LoadUnifyItems();
            });
    }

    protected override void OnFrame() => TileGrid.Cull(unifyItems, shownItems, scrollView);

    /// <summary>
    /// Building filters are turned into an index that counts from Building_ATK as 0; the others
    /// name their icon by the number of the enum value.
    /// </summary>
    private static Sprite? IconOf(EquipmentType filter) =>
        filter >= EquipmentType.Building_ATK
            ? BuildingHelper.LoadIconTypeBuilding(filter - EquipmentType.Building_ATK)
            : Art.Find($"{ResourcesFolderPath.FOLDER_DESIGN_ICON}NewDesignIcon/{filter:D}");

    /// <summary>
    /// Lists only grow, so callers have to deal with surplus tiles. The first tile is the one
    /// copied and must exist.
    /// </summary>
    private static List<T> Grown<T>(List<T> tiles, int count)
        where T : Component
    {
        while (tiles.Count < count)
            tiles.Add(GameDataManager.InitObject(tiles[0]));
        return tiles;
    }

    /// <summary>
    /// For buildings the distance from Building_ATK is compared with the item's role, so
    /// Building_ATK itself passes role 0.
    /// </summary>
    private bool Passes(EquipmentData item) =>
        SortType switch
        {
            EquipmentType.All => true,
            >= EquipmentType.Building_ATK => item.Role == SortType - EquipmentType.Building_ATK,
            _ => item.equipmentType == SortType,
        };

    /// <summary>
    /// With a target, each tile locks itself by whether its item suits that target; with null it is
    /// judged for browsing. Surplus tiles are cleared, so that they keep no item from an earlier
    /// list.
    /// </summary>
    private void ShowGrid(List<EquipmentData> items, EquipmentData? target)
    {
        HideMaterials();
        nothingFits.Hide();
        shownItems = items.Count;
        foreach (var (index, tile) in Grown(unifyItems, shownItems).Index())
        {
            if (index < shownItems)
                tile.SetData(items[index], target);
            else
                tile.Clear();
        }
        PlaceTiles();
        JumpToFirstItem();
    }

    /// <summary>
    /// Items are taken by count, but materials by whether they are shown, since no count of them is
    /// kept.
    /// </summary>
    private void PlaceTiles() =>
        TileGrid.Arrange(
            mergeGroup,
            [.. unifyItems.Take(shownItems), .. unifyMaterials.Where(tile => tile.Node.ActiveSelf)],
            page.Columns
        );

    // Nothing in the game calls what follows.

    public Button MergeButton => mergeBtn;
}
