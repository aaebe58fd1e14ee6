/*
 * Picks the next control to tap for side-kicks, mounts and tech parts, one per call, or null when
 * there is nothing to do. Tend first serves whichever of the three screens is open, through
 * InCamp, InStable or InWorkshop, and only otherwise heads for the door of one that has work
 * waiting. No progress is remembered here: each call reads the state of the game anew, so a task
 * of several taps advances because each tap changes what the next call sees.
 */
namespace Duskmere.Testing;

/// <summary>Before a chapter's first night the bot spends what he has won on side-kicks, mounts and tech parts.</summary>
internal static class CompanionHabits
{
    private static TitleScreenController Lobby => TitleScreenController.Instance;
    private static MountsManager Mounts => MountsManager.ShareInstance;

    /// <summary>
    /// Looks at the first chest alone; a missing or empty list counts as no chest.
    /// </summary>
    private static bool HasVideoChest => OwnedSideKicks.Chests?.chests is [{ remain: > 0 }, ..];

    /// <summary>The lowest of those in the slots that can be upgraded; 0 for none.</summary>
    private static int Trainee =>
        OwnedSideKicks.Slots.Where(OwnedSideKicks.CanUpgrade).OrderBy(OwnedSideKicks.LevelOf).FirstOrDefault();

    /// <summary>
    /// Relies on the order of the configuration, where the last unlocked mount counts as the
    /// finest, and on at least one being unlocked.
    /// </summary>
    private static MountConfig FinestMount => Mounts.congfig.mounts.FindLast(mount => !mount.IsLocked)!;

