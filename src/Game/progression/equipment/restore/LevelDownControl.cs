/*
 * Previews an item at level 1 in its present rarity from data already held, without asking the
 * server first, and sends the request on a tap.
 */
namespace kwb.UI.RestoreEquipment.LevelDown;

/// <summary>Takes an item back to level 1, for all that its levels have cost.</summary>
public sealed class LevelDownControl : RefundPage
{
    public void SetData(EquipmentItem item)
    {
        var data = item.Data!;
        ShowAsItIs(data);
        downItem.SetDataDowngrade(data, data.currentRarity, 1);
        downItem.clothes.Hide();
        refunds.Set(data.levelDownReward);
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    public override void OnLevelDown()
    {
        // Read before sending, because the refund is taken from the item as it was and not from
        // the answer.
        var refund = Item.levelDownReward;
        Send<LoginDataResponse>(Protocol_Set.Protocol_LevelDownEquipment_Request, _ => refund, "LevelDown");
    }

    public static Node Build(out LevelDownControl page, Node description) =>
        Build(out page, description, "MENU_EQUIP_EQUIP_LEVEL_DOWN");
}
