/*
 * Serves as one popup with two faces, the offer to unlock a mount and the congratulation
 * afterwards. MountPanel opens it through SetupUI with the selected mount, and Redraw picks the
 * face from the mount's lock. OnUnlockClicked sends the same evolve request as the upgrades do,
 * and its callback redraws both the popup and the stable. Riding is left to MountPanel, and a
 * further button leads to the daily shop.
 */
namespace kwb;

/// <summary>Unlocks a mount for its shards, and then offers to ride it.</summary>
public sealed class MountUnlockUI : Panel
{
    public Image img_preview = null!,
        img_shard = null!;
    public Label txt_title = null!,
        txt_description = null!,
        txt_shard_require = null!;
    public Button btn_unlock = null!,
        unlock_sucess_btn_equip = null!,
        unlock_fail_btn_shop = null!;
    public Node price = null!,
        rays = null!;

    private MountConfig mount = null!;

    public void SetupUI(MountConfig locked)
    {
        // Set before Redraw, which reads it, and the popup is shown only once it has been drawn.
        mount = locked;
        Redraw();
        Show();
    }

    public void OnUnlockClicked()
    {
        // Unlocking is the first evolution step, so without the lock check a further press on an
        // unlocked mount would ask for its next step.
        if (!mount.IsLocked || !mount.CanEvolve)
            return;
        MountsManager.ShareInstance.EvolveUp(
            this,
            mount.id,
            mount.GetShardCostEvolve(),
            () =>
            {
                Redraw();
                MountPanel.Instance.RefreshInfo();
                // The callback runs after a failed request as well. The popup then keeps its first
                // face, without sound or swelling.
                if (mount.IsLocked)
                    return;
                AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
                img_preview.Node.Swell();
            }
        );
    }

    public void OnEquipButtonClicked()
    {
        // Rides the panel's selected mount, which is the one this popup was opened for. The popup
        // closes without waiting for the answer.
        MountPanel.Instance.OnEquipButtonClicked();
        Hide();
    }

    public void OnShopButtonClicked()
    {
        HalvoTracking.Instance.Track_Client_Enter_Shop("0");
        Lobby.ShowpanelByType(ScreenType.DailyShop);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        btn_unlock.AddListener(OnUnlockClicked);
        unlock_sucess_btn_equip.AddListener(OnEquipButtonClicked);
        unlock_fail_btn_shop.AddListener(OnShopButtonClicked);
    }

    private void Redraw()
    {
        // Read once, so that all the pieces below agree on the same face.
        var isLocked = mount.IsLocked;
        (img_preview.Sprite, img_preview.Grey, img_shard.Sprite) = (mount.preview, isLocked, mount.shard_preview);
        LOCHelper.SetLOCTextAndFontByKey(txt_title, isLocked ? "MOUNT_UNLOCK" : "INGAME_END_CONGRATULATIONS");
        txt_description.Text = LOCHelper.Format(
            isLocked ? "MOUNT_UNLOCK_Des" : "MOUNT_UNLOCK_Success",
            LOCHelper.GetLOCText(mount.name)
        );
        // Once unlocked, this is already the price of the next step, but the pill is hidden then.
        txt_shard_require.Text = CompanionLooks.OwnedOfNeeded(mount.server_data.shard, mount.GetShardCostEvolve());
        price.SetActive(isLocked);
        rays.SetActive(!isLocked);
        btn_unlock.Node.SetActive(isLocked);
        // Takes the key of the reason along with the condition, for a button that can't be used
        // for want of shards.
        btn_unlock.SetUsable(mount.CanEvolve, "MOUNT_Shard_not_enough");
        // The daily shop seldom has shards; the text names the other ways to them.
        unlock_fail_btn_shop.Node.SetActive(
            isLocked && !mount.CanEvolve && Lobby.shopPanel.SellsToday(ResourceType.MountShard)
        );
        unlock_sucess_btn_equip.Node.SetActive(!isLocked);
    }

    /// <summary>
    /// The title is the popup's own heading, so its label comes in through the heading callback and
    /// not from the column. The shop button starts hidden until Redraw decides on it.
    /// </summary>
    public static Node Build() =>
        Ui.Popup<MountUnlockUI>(
            null,
            view =>
                Ui.Column(
                    Ui.Stack(
                        460,
                        440,
                        Ui.Glow(480),
                        view.rays = Ui.Rays(520),
                        Ui.Icon(out view.img_preview, size: 400)
                    ),
                    Ui.Body(out view.txt_description),
                    view.price = Ui.Pill(out view.txt_shard_require, out view.img_shard, width: 280),
                    Ui.Button(out view.btn_unlock, "MOUNT_UNLOCK", Tone.Confirm)
                        .Takes(Theme.IconOf(ResourceType.MountShard), view.txt_shard_require),
                    Ui.Button(out view.unlock_sucess_btn_equip, "MOUNT_RIDE", Tone.Confirm),
                    Ui.Button(out view.unlock_fail_btn_shop, "MOUNT_SHOP").Hidden()
                ),
            heading: (view, label) => view.txt_title = label
        );
}
