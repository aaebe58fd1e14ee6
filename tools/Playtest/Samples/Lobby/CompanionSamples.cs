using Duskmere.Server;
using static kwb.SideKickId;

namespace Duskmere.Playtest;

/// <summary>The screens of the side-kicks, the mounts and the tech parts, each reached by its taps.</summary>
internal static class CompanionSamples
{
    [Sample("Companions/FirstCamp")]
    private static void FirstCamp(DrivenGame game)
    {
        game.StartWithCompanions(player => player.Wallet[Currency.SidekickKey] = 1);
        game.Press(game.OpenSideKicks().sidekickMainScreen.sideKickSlotSelections[2]);
    }

    [Sample("Companions/Camp")]
    private static void Camp(DrivenGame game) => OpenCamp(game);

    [Sample("Companions/CampList")]
    private static void CampList(DrivenGame game) =>
        game.Press(OpenCamp(game).sidekickMainScreen.sideKickSlotSelections[1]);

    [Sample("Companions/Odds")]
    private static void Odds(DrivenGame game) =>
        game.Press(OpenCamp(game).sidekickMainScreen.gachaChestArea.informationBtn);

    [Sample("Companions/ChestOpening", Settle = 0)]
    private static void ChestOpening(DrivenGame game) =>
        game.Press(OpenCamp(game).sidekickMainScreen.gachaChestArea.sideKickChest2.openChest);

    [Sample("Companions/ChestRewards")]
    private static void ChestRewards(DrivenGame game)
    {
        ChestOpening(game);
        game.RunFor(3);
    }

    [Sample("Companions/Training")]
    private static void Training(DrivenGame game) => OpenTraining(game);

    [Sample("Companions/Skill")]
    private static void Skill(DrivenGame game) => game.PressIfShown(OpenTraining(game).openSkillInfor);

    [Sample("Companions/Passives")]
    private static void Passives(DrivenGame game) =>
        game.PressIfShown(OpenTraining(game).loadBar.passiveEffectPreviewBtn);

    [Sample("Companions/Downgrade")]
    private static void Downgrade(DrivenGame game) => game.Press(OpenTraining(game).downGradeBtn);

    [Sample("Companions/Stable")]
    private static void Stable(DrivenGame game) => OpenStable(game);

    [Sample("Companions/MountUnlock")]
    private static void MountUnlock(DrivenGame game)
    {
        var stable = OpenStable(game);
        game.Press(stable.scollViewUI.listUI[2]);
        game.Press(stable.btn_unlock);
    }

    [Sample("Companions/MountLevel")]
    private static void MountLevel(DrivenGame game) => game.PressIfShown(OpenStable(game).btn_upgrade);

    [Sample("Companions/MountEvolve")]
    private static void MountEvolve(DrivenGame game)
    {
        MountLevel(game);
        game.PressIfShown(game.Lobby.mountPanel.upgradeUI.tabs.tabs[MountUpgradeUI.EvolveTab]);
    }

    [Sample("Companions/MountLacksShards")]
    private static void MountLacksShards(DrivenGame game)
    {
        MountEvolve(game);
        game.Press(game.Lobby.mountPanel.upgradeUI.evolveUI.btn_upgrade_up);
    }

    [Sample("Companions/WorkshopDoor")]
    private static void WorkshopDoor(DrivenGame game) => game.Press(OpenWorkshop(game).closeButton!);

    [Sample("Companions/Workshop")]
    private static void Workshop(DrivenGame game) => OpenWorkshop(game);

    [Sample("Companions/PartPicker")]
    private static void PartPicker(DrivenGame game) => game.Press(OpenWorkshop(game).slots[2].emptyBtn);

    [Sample("Companions/PartInfo")]
    private static void PartInfo(DrivenGame game) => game.Press(OpenWorkshop(game).slots[1].tile);

    [Sample("Companions/MyParts")]
    private static void MyParts(DrivenGame game)
    {
        var workshop = OpenWorkshop(game);
        game.PressIfShown(workshop.myPartBtn);
        game.Press((workshop.IsWide ? workshop.stock : workshop.myPartPanel.stock).filter.filterBtn);
    }

    [Sample("Companions/PartMerge")]
    private static void PartMerge(DrivenGame game)
    {
        var merging = OpenMerging(game);
        game.Press(merging.Tiles.Find(tile => tile.notiOb.IsActive)!);
    }

    [Sample("Companions/PartMerged")]
    private static void PartMerged(DrivenGame game)
    {
        PartMerge(game);
        game.Press(game.Lobby.techPartPanel.mergeGadgetPanel.mergeBtn);
    }

    [Sample("Companions/PartsSwirling", Settle = 0)]
    private static void PartsSwirling(DrivenGame game) => game.Press(OpenMerging(game).mergeAllBtn);

    [Sample("Companions/PartsMerged")]
    private static void PartsMerged(DrivenGame game)
    {
        PartsSwirling(game);
        game.RunFor(7);
    }

    private static SideKickPanel OpenCamp(DrivenGame game)
    {
        game.StartWithCompanions(player =>
        {
            var owned = player.SideKicks;
            owned.Levels = new[] { WoodKeeper, Lady, HealingDrone, Doggo, Veteran, Priest, Engineer }.ToDictionary(
                id => id,
                _ => 44
            );
            (owned.Slots, owned.Draws) = ([Priest, Doggo, 0], 60);
            (owned.TokensPaid[Priest], owned.DuplicatesPaid[Priest]) = (4650, 3);
            (player.Wallet[Currency.SidekickToken], player.Wallet[Currency.Gem]) = (150, 900);
        });
        Prefs.Player.SetInt("PlayerScore", SideKickTutorial.Equipped);
        return game.OpenSideKicks();
    }

    private static SideKickUpgradeManager OpenTraining(DrivenGame game)
    {
        var camp = OpenCamp(game);
        game.Press(camp.bottomBar.sideKickBtn);
        return camp.sideKickUpgradeManager;
    }

    private static MountPanel OpenStable(DrivenGame game)
    {
        game.StartWithCompanions(player =>
        {
            player.Mounts.Unlocked[player.Mounts.Ridden = MountId.Bear] = new() { Level = 7, Step = 2 };
            (player.Wallet[Currency.MountCoin], player.MountShards[MountId.Jetpack]) = (120, 12);
        });
        return game.OpenMounts();
    }

    private static TechPartPanel OpenWorkshop(DrivenGame game)
    {
        game.StartWithCompanions(player =>
        {
            var (parts, kinds) = (player.TechParts, TechPartKind.All(game.Server.Tables));
            parts.Worn["attack_1"] = parts.Add(kinds[2].Id, Rarity.Excellent).Id;
            parts.Worn["attack_2"] = parts.Add(kinds[1].Id, Rarity.Good).Id;
            parts.Worn["defense_1"] = parts.Add(kinds[3].Id, Rarity.Better).Id;
            for (var spare = 0; spare < 20; spare++)
                parts.Add(kinds[spare % 6].Id, Rarity.Normal + spare % 3);
        });
        return game.OpenTechParts();
    }

    private static MergeGadgetPanel OpenMerging(DrivenGame game)
    {
        var workshop = OpenWorkshop(game);
        game.Press(workshop.mergeBtn);
        return workshop.mergeGadgetPanel;
    }
}
