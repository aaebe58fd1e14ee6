using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>The building tab, the gear screen and what opens from them.</summary>
internal static class GearSamples
{
    [Sample("Gear/Loadout")]
    private static void Loadout(DrivenGame game) => game.StartAtLoadout(player => Collect(game, player));

    [Sample("Gear/SlotChoice")]
    private static void SlotChoice(DrivenGame game)
    {
        Loadout(game);
        game.Press(game.Lobby.buildingPanel.buildingItems[0].equipBtn!);
    }

    [Sample("Gear/BetterCopy")]
    private static void BetterCopy(DrivenGame game)
    {
        game.StartAtLoadout(player =>
        {
            player.Inventory.Items.First(item => item.ItemId == BuildingItemId.ArrowTower).Level = 4;
            player.Inventory.Add(BuildingItemId.ArrowTower, Rarity.Normal);
        });
        var spares = game.Lobby.buildingPanel.buildingItems;
        game.Press(spares.Find(tile => tile.Data!.equipmentId == BuildingItemId.ArrowTower)!.equipBtn!);
    }

    [Sample("Gear/Screen")]
    private static void Screen(DrivenGame game) => game.StartAtGear(player => Collect(game, player));

    [Sample("Gear/Buildings")]
    private static void Buildings(DrivenGame game)
    {
        Screen(game);
        game.Press(game.Lobby.equipmentPanel.BuildingButton);
    }

    [Sample("Gear/Item")]
    private static void Item(DrivenGame game)
    {
        Screen(game);
        game.OpenItem(GearId.AcornLocket);
    }

    [Sample("Gear/Downgrade")]
    private static void Downgrade(DrivenGame game)
    {
        Item(game);
        game.Press(game.Lobby.equipmentLevelUpPopup.downBtn);
    }

    [Sample("Gear/LevelDown")]
    private static void LevelDown(DrivenGame game)
    {
        Screen(game);
        game.Press(game.OpenItem(GunId.Crossbow).downBtn);
    }

    [Sample("Gear/BuildingLevelDown")]
    private static void BuildingLevelDown(DrivenGame game)
    {
        game.StartAtGear(player =>
            player.Inventory.Items.Find(item => item.ItemId == BuildingItemId.ArrowTower)!.Level = 24
        );
        game.Press(game.Lobby.equipmentPanel.BuildingButton);
        game.Press(game.OpenItem(BuildingItemId.ArrowTower).downBtn);
    }

    [Sample("Gear/Merge")]
    private static void Merge(DrivenGame game)
    {
        Screen(game);
        game.Press(game.Lobby.equipmentPanel.unifyBtn);
        game.Press(game.Lobby.mergePanel.sortBtn);
    }

    [Sample("Gear/MergeMaterials")]
    private static void MergeMaterials(DrivenGame game)
    {
        ChooseTarget(game, GearId.AcornLocket);
        game.Press(game.Lobby.mergePanel.unifyMaterials[0]);
    }

    [Sample("Gear/MergeReady")]
    private static void MergeReady(DrivenGame game)
    {
        // Its next effect takes some room.
        ChooseTarget(game, GearId.WatchmanCoat);
        game.Lobby.mergePanel.unifyItems[1..3].ForEach(game.Press);
    }

    [Sample("Gear/MergeConfirm")]
    private static void MergeConfirm(DrivenGame game)
    {
        MergeReady(game);
        game.Lobby.mergePanel._confirmMergePopup.Ask("MERGE_LAST_TEXT");
    }

    [Sample("Gear/Merged")]
    private static void Merged(DrivenGame game)
    {
        MergeReady(game);
        game.Press(game.Lobby.mergePanel.mergeBtn);
        game.RunFor(0.6f);
    }

    [Sample("Gear/MergingAll")]
    private static void MergingAll(DrivenGame game)
    {
        Merge(game);
        game.Press(game.Lobby.mergePanel.mergeAllBtn);
        game.RunFor(0.4f);
    }

    [Sample("Gear/MergedAll")]
    private static void MergedAll(DrivenGame game)
    {
        MergingAll(game);
        game.RunFor(3);
    }

    private static void ChooseTarget(DrivenGame game, int itemId)
    {
        Merge(game);
        game.Press(game.Lobby.mergePanel.unifyItems.Find(tile => tile.Data?.equipmentId == itemId)!);
    }

    private static void Collect(DrivenGame game, Player player)
    {
        var owned = player.Inventory;
        player.Wallet[Currency.Gold] = 2400;
        game.Wear(player, GunId.Crossbow, Rarity.Better, 12);
        game.Wear(player, GearId.WardenPlate, Rarity.Epic, 31);
        game.Wear(player, GearId.AcornLocket, Rarity.Excellent_1, 44);
        foreach (var gear in (int[])[2100005, 1110001, 2140004, 2120002])
            owned.Add(gear, Rarity.Good);
        for (var copy = 0; copy < 3; copy++)
            owned.Add(GearId.WatchmanCoat, Rarity.Better);
        owned.Add(2110003, Rarity.Excellent);
        foreach (var (index, building) in ((int[])[3100001, 3100004, 3200003, 3200007]).Index())
            owned.Add(building, Rarity.Good + index);
        owned.Items.Find(item => item.ItemId == 3100000)!.Level = 30;
        (owned.Fragments[3100009], owned.Fragments[3100004]) = (26, 3);
        (owned.Designs[EquipmentType.Weapon], owned.Designs[EquipmentType.Necklace]) = (14, 6);
        owned.Materials[ItemIds.Of(ResourceType.Material, Rarity.Excellent, EquipmentType.Necklace)] = 2;
    }
}
