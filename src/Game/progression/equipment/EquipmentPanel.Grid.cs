/*
 * Fills the scrolling half of the gear screen: unequipped items on top, then designs, then
 * materials. The load methods turn the lists that GetDatas prepared into tiles, so GetDatas has to
 * run first when the data or the mode changes. A new sort order reloads the item grid alone. Item
 * tiles stay in a pool that is refilled by position, placed for the page's column count and culled
 * against the scroll view on each interactive frame.
 */
using kwb.UI.Materials;

namespace kwb.UI;

// The grid of spare items, and the designs and materials under it.
public sealed partial class EquipmentPanel
{
    /// <summary>
    /// The pool keeps at least this many tiles beyond the items: 10 items need 16 tiles, and the
    /// last 6 are cleared.
    /// </summary>
    private const int SpareTiles = 6;

    /// <summary>The first is copied as more are needed.</summary>
    public List<EquipmentItem> _equipmentItems = [];

    /// <summary>The parents of the designs' and the materials' tiles.</summary>
    public Node designItems = null!,
        designHeading = null!,
        materialItems = null!;

    /// <summary>Holds both.</summary>
    public ColumnLayout stacks = null!;

    /// <summary>Each stands in its grid while that is empty.</summary>
    public Node emptyHint = null!,
        noDesigns = null!,
        noMaterials = null!;
    public Box equipmentGroup = null!;
    public ScrollView scrollRectEquipment = null!;

    /// <summary>The next load shows its tiles at once.</summary>
    [Transient]
    public bool cancelEffect;

    /// <summary>
    /// Set by Show and spent by the next item load, so sorting or switching modes later brings the
    /// item tiles in without delay.
    /// </summary>
    private bool onShowPanelEffect;
    private EquipmentPanelSortType _sortType;

    [Transient]
    public EquipmentPanelSortType SortType
    {
        get => _sortType;
        set
        {
            _sortType = value;
            LoadEquipmentItems();
        }
    }

    public void LoadEquipmentItems()
    {
        LOCHelper.SetLOCTextByKey(sortTxt, ItemOrder.TextKeyOf(_sortType));
        // Tiles, placement and culling all go by position in this list, so the sorted copy has to
        // replace the field before any tile is filled.
        equipmentDatas = equipmentDatas.Sorted(_sortType);
        emptyHint.SetActive(ShowsGear && equipmentDatas.Count == 0);
        // New tiles are copies of tile 0, so the pool must never be empty; Stock puts the first
        // one in. The pool only grows, and the loop below clears what a shorter list leaves over.
        while (_equipmentItems.Count < equipmentDatas.Count + SpareTiles)
            _equipmentItems.Add(GameDataManager.InitObject(_equipmentItems[0]));

        foreach (var (index, tile) in _equipmentItems.Index())
        {
            if (index < equipmentDatas.Count)
                tile.SetData(equipmentDatas[index], onShowPanelEffect ? ShowDelay(index) : 0);
            else
                tile.Clear();
        }
        onShowPanelEffect = false;
        PlaceItems();
    }

    public void LoadDesignItems()
    {
        // Numbered after the filter, so the delays have no gaps: quantities 0, 5 and 2 give the
        // two shown designs indices 0 and 1.
        var tiles = designItems.ShowEach(
            designDatas.Where(design => design.quantity > 0).Index(),
            (DesignItem tile, (int Index, DesignData Item) design) => tile.SetData(design.Item, ShowDelay(design.Index))
        );
        // Buildings have none, and the materials alone stand in the middle.
        designHeading.SetActive(ShowsGear);
        noDesigns.SetActive(ShowsGear && tiles.Count == 0);
        stacks.LaneWidth = ShowsGear ? BroadPlace.LeastLane : 0;
    }

    public void LoadMaterialItems()
    {
        var tiles = materialItems.ShowEach(
            materialDatas.Where(material => material.quantity != 0),
            (MaterialItem tile, MaterialData material) => tile.SetData(material)
        );
        noMaterials.SetActive(tiles.Count == 0);
    }

    protected override void OnFrame()
    {
        if (interactable)
            TileGrid.Cull(_equipmentItems, equipmentDatas.Count, scrollRectEquipment);
    }

    private void PlaceItems() =>
        TileGrid.Arrange(equipmentGroup, _equipmentItems.Take(equipmentDatas.Count), page.Columns);

    private float ShowDelay(int index) => cancelEffect ? 0 : TileGrid.ShowDelay(index, page.Columns * TileGrid.Columns);

    private void CycleSort()
    {
        // Going through the property reloads the grid, and the tracking call after it reports the
        // new order.
        SortType = _sortType.Next();
        HalvoTracking.Instance.Track_Client_Sort_Equipments(_sortType.ToString());
    }
}
