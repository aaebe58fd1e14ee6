/*
 * Runs the stable screen: it holds the selected mount and decides which pieces are visible.
 * Selecting a mount or opening and closing the upgrades goes through ShowUpgrades to Arrange,
 * which sets the visibility and ends in RefreshInfo, where the pieces are redrawn from the
 * selected mount. Requests go to MountsManager, and their callbacks lead back to RefreshInfo, so a
 * selection has to exist before either method runs.
 */
namespace kwb;

/// <summary>
/// The stable: one mount on show, and below it either the choice of mounts or its upgrades. A wide window shows both.
/// </summary>
public sealed class MountPanel : CompanionScreen
{
    public MountInfoUI infoUI = null!;
    public MountUpgradeUI upgradeUI = null!;
    public MountScollViewUI scollViewUI = null!;
    public MountUnlockUI unlockUI = null!;
    public Button btn_equip = null!,
        btn_upgrade = null!,
        btn_unlock = null!,
        btn_back = null!;
    public Node normal_bot_ui = null!,
        upgradeBadge = null!,
        unlockBadge = null!;

    /// <summary>
    /// Matters in a narrow window only; a wide one shows both halves whatever it says.
    /// </summary>
    private bool isUpgrading;

    public static MountPanel Instance => Lobby.mountPanel;

    public MountConfig mount_current_select { get; private set; } = null!;

    private static MountsManager Mounts => MountsManager.ShareInstance;

    public override void Show()
    {
        base.Show();
        // Draws at once from the state already held, starting with the ridden mount. With none
        // ridden it takes the first, so the configuration must hold at least one mount.
        SetupSelectInfoUI(Mounts.GetMountEquipedConfig() ?? Mounts.congfig.mounts[0]);
        Mounts.Track_client_my_mounts();
        // Shards and tokens may have been won since the last fetch.
        Mounts.RefreshData(this, RefreshInfo);
    }

    /// <summary>
    /// Called by Show and by a click on a tile. It also leaves the upgrades, so in a narrow window
    /// a new selection starts from the choice of mounts.
    /// </summary>
    public void SetupSelectInfoUI(MountConfig mount)
    {
        mount_current_select = mount;
        ShowUpgrades(false);
    }

    /// <summary>
    /// Redraws without changing the selection or the open half, so an answer that arrives late
    /// leaves the player where they are.
    /// </summary>
    public void RefreshInfo()
    {
        var mount = mount_current_select;
        infoUI.SetupInfoUI(mount);
        scollViewUI.SetupUI();
        upgradeUI.RefreshUI(mount);
        btn_unlock.Node.SetActive(mount.IsLocked);
        // A wide window has the upgrades on show already and needs no button to open them.
        btn_upgrade.Node.SetActive(!mount.IsLocked && !IsWide);
        btn_equip.Node.SetActive(!mount.IsLocked && !mount.IsRidden);
        // The badge sits on the unlock button and is seen only with it, so here CanEvolve means
        // that the shards suffice to unlock.
        unlockBadge.SetActive(mount.CanEvolve);
        upgradeBadge.SetActive(mount.CanEvolve || mount.CanLevelUp);
    }

    public void OnEquipButtonClicked() => Mounts.EquipMount(this, mount_current_select.id, RefreshInfo);

    public void OnUpgradeButtonClicked()
    {
        ShowUpgrades(true);
        // Opens on the level tab, whichever tab was chosen last.
        upgradeUI.tabs.Choose(MountUpgradeUI.LevelTab);
    }

    public void OnBackButtonClicked() => ShowUpgrades(false);

    public void OnUnlockButtonClicked() => unlockUI.SetupUI(mount_current_select);

    protected override void OnCreate()
    {
        base.OnCreate();
        btn_equip.AddListener(OnEquipButtonClicked);
        btn_upgrade.AddListener(OnUpgradeButtonClicked);
        btn_unlock.AddListener(OnUnlockButtonClicked);
        btn_back.AddListener(OnBackButtonClicked);
    }

    private void ShowUpgrades(bool isShown)
    {
        isUpgrading = isShown;
        Arrange();
    }

    protected override void Arrange()
    {
        upgradeUI.Node.SetActive(isUpgrading || IsWide);
        // In a narrow window the upgrades take the place of these three. The bottom row holds the
        // close button, so the back button in the footer of the upgrades stands in for it.
        foreach (var piece in (Node[])[scollViewUI.Node, infoUI.skillCard, normal_bot_ui])
            piece.SetActive(!isUpgrading || IsWide);
        // The upgrade button and the tabs depend on the width as well, so they are redrawn here
        // too.
        RefreshInfo();
    }

    /// <summary>
    /// The order of the pieces counts: the notification is stored in upgradeUI, which must have
    /// been built by then. It is a sibling of the page in the layer, not a part of the upgrades.
    /// </summary>
    [Template("Popups/MountPanel")]
    private static Node Build() =>
        Build<MountPanel>(panel =>
            Ui.Layer(
                Ui.Column(
                        Ui.Column(
                                MountInfoUI.Build(out panel.infoUI),
                                MountUpgradeUI.Build(out panel.upgradeUI, Ui.BackButton(out panel.btn_back, 120)),
                                MountScollViewUI.Build(out panel.scollViewUI)
                            )
                            .Gap(16)
                            .InLanes()
                            .Tall(),
                        panel.normal_bot_ui = Ui.Row(
                            Ui.BackButton(out panel.closeButton, 120),
                            Ui.Spacer().Height(0),
                            Ui.Button(out panel.btn_equip, "MOUNT_RIDE", Tone.Confirm),
                            Ui.Button(out panel.btn_upgrade, "MOUNT_UPGRADE", Tone.Accent)
                                .With(Ui.Badge(out panel.upgradeBadge, News.Choice)),
                            Ui.Button(out panel.btn_unlock, "MOUNT_UNLOCK", Tone.Accent)
                                .With(Ui.Badge(out panel.unlockBadge, News.Choice))
                        )
                    )
                    .Gap(16)
                    .Fill(),
                MountNotification.Build(out panel.upgradeUI.mountNotification),
                Nested(MountUnlockUI.Build(), out panel.unlockUI)
            )
        );
}
