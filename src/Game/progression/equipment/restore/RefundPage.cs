namespace kwb.UI.RestoreEquipment;

/// <summary>An offer to undo some of an item's progress: the item before and after, what comes back, and a button.</summary>
public abstract class RefundPage : Component
{
    public Button levelDownBtn = null!;
    public EquipmentItem mainItem = null!,
        downItem = null!;
    public RewardTiles refunds = null!;

    protected EquipmentData Item => mainItem.Data!;

    public abstract void OnLevelDown();

    /// <summary>Closes the popups that show the item as it was, and redraws the screens behind them.</summary>
    public void Close()
    {
        Node.GetInParents<Panel>()!.Hide();
        Lobby.equipmentLevelUpPopup.Close();
        UIUtils.SharedInstance.HidePopup<BuildingInfoPopup>();
        Lobby.equipmentPanel.OnLoadData(false);
        Lobby.buildingListPanel.LoadDataUIBuildingRow();
    }

    protected override void OnFirstFrame() => levelDownBtn.AddListener(OnLevelDown);

    /// <summary>A building's level, too, or it would look the same before and after.</summary>
    protected void ShowAsItIs(EquipmentData item)
    {
        mainItem.SetDataDowngrade(item, item.currentRarity, item.currentLevel);
        mainItem.clothes.Hide();
    }

    /// <param name="refundIn">Gives what the answer has paid.</param>
    protected void Send<T>(
        Action<string, Action<T>, Action> request,
        Func<T, List<BaseRewardData>> refundIn,
        string source
    )
        where T : class
    {
        var item = Item;
        this.SendChange<T>(
            (success, fail) => request(item.dataId, success, fail),
            answer =>
            {
                Close();
                Lobby.showRewardItemsPanel.SetDataRestoreEquipment(refundIn(answer), item, source);
            },
            () =>
            {
                var now = EquipmentDataHelper.GetEquipmentData(item.dataId);
                if ((now?.currentLevel, now?.currentRarity) != (item.currentLevel, item.currentRarity))
                    Close();
            }
        );
    }

    /// <param name="description">Says what the button does.</param>
    protected static Node Build<T>(out T page, Node description, string buttonKey)
        where T : RefundPage, new() =>
        Ui.Piece(
            out page,
            made =>
                Ui.Column(
                    Ui.Row(
                        EquipmentItem.Build(takesTaps: false).As(out made.mainItem),
                        Ui.Icon("Icons/ArrowRight", 110),
                        EquipmentItem.Build(takesTaps: false).As(out made.downItem)
                    ),
                    description,
                    Ui.Well(
                        Ui.Heading("MENU_RESTORE_YOU_GET").TextScale(0.8f),
                        RewardTiles.Build(out made.refunds, 160)
                    ),
                    Ui.Button(out made.levelDownBtn, buttonKey, Tone.Danger)
                )
        );
}
