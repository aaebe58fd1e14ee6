namespace kwb.UI;

// Putting items into their slots, and taking them out.
public sealed partial class EquipmentPanel
{
    /// <summary>Flies out of a slot with what it held.</summary>
    public EquipmentItem _equipmentItemPref = null!;

    /// <summary>The grid's area, and what takes its place while a slot is chosen for a building.</summary>
    public Node equipmentGroupPanel = null!;
    public SlotChoice choicePanel = null!;
    public EquipmentItem tempEquipmentItemChoosing = null!;
    public Label choiceHint = null!;
    public Button cancelChoiceBtn = null!;

    [Transient]
    public bool isChoosingBuilding;

    private bool IsChanging => _equipmentItemPref.Node.ActiveSelf || this.IsSending;

    /// <summary>The slot or the tile of the grid that shows an owned item.</summary>
    public EquipmentItem? TileOf(string? dataId) =>
        equipedItems.Concat(_equipmentItems).FirstOrDefault(tile => tile.Data is { } item && item.dataId == dataId);

    /// <summary>Puts a piece of gear on, or takes it off if the tile is its slot.</summary>
    public void OnSelectItem(EquipmentItem item)
    {
        if (item.Data is { } gear && !gear.isAddonEquipment() && GetEquipedItemByType(gear.equipmentType) is { } slot)
            Change(slot, slot == item ? null : gear);
    }

    /// <summary>The same for a building; while a slot is being chosen, the tile is that slot.</summary>
    public void OnSelectItemAddon(EquipmentItem addonItem)
    {
        if (isChoosingBuilding)
        {
            if (!SlotsFor(tempEquipmentItemChoosing.Data!).Contains(addonItem))
                return;
            Lobby.uiTutorial.NextStep();
            Change(addonItem, tempEquipmentItemChoosing.Data);
            return;
        }
        if (addonItem.Data is not { equipmentType.IsBuilding: true } building)
            return;
        var slots = SlotsFor(building);
        var slot = slots is [var holder] ? holder : slots.Find(tile => tile.Data is null);
        if (slot is null || slot.Data.IsBetterCopyOf(building))
            ShowChooseBuildingPanel(addonItem);
        else
            Change(slot, slot == addonItem ? null : building);
    }

    public void ShowChooseBuildingPanel(EquipmentItem addonItem)
    {
        scrollRectEquipment.NormalizedY = 1;
        var building = addonItem.Data!;
        var slots = SlotsFor(building);
        ShowChoice(slots);
        choiceHint.Node.Says(HintFor(building, slots.Select(slot => slot.Data)));
        tempEquipmentItemChoosing.SetData(building);
        // Or the ring would lead away from here.
        slots[0].button.Select();
    }

    public void UpdateEquipedDataResponse(EquipmentData data, bool isUnEquip, string? lastItemID)
    {
        if (!isUnEquip)
            HalvoTracking.Instance.Track_Client_Equip_Equipment(data);
        this.SendSlots(Write, Redraw);

        void Write(EquipedData ids)
        {
            var slot = (EquipmentEquipSlot)data.equipmentType;
            if (EquipmentDataHelper.BasicEquipSetters.TryGetValue(data.equipmentType, out var write))
                write(ids, isUnEquip ? "" : data.dataId);
            else
                BuildingMetaHelper.HandleEquipChange(lastItemID, data.dataId, isUnEquip, out slot);
            equipedDatas[(int)slot] = isUnEquip ? null : data;
            EquipmentDataHelper.BindBasicEquipedItems();
        }

        void Redraw()
        {
            cancelEffect = true;
            OnLoadData(false);
            if (data.equipmentType != EquipmentType.Weapon)
                return;
            LoadCharacterData();
            Lobby.checkPoints.UpdateWeaponSkill(Weapon?.equipmentId ?? ItemIds.StartingGun);
            GameDataManager.ReloadCRMData();
        }
    }

    /// <summary>A building that is equipped already, if as another copy, keeps its slot.</summary>
    private List<EquipmentItem> SlotsFor(EquipmentData building)
    {
        var slots = GetListEquippedItemByType(building.equipmentType);
        return slots.Find(slot => slot.Data?.equipmentId == building.equipmentId) is { } holder ? [holder] : slots;
    }

    /// <param name="open">The slots that may be tapped; null ends the choice.</param>
    private void ShowChoice(List<EquipmentItem>? open)
    {
        isChoosingBuilding = open is not null;
        equipmentGroupPanel.SetActive(!isChoosingBuilding);
        choicePanel.PointAt(open);
        equipedItems.ForEach(slot => slot.SetInteractable(open?.Contains(slot) != false));
    }

    /// <param name="item">Null empties the slot.</param>
    private void Change(EquipmentItem slot, EquipmentData? item)
    {
        if (IsChanging)
            return;
        AudioManager.Instance.PlaySound(item is null ? SoundName.Equip_Unwear : SoundName.Equip_Wear);
        if (slot.Data is not { } former)
        {
            Swap(slot, null, item);
            return;
        }
        _equipmentItemPref.SetData(former, checkInfo: false);
        slot.Hide();
        SlotChanges.Fly(_equipmentItemPref.canvasGroup, slot.Position, Position, () => Swap(slot, former, item));
    }

    private void Swap(EquipmentItem slot, EquipmentData? former, EquipmentData? item)
    {
        equipmentDatas.RemoveAll(spare => spare.dataId == item?.dataId);
        // In a wide window it may be of the other stock.
        if (former?.equipmentType.IsBuilding == !ShowsGear)
            equipmentDatas.Add(former);
        if (item is null)
            slot.Clear();
        else
            slot.SetData(item);
        UpdateEquipedDataResponse((item ?? former)!, isUnEquip: item is null, former?.dataId);
        LoadEquipmentItems();
        LoadEquipedData();
        if (!isChoosingBuilding)
            Lobby.loadingPanel.Hide();
    }
}
