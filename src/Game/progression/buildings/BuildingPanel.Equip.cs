namespace kwb.UI;

// A building is equipped by picking it, and then the slot of the one that it replaces.
public sealed partial class BuildingPanel
{
    private const int SlotsPerKind = 3;

    /// <summary>The grid's area, and what takes its place while a slot is chosen.</summary>
    public Node equipmentGroupPanel = null!;
    public SlotChoice buildingEquipFullSlot = null!;
    public Label choiceHint = null!;
    public Button cancelEquipFullSlotBtn = null!;

    /// <summary>The building that waits for its slot, and the copy that flies there.</summary>
    public BuildingItem tempBuidingItemChoosing = null!,
        equipmentItemPref = null!;

    /// <summary>For each slot: the rim of one that may be chosen, and the shade of one that may not.</summary>
    public List<Node> slotRims = [],
        slotShades = [];

    public bool isChoosingBuilding => buildingEquipFullSlot.Node.ActiveSelf;

    /// <summary>Takes a tile of the grid, or while a slot is being chosen that slot.</summary>
    public void OnSelectItem(BuildingItem item)
    {
        if (equipmentItemPref.Node.ActiveSelf || this.IsSending)
            return;
        if (isChoosingBuilding)
        {
            if (!SlotsFor(tempBuidingItemChoosing.Data!).Contains(item))
                return;
            Lobby.uiTutorial.NextStep();
            Put(tempBuidingItemChoosing, item);
            return;
        }
        var building = item.Data!;
        var slot = SlotHolding(building) ?? SlotsOf(building.equipmentType).Find(slot => slot.Data is null);
        if (slot is null || slot.Data.IsBetterCopyOf(building))
            ShowChooseBuildingPanel(item);
        else
            Put(item, slot);
    }

    public void ShowChooseBuildingPanel(BuildingItem selectItem)
    {
        var building = selectItem.Data!;
        var slots = SlotsFor(building);
        ShowChoice(slots);
        choiceHint.Node.Says(EquipmentPanel.HintFor(building, slots.Select(slot => slot.Data)));
        tempBuidingItemChoosing.SetData(building, isEquiped: false);
        // Or the ring would lead away from here.
        slots[0].button.Select();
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

    /// <summary>A building that is equipped already, if as another copy, keeps its slot.</summary>
    private List<BuildingItem> SlotsFor(EquipmentData building) =>
        SlotHolding(building) is { } holder ? [holder] : SlotsOf(building.equipmentType);

    private BuildingItem? SlotHolding(EquipmentData building) =>
        equipedItems.Find(slot => slot.Data?.equipmentId == building.equipmentId);

    /// <param name="open">The slots that may be tapped; null ends the choice.</param>
    private void ShowChoice(List<BuildingItem>? open)
    {
        equipmentGroupPanel.SetActive(open is null);
        buildingEquipFullSlot.PointAt(open);
        foreach (var slot in equipedItems)
            SetStatusBuildingEquipment(slot, open?.Contains(slot) == true, open?.Contains(slot) == false);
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
