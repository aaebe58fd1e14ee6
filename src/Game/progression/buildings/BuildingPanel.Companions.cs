/*
 * Opens the side-kick and mount screens from the building tab, refreshes their badges and works
 * out their share of the combat power. RefeshCombat adds the two power sums to the total, while
 * LoadCompanions is the last step of OnLoadData.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb.UI;

// The ways to the side-kicks and the mounts, and their share of the combat power.
public sealed partial class BuildingPanel
{
    /// <summary>0 when the side-kick is not owned, or a table lacks it.</summary>
    public static int GetCombatPowerSideKick(int id) =>
        OwnedSideKicks.KindOf(id) is not null && OwnedSideKicks.StatsOf(id, OwnedSideKicks.LevelOf(id)) is var stats
            ? PowerOf(stats.ATK, stats.HP, OwnedSideKicks.RankOf(id))
            : 0;

    public void OnOpenSideKick()
    {
        // The entry decides: when it does not admit the player, neither the tutorial step nor the
        // tracking call is reached.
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
        Lobby.mountPanel.Show();
        Lobby.uiTutorial.NextStep();
    }

    private static int SideKickPower() =>
        GameDataHelper.isUnlocked(UNLOCK_SIDEKICK) ? OwnedSideKicks.Slots.Sum(GetCombatPowerSideKick) : 0;

    /// <summary>
    /// 0 while mounts are locked or none is equipped, so the total can be summed at any time.
    /// </summary>
    private static int MountPower() =>
        GameDataHelper.isUnlocked(UNLOCK_MOUNT) && MountsManager.ShareInstance.GetMountEquipedConfig() is { } mount
            ? PowerOf(mount.GetCurrentAtkBase(), mount.GetHPBase(), mount.GetEvolveLevel())
            : 0;

    private void LoadCompanions()
    {
        // The badges show at once what is known already. With mounts unlocked, RefreshData also
        // gets ShowBadges as its callback, to set them again.
        ShowBadges();
        if (GameDataHelper.isUnlocked(UNLOCK_MOUNT))
            MountsManager.ShareInstance.RefreshData(this, ShowBadges);

        void ShowBadges()
        {
            notiSideKick.SetActive(CompanionDoors.SideKicksHaveNews);
            notiMount.SetActive(CompanionDoors.MountsHaveNews);
        }
    }
}
