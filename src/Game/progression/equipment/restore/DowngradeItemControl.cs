/*
 * Shows what undoing an item's merges would bring, and sends the request for it. SetData fetches a
 * preview, draws the item before and after with the refunds, and only then tells its caller that
 * the page is ready.
 */
namespace kwb.UI.RestoreEquipment.DowngradeItem;

/// <summary>Takes an item back to its grade's plain rarity. Only the server knows what that brings, so it is asked first.</summary>
public sealed class DowngradeItemControl : RefundPage
{
    /// <param name="gotItemCallback">Runs when the server's preview is shown.</param>
    public void SetData(EquipmentItem selectedItem, Action gotItemCallback)
    {
        var data = selectedItem.Data!;
        this.SendChange<GetDowngradeResponse>(
            (success, fail) => Protocol_Set.Protocol_GetRewardDowngrade_Request(data.dataId, success, fail),
            preview =>
            {
                // Must come before GetRewardItem, which reads Item from the tile filled here.
                ShowAsItIs(data);
                GetRewardItem(preview);
                gotItemCallback();
            }
        );
    }

    public void GetRewardItem(GetDowngradeResponse preview)
    {
        var lines = preview.data.listReward ?? [];
        // The first equipment line is the item as it will be; the others are refunds. Without one
        // the second tile is cleared, and every line counts as a refund.
        var result = lines.Find(line => line.type == ResourceType.Equipment);
        if (result is null)
            downItem.Clear();
        else
            downItem.SetDataDowngrade(Item, result.currentRarity, result.currentLevel);
        refunds.Set(lines.Where(line => line != result));
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    /// <summary>
    /// The rewards shown afterwards come from this answer, not from the earlier preview.
    /// </summary>
    public override void OnLevelDown() =>
        Send<DowngradeResponse>(
            Protocol_Set.Protocol_SetRewardDowngrade_Request,
            answer => answer.data.listReward,
            "Downgrade"
        );

    public static Node Build(out DowngradeItemControl page, Node description) =>
        Build(out page, description, "MENU_RESTORE_EQUIPMENT_DOWNGRADE");
}