    /// <summary>
    /// These four reasons are the ones InCamp acts on. One added here alone would send the bot in,
    /// only for it to be led straight out again.
    /// </summary>
    private static bool WantsSideKicks =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SIDEKICK)
        && (OwnedSideKicks.HasKeysForAChest || OwnedSideKicks.HasSlotToFill || HasVideoChest || Trainee != 0);

    /// <summary>
    /// Open screens come before the doors, so a visit is finished and left by its own back or close
    /// button before another begins. The way to the right tab is tapped first; once it is null, the
    /// door itself is.
    /// </summary>
    [Errand(BottomTabGroup.Buildings)]
    private static Component? Tend() =>
        Bot.Find<SideKickPanel>() is { } camp ? InCamp(camp)
        : Bot.Find<MountPanel>() is { } stable ? InStable(stable)
        : Bot.Find<TechPartPanel>() is { } workshop ? InWorkshop(workshop)
        : WantsSideKicks ? GearHabits.WayToTab ?? Lobby.buildingPanel.sidekickBtn
        : CompanionDoors.MountsHaveNews ? GearHabits.WayToTab ?? Lobby.buildingPanel.mountBtn
        : CompanionDoors.TechPartsHaveNews ? GearHabits.WayToGear ?? Lobby.equipmentPanel.techPartDoor.entry.button
        : null;

    private static Component? InCamp(SideKickPanel camp)
    {
        var (main, upgrades, bar) = (camp.sidekickMainScreen, camp.sideKickUpgradeManager, camp.bottomBar);
        var chests = main.gachaChestArea;
        // A popup is dealt with before the screen beneath it; one without a close button is tapped
        // itself.
        if (StrayPopupOf(camp) is { } popup)
            return popup.closeButton ?? (Component)popup;
        // In the list the best side-kick outside the slots is chosen, or the way back if there is
        // none. The upgrade screen must test for Trainee 0 first, since an id missing from the
        // list has index -1 and would send the bot left for good. Otherwise it steps towards the
        // trainee: wanted at 1 and shown at 4 means left. On the main screen keys go first, then
        // the video chest, the first empty slot (id 0) and upgrades, so that new side-kicks are in
        // place before any is trained.
        return bar.currentScreen switch
        {
            SideKickTypeScreen.SideKickList => main.listSideKickManager.listElement.Where(tile =>
                    !OwnedSideKicks.Slots.Contains(tile.id)
                )
                .MaxBy(tile => OwnedSideKicks.RankOf(tile.id))
                ?.selecBtn
                ?? bar.backBtn,
            SideKickTypeScreen.SideKickUpgrade when Trainee == 0 => bar.backBtn,
            SideKickTypeScreen.SideKickUpgrade when Trainee == upgrades.id => upgrades.upgradeBtn,
            SideKickTypeScreen.SideKickUpgrade => upgrades.listElement.FindIndex(tile => tile.id == Trainee)
            < upgrades.listElement.FindIndex(tile => tile.id == upgrades.id)
                ? upgrades.leftBtn
                : upgrades.rightBtn,
            _ when OwnedSideKicks.HasKeysForAChest => (
                chests.sideKickChest2.takesKeys ? chests.sideKickChest2 : chests.sideKickChest1
            ).openChest,
            _ when HasVideoChest => chests.sideKickChestAdsReward.openChest,
            _ when OwnedSideKicks.HasSlotToFill => main.sideKickSlotSelections[
                Array.IndexOf(OwnedSideKicks.Slots, 0)
            ].selectionBtn,
            _ => Trainee != 0 ? bar.sideKickBtn : bar.backBtn,
        };
    }

    private static Component? InStable(MountPanel stable)
    {
        var (shown, upgrades) = (stable.mount_current_select, stable.upgradeUI);
        if (stable.unlockUI.active)
            return shown.IsLocked && shown.CanEvolve ? stable.unlockUI.btn_unlock : stable.unlockUI.closeButton;
        var wanted = Mounts.congfig.mounts.Find(mount => mount.CanEvolve) ?? FinestMount;
        // Evolving is worthwhile for any wanted mount, but levelling only for the one being
        // ridden, so the finest mount is equipped before anything is spent on its level.
        var isWorthIt = shown == wanted && (shown.CanEvolve || (shown.IsRidden && shown.CanLevelUp));
        // With nothing worthwhile left, a narrow stable has to go back from the upgrade view
        // first, while a wide one goes on to the choice among the mounts below.
        if (upgrades.Node.IsActive && !shown.IsLocked && (isWorthIt || !stable.IsWide))
        {
            var (tab, button) = shown.CanEvolve
                ? (MountUpgradeUI.EvolveTab, upgrades.evolveUI.btn_upgrade_up)
                : (MountUpgradeUI.LevelTab, upgrades.levelUI.btn_level_up);
            // An inactive button means that the other tab is showing, so the tab is tapped now and
            // the button in a later call.
            return !isWorthIt ? stable.btn_back
                : button.Node.IsActive ? button
                : upgrades.tabs.tabs[tab];
        }
        return shown != wanted ? stable.scollViewUI.listUI.Find(tile => tile.data == wanted)?.btn_item
            : isWorthIt ? (shown.IsLocked ? stable.btn_unlock : stable.btn_upgrade)
            : shown.IsRidden ? stable.closeButton
            : stable.btn_equip;
    }

    private static Component? InWorkshop(TechPartPanel workshop)
    {
        var (popup, merging, picker) = (StrayPopupOf(workshop), workshop.mergeGadgetPanel, workshop.equipGadgetPopup);
        var info = workshop.techPartInfoPopup;
        var slot = workshop.slots.Find(slot => TechParts.HasBetterFor(slot.index));
        // The order carries the work: popups are answered or closed first, then parts are merged,
        // and only then are slots filled, so that merged parts can be considered. In the picker
        // the first part not yet worn is taken. With no popup, no merge and no slot to improve,
        // the workshop is closed.
        return popup == merging && merging.mergeAllBtn.Interactable ? merging.mergeAllBtn
            : popup == picker && picker.Rows.Find(row => !row.tile.thisGadget.IsWorn) is { } spare ? spare.equipBtn
            : popup == info && info.replaceBtn.Node.IsActive && TechParts.HasNews ? info.replaceBtn
            : popup is MergeAllShow result ? (result.closeBtn.Node.IsActive ? result.closeBtn : result)
            : popup is not null ? popup.closeButton
            : TechParts.HasMerge ? workshop.mergeBtn
            : slot is null ? workshop.closeButton
            : slot.emptyBtn.Node.IsActive ? slot.emptyBtn
            : slot.tile.button;
    }

    /// <summary>The uppermost of the popups that lie inside a screen.</summary>
    private static Panel? StrayPopupOf(Panel screen) =>
        screen.Node.GetAllInChildren<Panel>().FindLast(popup => popup != screen);
}
