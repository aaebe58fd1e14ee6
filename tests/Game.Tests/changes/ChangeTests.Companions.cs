/*
 * Sets up deals with companions, mounts and tech parts. Three helpers, StartInCamp, StartInStable
 * and StartInWorkshop, give the player fixed stocks and open the matching panel. The deals then
 * walk to one control and name the change they expect, so their numbers depend on the stocks the
 * helpers hand out.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed partial class ChangeTests
{
    private const int TurboBit = 2500001;

    /// <summary>
    /// One chest counts as five draws, whether it is opened by key or by video.
    /// </summary>
    private Deal CompanionChestByKey()
    {
        var chests = StartInCamp().sidekickMainScreen.gachaChestArea;
        return new(
            "sidekick_open_chest",
            () => chests.sideKickChest1.openChest,
            player => player.SideKicks.Draws,
            By: 5
        );
    }

    private Deal CompanionChestByVideo()
    {
        var chests = StartInCamp().sidekickMainScreen.gachaChestArea;
        return new(
            "sidekick_open_chest",
            () => chests.sideKickChestAdsReward.openChest,
            player => player.SideKicks.Draws,
            By: 5
        );
    }

    private Deal CompanionSlot()
    {
        var main = StartInCamp().sidekickMainScreen;
        Press(main.sideKickSlotSelections[0]);
        // The slot holds a companion's id, so the expected change is Doggo's id itself, which
        // works because the slot reads 0 beforehand.
        return new(
            "equip_sidekick",
            () => main.listSideKickManager.listElement[0],
            player => player.SideKicks.Slots[0],
            SideKickId.Doggo
        );
    }

    private Deal CompanionUpgrade()
    {
        var camp = StartInCamp();
        Press(camp.bottomBar.sideKickBtn);
        return new(
            "sidekick_upgrade",
            () => camp.sideKickUpgradeManager.upgradeBtn,
            player => player.SideKicks.Levels[SideKickId.Doggo]
        );
    }

    private Deal CompanionDowngrade()
    {
        var camp = StartInCamp();
        Press(camp.bottomBar.sideKickBtn);
        Press(camp.sideKickUpgradeManager.downGradeBtn);
        // The 12 tokens are what StartInCamp records as paid for Doggo, and the downgrade gives
        // them back.
        return new(
            "/sidekick_downgrade",
            () => camp.sideKickUpgradeManager.sideKickDownGrade.downgrade,
            player => player.Wallet[Currency.SidekickToken],
            By: 12
        );
    }

    private Deal CompanionMountUnlock()
    {
        var stable = StartInStable();
        // The third mount in the list is the Jetpack, still locked; unlocking takes 10 of its 100
        // shards and uses the same path as a step up.
        Press(stable.scollViewUI.listUI[2]);
        Press(stable.btn_unlock);
        return new(
            "mount_upgrade_evolve",
            () => stable.unlockUI.btn_unlock,
            player => player.MountShards[MountId.Jetpack],
            By: -10
        );
    }

    private Deal CompanionMountRide()
    {
        var stable = StartInStable();
        // The second mount is the one StartInStable has unlocked, so it can be ridden at once.
        Press(stable.scollViewUI.listUI[1]);
        return new("mount_equip", () => stable.btn_equip, player => player.Mounts.Ridden);
    }

    private Deal CompanionMountLevel()
    {
        var stable = StartInStable();
        // No mount is picked from the list first, so the upgrade goes to the one the stable opens
        // on. Coins fall from 100 to 80.
        Press(stable.btn_upgrade);
        return new(
            "mount_upgrade_level",
            () => stable.upgradeUI.levelUI.btn_level_up,
            player => player.Wallet[Currency.MountCoin],
            By: -20
        );
    }

    private Deal CompanionMountStep()
    {
        var stable = StartInStable();
        Press(stable.btn_upgrade);
        Press(stable.upgradeUI.tabs.tabs[MountUpgradeUI.EvolveTab]);
        // Pays in the Horse's shards, 100 down to 80, where the level tab pays in coins.
        return new(
            "mount_upgrade_evolve",
            () => stable.upgradeUI.evolveUI.btn_upgrade_up,
            player => player.MountShards[MountId.Horse],
            By: -20
        );
    }

    private Deal CompanionPartOn()
    {
        var workshop = StartInWorkshop();
        // StartInWorkshop has filled slot 0, so the empty button of slot 1 is pressed.
        Press(workshop.slots[1].emptyBtn);
        // With its slash, this path is not contained in "un_equip_gadget".
        return new(
            "/equip_gadget",
            () => workshop.equipGadgetPopup.Rows[1].equipBtn,
            player => player.TechParts.Worn.Count
        );
    }

    private Deal CompanionPartOff()
    {
        var workshop = StartInWorkshop();
        Press(workshop.slots[0].tile);
        // The one part worn comes off, so the count goes from 1 to 0.
        return new(
            "un_equip_gadget",
            () => workshop.techPartInfoPopup.unequipBtn,
            player => player.TechParts.Worn.Count,
            By: -1
        );
    }

    private Deal CompanionPartMerge()
    {
        var workshop = StartInWorkshop();
        Press(workshop.mergeBtn);
        // Three parts become one: 6 - 3 + 1 = 4, a change of -2.
        return new("merge_gadget", Gather, player => player.TechParts.Parts.Count, By: -2);

        // Puts the first tile in at the moment the merge button is asked for.
        Component Gather()
        {
            Press(workshop.mergeGadgetPanel.Tiles[0]);
            return workshop.mergeGadgetPanel.mergeBtn;
        }
    }

    private Deal CompanionPartMergeAll()
    {
        var workshop = StartInWorkshop();
        Press(workshop.mergeBtn);
        // Six equal parts make two merges of three and leave 2, a change of -4.
        return new(
            "merge_all_gadget",
            () => workshop.mergeGadgetPanel.mergeAllBtn,
            player => player.TechParts.Parts.Count,
            By: -4
        );
    }

    private SideKickPanel StartInCamp()
    {
        StartWithCompanions(player =>
        {
            (player.SideKicks.Levels[SideKickId.Doggo], player.SideKicks.TokensPaid[SideKickId.Doggo]) = (2, 12);
            (player.Wallet[Currency.SidekickKey], player.Wallet[Currency.SidekickToken]) = (5, 100);
        });
        return OpenSideKicks();
    }

    private MountPanel StartInStable()
    {
        StartWithCompanions(player =>
        {
            player.Mounts.Unlocked[MountId.Bear] = new();
            player.Wallet[Currency.MountCoin] =
                player.MountShards[MountId.Horse] =
                player.MountShards[MountId.Jetpack] =
                    100;
        });
        return OpenMounts();
    }

    private TechPartPanel StartInWorkshop()
    {
        StartWithCompanions(player =>
        {
            // Six copies of one part and rarity are enough for two merges; the first copy is also
            // worn.
            for (var copy = 0; copy < 6; copy++)
                player.TechParts.Add(TurboBit, Rarity.Normal);
            player.TechParts.Worn["attack_1"] = player.TechParts.Parts[0].Id;
        });
        return OpenTechParts();
    }
}
