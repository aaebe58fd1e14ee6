/*
 * Shows which evolution steps a mount has taken and sends the request for the next.
 * MountUpgradeUI.RefreshUI calls SetupUI on a redraw, which also remembers the mount for the
 * button. A press goes through MountsManager.EvolveUp, whose callback hands the outcome to
 * MountUpgradeUI.OnAnswer; that redraws the stable and so comes back to SetupUI.
 */
namespace kwb;

/// <summary>A mount's six evolution steps, and the price of the next in shards.</summary>
public sealed class MountEvolveUI : Component
{
    private const int Steps = 6;

    public List<PerkRow> txt_tiers = [];
    public Label txt_require = null!;
    public Image img_shard = null!;
    public Button btn_upgrade_up = null!;
    public Node offer = null!;

    private MountConfig current_mount = null!;

    public void SetupUI(MountConfig mount)
    {
        current_mount = mount;
        // Rows count from 0 and text keys from 1: at evolution level 2, rows 0 and 1 are lit, with
        // keys ending in _1 and _2. A locked mount is below 0 and lights none.
        foreach (var (index, tier) in txt_tiers.Index())
            tier.Set(LOCHelper.GetLOCText($"Mount_{mount.id}_{index + 1}"), index < mount.GetEvolveLevel());
        // A locked mount is paid for in the unlock popup instead, and after the last step there is
        // nothing left to buy.
        offer.SetActive(mount.HasNextStep && !mount.IsLocked);
        img_shard.Sprite = mount.shard_preview;
        txt_require.Text = CompanionLooks.OwnedOfNeeded(mount.server_data.shard, mount.GetShardCostEvolve());
        btn_upgrade_up.ShowAffordable(mount.CanEvolve);
    }

    public void OnEvolveButtonClicked()
    {
        // Taken before the request, because the callback needs the old step to compare with, and
        // another mount may be on show by then.
        var (mount, step, view) = (current_mount, current_mount.GetEvolveLevel(), MountPanel.Instance.upgradeUI);
        // The old level is also the index of the row to swell: going from level 2 to 3 lights row
        // 2. Level 6 would have no row.
        if (step is < 0 or >= Steps)
            return;
        MountsManager.ShareInstance.EvolveUp(
            this,
            mount.id,
            mount.GetShardCostEvolve(),
            () =>
                view.OnAnswer(
                    btn_upgrade_up,
                    mount.GetEvolveLevel() > step,
                    mount.CanEvolve ? null : "MOUNT_Shard_not_enough",
                    txt_tiers[step].Node
                )
        );
    }

    protected override void OnCreate() => btn_upgrade_up.AddListener(OnEvolveButtonClicked);

    public static Node Build(out MountEvolveUI built) =>
        Ui.Piece(
            out built,
            view =>
            {
                var tiers = Ui.Column([
                    .. Enumerable.Range(0, Steps).Select(step => PerkRow.Build(out _, Ui.Icon("Icons/Star", 52))),
                ]);
                view.txt_tiers = tiers.GetAllInChildren<PerkRow>();
                return Ui.Card(
                        tiers.Gap(8),
                        view.offer = Ui.Row(
                            Ui.Pill(out view.txt_require, out view.img_shard, width: 320),
                            Ui.Button(out view.btn_upgrade_up, "MOUNT_TAB_EVOLVE", Tone.Confirm)
                                .Takes(Theme.IconOf(ResourceType.MountShard), view.txt_require)
                        )
                    )
                    .Gap(16)
                    .Tall();
            }
        );
}
