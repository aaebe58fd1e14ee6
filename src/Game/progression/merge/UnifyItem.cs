namespace kwb.UI;

/// <summary>A tile of the merge screen: in its grid, as one of its slots, in flight, or as the preview.</summary>
public sealed class UnifyItem : Component, IItemTile
{
    /// <summary>Draws the item.</summary>
    public EquipmentItem face = null!;
    public Node equipedImg = null!,
        pickedImg = null!,
        lockedImg = null!,
        noti = null!;

    /// <summary>The tile is one of the slots.</summary>
    public bool isTargetItem;

    /// <summary>What fills a slot: a tile of the grid, or a material.</summary>
    [Transient]
    public UnifyItem? fakeItemTarget;

    [Transient]
    public UnifyMaterial? fakeMaterial;

    /// <summary>Draws an emptied slot as it was before it was filled.</summary>
    private Action? showPlaceholder;

    public EquipmentData? Data => face.Data;
    public Button button => face.button;
    public int MaterialId => fakeMaterial?.Data?.id ?? 0;
    EquipmentData? IItemTile.Item => Data;

    [Transient]
    public UnifyItemState State
    {
        get;
        set
        {
            field = value;
            pickedImg.SetActive(value == UnifyItemState.Picked && !isTargetItem);
            lockedImg.SetActive(value == UnifyItemState.Locked || (value == UnifyItemState.Picked && isTargetItem));
        }
    }

    private static UnifyPanel Screen => Lobby.mergePanel;

    /// <param name="selectedData">The target, once one is chosen.</param>
    public void SetData(EquipmentData data, EquipmentData? selectedData = null)
    {
        this.Show();
        face.SetData(data, checkInfo: false);
        face.levelTxt.Text = LOCHelper.Format("UI_LEVEL_SHORT", data.currentLevel);
        noti.Hide();
        equipedImg.SetActive(EquipmentDataHelper.IsEquipped(data));
        State = MergeRules.IsLocked(data, selectedData) ? UnifyItemState.Locked : UnifyItemState.Available;
    }

    /// <summary>Makes the tile an empty slot that shows what it asks for: the target's own item, or any of its kind.</summary>
    public void SetData(EquipmentData target, Rarity ruleRarity, bool alikeItem)
    {
        showPlaceholder = () =>
        {
            this.Show();
            face.SetDataDowngrade(target, ruleRarity, 1);
            face.levelTxt.Text = "";
            face.sLevel.Node.SetActive(alikeItem && target.isSupper);
            face.clothes.Hide();
            equipedImg.Hide();
            if (!alikeItem)
                face.icon.Sprite = LoadResourcesController.Instance.LoadIconMergeItem($"{target.equipmentType}");
        };
        SetDataDefault();
    }

    /// <summary>Empties a slot.</summary>
    public void SetDataDefault()
    {
        fakeItemTarget?.UnPick();
        fakeMaterial?.UnPick();
        (fakeItemTarget, fakeMaterial) = (null, null);
        showPlaceholder?.Invoke();
        State = UnifyItemState.Locked;
    }

    public void Clear()
    {
        (fakeItemTarget, fakeMaterial, face.Data) = (null, null, null);
        this.Hide();
    }

    public void UnPick() => State = UnifyItemState.Available;

    /// <summary>The material that was on its way to this slot has arrived.</summary>
    public void OnSelectMaterial(UnifyMaterial material)
    {
        face.icon.Sprite = material.face.icon.Sprite;
        State = UnifyItemState.Available;
    }

    public void OnShowPopup()
    {
        if (State != UnifyItemState.Available)
            return;
        if (isTargetItem)
            Screen.OnEmptySlot(this);
        else if (Screen.OnSelectItem(this))
            State = UnifyItemState.Picked;
    }

    protected override void OnFirstFrame() => button.AddListener(OnShowPopup);

    public static Node Build(bool isSlot = false, bool takesTaps = true) =>
        Ui.Piece<UnifyItem>(tile =>
        {
            tile.isTargetItem = isSlot;
            return Ui.Stack(
                    EquipmentItem.Size,
                    EquipmentItem.Size,
                    EquipmentItem
                        .Build(takesTaps: takesTaps)
                        .As(out tile.face)
                        .Set<EquipmentItem>(face => face.opensDetails = false),
                    tile.equipedImg = Ui.Icon("Loadout/Worn", 58).On(Spot.BottomRight, -22, 26).Hidden(),
                    tile.pickedImg = Ui.Veil("Icons/Tick").Hidden(),
                    tile.lockedImg = (isSlot ? Ui.Veil("Icons/Plus", 56) : Ui.Veil()).Hidden(),
                    // The corners and the top are taken by the item's own marks.
                    Ui.Badge(out tile.noti, News.Choice).On(Spot.Right, -6, 0)
                )
                .Grouped(out _)
                .Hidden();
        });
}
