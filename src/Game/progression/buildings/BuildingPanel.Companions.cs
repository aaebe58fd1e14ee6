using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

// The ways to the side-kicks and the mounts, and their share of the combat power.
public sealed partial class BuildingPanel
{
    private static SideKickDataRes? SideKicks => GameDataManager.Instance.sideKickDataRespone?.data?.SideKickData;

    /// <summary>0 when the side-kick is not owned, or a table lacks it.</summary>
    public static int GetCombatPowerSideKick(int id)
    {
        if (
            SideKicks?.SideKicks.Find(owned => owned.SideKickid == id) is not { level: var level }
            || SidekickDataStat.ShareInstance.Find(id, level) is not { } stats
            || GameDataManager.sideKickDatas.listSideKick.Find(row => row.sideKickId == id) is not { } kind
        )
            return 0;
        return PowerOf(stats.ATK, stats.HP, Array.IndexOf(["Common", "Rare", "Epic"], kind.sideKickRarity) + 1);
    }

    public void OnOpenSideKick()
    {
        if (!sidekickEntry.Admits("GLOBAL_SIDEKICK", "KEY_PLAY_HIDDEN_TREASURE_FRIST"))
            return;
        Lobby.sideKickPanel.Show();
        Lobby.uiTutorial.NextStep();
        HalvoTracking.Instance.Track_Client_Enter("Sidekick");
    }

    public void OnOpenMount()
    {
        if (!mountEntry.Admits("GLOBAL_MOUNT", "KEY_MOUNT_TO_UNLOCK"))
            return;
        // TODO(progression/mounts): show the mounts' screen.
        Lobby.uiTutorial.NextStep();
    }

    private static int SideKickPower() =>
        GameDataHelper.isUnlocked(UNLOCK_SIDEKICK) && SideKicks?.sideKickSlots is { } slots
            ? new[] { slots.slot1, slots.slot2, slots.slot3 }.Sum(GetCombatPowerSideKick)
            : 0;

    // TODO(progression/mounts): go by the mount's GetCurrentAtkBase, GetHPBase and GetEvolveLevel.
    private static int MountPower() =>
        GameDataHelper.isUnlocked(UNLOCK_MOUNT) && MountsManager.ShareInstance.GetMountEquipedConfig() is { } mount
            ? PowerOf(mount.server_data.atk_base, mount.server_data.hp_base, mount.server_data.current_evolve)
            : 0;

    // TODO(progression/mounts): MountsManager.RefreshData.
    private void LoadCompanions()
    {
        notiSideKick.Hide();
        notiMount.Hide();
    }
}
