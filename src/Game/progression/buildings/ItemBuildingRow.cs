namespace kwb.UI;

/// <summary>The card of one tower or dojo: its level, and its fragments against the price of the next.</summary>
public sealed class ItemBuildingRow : Component
{
    public Image iconBuildingRow = null!,
        fillPieceRow = null!;
    public Label levelBuilding = null!,
        numPieceRow = null!,
        blockDescription = null!;
    public Node arrowLevelUp = null!,
        blockItemBuildingRow = null!;

    /// <summary>Absent where the card only shows the building.</summary>
    public Button? itemBuildingBtn;

    /// <summary>Waves unlock this card, not chapters.</summary>
    public bool itemLock;

    /// <summary>True once the card holds an unlocked building, and so answers to a tap.</summary>
    private bool cancleClick;

    public EquipmentData? thisEquipmentData { get; private set; }

    public static int FragmentsOf(EquipmentData item) =>
        GameDataManager
            .LoginData.equipmentDataResponse?.fragments?.Find(stack => stack.buildingID == item.equipmentId)
            ?.quantity
        ?? 0;

    /// <summary>In fragments; null for an item that has no next level.</summary>
    public static int? PriceOf(EquipmentData item) =>
        item.levelUpPrice is [var fragments, ..] && item.currentLevel != item.maxLevel ? (int)fragments.value : null;

    public static bool CanLevelUp(EquipmentData item) => FragmentsOf(item) >= PriceOf(item);

    public void SetupItemBuildingRow(EquipmentData data)
    {
        thisEquipmentData = data;
        var (owned, price) = (FragmentsOf(data), PriceOf(data));
        iconBuildingRow.Sprite = LoadResourcesController.Instance.LoadIconBuilding(data.equipmentId);
        levelBuilding.Text = LOCHelper.Format("UI_LEVEL_SHORT", data.currentLevel);
        numPieceRow.Text = price is null ? $"{owned}" : $"{owned}/{price}";
        fillPieceRow.Fill = price > 0 ? owned / (float)price : 1;
        arrowLevelUp.SetActive(CanLevelUp(data));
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
        LOCHelper.SetLOCTextAndFontByKey(
            blockDescription,
            itemLock ? "BUILDING_INFO_LOCK_DESCRIPTION" : "BUILDING_INFO_LOCK_DESCRIPTION_UNLOCK_CHAPTER"
        );
    }

    /// <summary>A card that is locked until it is filled.</summary>
    public static Node Build(bool isClickable = true, bool itemLock = false) =>
        Ui.Piece<ItemBuildingRow>(row =>
        {
            row.itemLock = itemLock;
            var card = Ui.Card(
                    Tone.Primary,
                    Ui.Number(out row.levelBuilding).Height(52),
                    Ui.Icon(out row.iconBuildingRow, size: 190),
                    Ui.Bar(out row.fillPieceRow, out row.numPieceRow)
                        .With(Ui.Icon(Theme.IconOf(ResourceType.Fragment), 64).On(Spot.Left, 10))
                )
                .Gap(4)
                .Size(320, 350)
                .With(
                    row.arrowLevelUp = Ui.Icon("Icons/ArrowUp", 80).On(Spot.TopRight, -44, -48).Bobbing(8).Hidden(),
                    row.blockItemBuildingRow = Ui.Card(
                            Tone.Neutral,
                            Ui.Icon("Icons/Lock", 120),
                            Ui.Small(out row.blockDescription).Light()
                        )
                        .Align(Spot.Centre)
                        .Fill()
                );
            return isClickable ? card.Clickable(out row.itemBuildingBtn) : card;
        });
}
