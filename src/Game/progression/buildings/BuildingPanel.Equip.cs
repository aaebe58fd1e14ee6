namespace kwb.UI;

// A building is equipped by picking it, and then the slot of the one that it replaces.
public sealed partial class BuildingPanel
{
    private const int SlotsPerKind = 3;

    /// <summary>The grid's area, and what takes its place while a slot is chosen.</summary>
    public Node equipmentGroupPanel = null!,
        buildingEquipFullSlot = null!;
    public Button cancelEquipFullSlotBtn = null!;

    /// <summary>The building that waits for its slot, and the copy that flies there.</summary>
    public BuildingItem tempBuidingItemChoosing = null!,
        equipmentItemPref = null!;

    /// <summary>For each slot: the rim of one that may be chosen, and the shade of one that may not.</summary>
    public List<Node> slotRims = [],
        slotShades = [];

    public bool isChoosingBuilding => buildingEquipFullSlot.ActiveSelf;

    /// <summary>Takes a tile of the grid, or while a slot is being chosen that slot.</summary>
    public void OnSelectItem(BuildingItem item)
    {
        if (equipmentItemPref.Node.ActiveSelf || this.IsSending)
            return;
        if (isChoosingBuilding)
        {
            if (!SlotsOf(tempBuidingItemChoosing.Data!.equipmentType).Contains(item))
                return;
            Lobby.uiTutorial.NextStep();
            Put(tempBuidingItemChoosing, item);
        }
        else if (
            (SlotHolding(item.Data!) ?? SlotsOf(item.Data!.equipmentType).Find(slot => slot.Data is null)) is { } slot
        )
            Put(item, slot);
        else
            ShowChooseBuildingPanel(item);
    }

    public void ShowChooseBuildingPanel(BuildingItem selectItem)
    {
        ShowChoice(selectItem.Data!.equipmentType);
        tempBuidingItemChoosing.SetData(selectItem.Data, isEquiped: false);
    }

    public void SetStatusBuildingEquipment(BuildingItem tile, bool enableVFX, bool isUnSelected)
    {
        var index = equipedItems.IndexOf(tile);
        tile.SetInteractable(!isUnSelected);
        slotRims[index].SetActive(enableVFX);
        slotShades[index].SetActive(isUnSelected);
    }

    public void UpdateEquipedDataResponse(EquipmentData data, string? lastItemID)
    {
        HalvoTracking.Instance.Track_Client_Equip_Equipment(data);
        this.SendSlots(ids => BuildingMetaHelper.HandleEquipChange(lastItemID, data.dataId, false, out _), OnLoadData);
    }

    private List<BuildingItem> SlotsOf(EquipmentType kind) =>
        equipedItems.GetRange(kind == EquipmentType.Addon_dojo ? SlotsPerKind : 0, SlotsPerKind);

    private BuildingItem? SlotHolding(EquipmentData building) =>
        equipedItems.Find(slot => slot.Data?.equipmentId == building.equipmentId);

    /// <param name="kind">Of the slots that may be tapped; null ends the choice.</param>
    private void ShowChoice(EquipmentType? kind)
    {
        equipmentGroupPanel.SetActive(kind is null);
        buildingEquipFullSlot.SetActive(kind is not null);
        var open = kind is null ? [] : SlotsOf(kind.Value);
        foreach (var slot in equipedItems)
            SetStatusBuildingEquipment(slot, open.Contains(slot), kind is not null && !open.Contains(slot));
    }

    private void Put(BuildingItem from, BuildingItem slot)
    {
        var building = from.Data!;
        AudioManager.Instance.PlaySound(SoundName.Equip_Wear);
        equipmentItemPref.SetData(building, isEquiped: false);
        SlotChanges.Fly(
            equipmentItemPref.canvasGroup,
            from.button.Position,
            slot.Node.Parent!.Position,
            () =>
            {
                var formerId = slot.Data?.dataId;
                slot.SetData(building, isEquiped: false);
                UpdateEquipedDataResponse(building, formerId);
            }
        );
    }
}
