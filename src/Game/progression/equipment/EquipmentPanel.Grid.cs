namespace kwb.UI;

// The grid of spare items, and the designs and materials under it.
public sealed partial class EquipmentPanel
{
    private const int elementInRow = 5,
        SpareTiles = 6,
        FewestTilesToCull = 16;

    /// <summary>Seconds from one diagonal of tiles popping in to the next.</summary>
    private const float valueRatioE = 0.1f;

    /// <summary>Canvas units: from tile to tile, and from the middle of the view to where tiles are switched off.</summary>
    private const float TilePitch = 209,
        CullDistance = 1100;

    /// <summary>The first is copied as more are needed.</summary>
    public List<EquipmentItem> _equipmentItems = [];
    public List<DesignItem> designItems = [];
    public List<BasicItem> materialItems = [];
    public Node designsHeading = null!,
        materialsHeading = null!;
    public Box equipmentGroup = null!;
    public ScrollView scrollRectEquipment = null!;

    /// <summary>The next load shows its tiles at once.</summary>
    [Transient]
    public bool cancelEffect;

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
        LOCHelper.SetLOCTextByKey(sortTxt, "MENU_EQUIP_" + _sortType.ToString().ToUpperInvariant());
        equipmentDatas = [.. equipmentDatas.OrderBy(SortKey)];
        while (_equipmentItems.Count < equipmentDatas.Count + SpareTiles)
            _equipmentItems.Add(GameDataManager.InitObject(_equipmentItems[0]));

        foreach (var (index, tile) in _equipmentItems.Index())
        {
            var (row, column) = Math.DivRem(index, elementInRow);
            tile.Node.Box().Offset = new(
                (column - elementInRow / 2) * TilePitch,
                -row * TilePitch - EquipmentItem.Size / 2
            );
            if (index < equipmentDatas.Count)
                tile.SetData(equipmentDatas[index], onShowPanelEffect ? ShowDelay(index) : 0);
            else
                tile.Clear();
        }
        onShowPanelEffect = false;
        equipmentGroup.Height = (equipmentDatas.Count - 1) / elementInRow * TilePitch + EquipmentItem.Size;
    }

    public void LoadDesignItems()
    {
        designsHeading.SetActive(designDatas.Exists(design => design.quantity > 0));
        designItems.ForEach(tile => tile.Hide());
        foreach (
            var (index, (tile, design)) in designItems.Zip(designDatas.Where(design => design.quantity > 0)).Index()
        )
        {
            tile.Show();
            tile.SetData(design, ShowDelay(index));
        }
    }

    public void LoadMaterialItems()
    {
        materialsHeading.SetActive(materialDatas.Exists(material => material.quantity != 0));
        materialItems.ForEach(tile => tile.Hide());
        foreach (var (tile, material) in materialItems.Zip(materialDatas))
            tile.SetData(
                new()
                {
                    type = ResourceType.Material,
                    itemId = material.id,
                    itemType = material.type,
                    currentRarity = material.rarity,
                    value = material.quantity,
                },
                activeOnSetData: material.quantity != 0
            );
    }

    protected override void OnFrame()
    {
        if (!interactable || _equipmentItems.Count < FewestTilesToCull)
            return;
        var middle = scrollRectEquipment.Position.Y;
        for (var i = 0; i < equipmentDatas.Count; i++)
        {
            var tile = _equipmentItems[i];
            var isNear = MathF.Abs(tile.Position.Y - middle) < CullDistance;
            tile.Node.SetActive(isNear);
            // Switching a tile off cuts its pop-in short.
            if (!isNear)
                (tile.canvasGroup.Alpha, tile.Node.LocalScale) = (1, Vector2.One);
        }
    }

    private float ShowDelay(int index) =>
        cancelEffect ? 0 : valueRatioE * (index / elementInRow + index % elementInRow);

    private (int, int, int, int, int) SortKey(EquipmentData item)
    {
        var (super, rarity, slot, level) = (
            item.isSupper ? 0 : 1,
            -(int)item.currentRarity,
            (int)item.equipmentType,
            -item.currentLevel
        );
        return _sortType switch
        {
            EquipmentPanelSortType.Rarity => (super, rarity, slot, level, item.equipmentId),
            EquipmentPanelSortType.Slot => (slot, super, rarity, level, item.equipmentId),
            _ => (super, level, rarity, slot, item.equipmentId),
        };
    }

    private void CycleSort()
    {
        SortType = _sortType == EquipmentPanelSortType.Level ? EquipmentPanelSortType.Rarity : _sortType + 1;
        HalvoTracking.Instance.Track_Client_Sort_Equipments(_sortType.ToString());
    }
}
