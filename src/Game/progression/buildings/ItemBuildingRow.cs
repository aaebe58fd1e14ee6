namespace kwb.UI;

/// <summary>The large tile of one tower or dojo, locked until the player's progress opens it.</summary>
public sealed class ItemBuildingRow : Component
{
    /// <summary>Canvas units.</summary>
    public const float Size = 320;

    public BuildingItem tile = null!;
    public Label blockDescription = null!;
    public Node blockItemBuildingRow = null!;

    /// <summary>Absent where the card only shows the building.</summary>
    public Button? itemBuildingBtn;

    /// <summary>Waves unlock this card, not chapters.</summary>
    public bool itemLock;

    /// <summary>The wave or the chapter that does.</summary>
    public int unlocksAt;

    /// <summary>True once the card holds an unlocked building, and so answers to a tap.</summary>
    private bool cancleClick;

    public EquipmentData? thisEquipmentData { get; private set; }
    public Node arrowLevelUp => tile.notiUpgrade;

    public static int FragmentsOf(EquipmentData item) =>
        GameDataManager
            .LoginData.equipmentDataResponse?.fragments?.Find(stack => stack.buildingID == item.equipmentId)
            ?.quantity
        ?? 0;

    /// <summary>In fragments; null for an item that has no next level.</summary>
    public static int? PriceOf(EquipmentData item) =>
        item.levelUpPrice is [var fragments, ..] && item.currentLevel != item.maxLevel ? (int)fragments.value : null;

    public static bool CanLevelUp(EquipmentData item) =>
        FragmentsOf(item) >= PriceOf(item) && !BuildingConfigs.IsSpare(item);

    public void SetupItemBuildingRow(EquipmentData data)
    {
        thisEquipmentData = data;
        tile.SetData(data, isEquiped: true);
        cancleClick = data.checkUnlockBuildingChapter;
        blockItemBuildingRow.SetActive(!cancleClick);
    }

    /// <summary>Locks the card again: its building may have gone into a merge.</summary>
    public void Clear()
    {
        cancleClick = false;
        blockItemBuildingRow.Show();
    }

    public void ClickItemBuilding()
    {
        if (!cancleClick)
            return;
        Lobby.buildingInfoPopup.SetupUIBuildingInfo(thisEquipmentData!, checkUpgrade: false);
        Lobby.uiTutorial.NextStep();
    }

    protected override void OnFirstFrame()
    {
        itemBuildingBtn?.AddListener(ClickItemBuilding);
        var key = itemLock ? "BUILDING_INFO_LOCK_DESCRIPTION" : "BUILDING_INFO_LOCK_DESCRIPTION_UNLOCK_CHAPTER";
        LOCHelper.SetTextAndLOCFont(blockDescription, LOCHelper.Format(key, unlocksAt));
    }

    /// <summary>A card that is locked until it is filled.</summary>
    public static Node Build(bool isClickable = true, bool itemLock = false, int unlocksAt = 0) =>
        Ui.Piece<ItemBuildingRow>(row =>
        {
            (row.itemLock, row.unlocksAt) = (itemLock, unlocksAt);
            var face = BuildingItem.Build().As(out row.tile);
            row.tile.opensDetails = false;
            if (isClickable)
                row.itemBuildingBtn = row.tile.button;
            else
                row.tile.button.Enabled = false;
            return Ui.Stack(
                Size,
                Size,
                Ui.Stack(BuildingItem.Size, BuildingItem.Size, face).Scaled(Size / BuildingItem.Size),
                row.blockItemBuildingRow = Ui.Card(
                        Tone.Neutral,
                        Ui.Icon("Icons/Lock", 120),
                        Ui.Small(out row.blockDescription).Light()
                    )
                    .Align(Spot.Centre)
                    .Fill()
            );
        });
}
