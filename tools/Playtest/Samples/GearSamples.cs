/*
 * Opens the loadout or the gear screen for a player whose belongings Collect has filled in, then
 * presses on to a popup or tab. Samples build on one another: SlotChoice on Loadout, and
 * Buildings, Item and LevelDown on Screen, with Downgrade following Item. What Collect gives is
 * therefore shared, and a change to it shows in all of them.
 */
using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>The building tab, the gear screen and what opens from them.</summary>
internal static class GearSamples
{
    [Sample("Gear/Loadout")]
    private static void Loadout(DrivenGame game) => game.StartAtLoadout(Collect);

    [Sample("Gear/SlotChoice")]
    private static void SlotChoice(DrivenGame game)
    {
        Loadout(game);
        game.Press(game.Lobby.buildingPanel.buildingItems[0].equipBtn!);
    }

    [Sample("Gear/Screen")]
    private static void Screen(DrivenGame game) => game.StartAtGear(Collect);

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
        // Collect puts this locket in the necklace slot, so there is an item to open.
        game.OpenItem(GearId.AcornLocket);
    }

    [Sample("Gear/Downgrade")]
    private static void Downgrade(DrivenGame game)
    {
        Item(game);
        // Item must have run first, as this button belongs to the popup it opens.
        game.Press(game.Lobby.equipmentLevelUpPopup.downBtn);
    }

    [Sample("Gear/LevelDown")]
    private static void LevelDown(DrivenGame game)
    {
        Screen(game);
        // OpenItem returns the popup, whose button is pressed at once. The crossbow is worn at
        // Better, level 12, where Downgrade takes a locket at Excellent_1, level 44.
        game.Press(game.OpenItem(GunId.Crossbow).downBtn);
    }

    private static void Collect(Player player)
    {
        var owned = player.Inventory;
        player.Wallet[Currency.Gold] = 2400;
        Wear(EquipmentEquipSlot.Weapon, GunId.Crossbow, Rarity.Better, 12);
        Wear(EquipmentEquipSlot.Armor, GearId.WardenPlate, Rarity.Epic, 31);
        Wear(EquipmentEquipSlot.Necklace, GearId.AcornLocket, Rarity.Excellent_1, 44);
        // The id 2110000 is listed three times on purpose: it gives three copies at Normal, while
        // the others come once at Good.
        foreach (var gear in (int[])[2110000, 2110000, 2110000, 2100005, 1110001, 2140004, 2120002])
            owned.Add(gear, gear == 2110000 ? Rarity.Normal : Rarity.Good);
        owned.Add(2110003, Rarity.Excellent);
        // Each building is one rarity value above the last: index 0 is Good and index 3 is Good +
        // 3. The fragments set next cover one building from this list, 3100004, and one outside
        // it, 3100009.
        foreach (var (index, building) in ((int[])[3100001, 3100004, 3200003, 3200007]).Index())
            owned.Add(building, Rarity.Good + index);
        (owned.Fragments[3100009], owned.Fragments[3100004]) = (26, 3);
        (owned.Designs[EquipmentType.Weapon], owned.Designs[EquipmentType.Necklace]) = (14, 6);
        owned.Materials[ItemIds.Of(ResourceType.Material, Rarity.Excellent, EquipmentType.Necklace)] = 2;

        // Adds the item, then stores item.Id in the slot, not itemId: a slot points to one owned
        // piece, as several may share an itemId.
        void Wear(EquipmentEquipSlot slot, int itemId, Rarity rarity, int level)
        {
            var item = owned.Add(itemId, rarity);
            (item.Level, owned.Slots[slot]) = (level, item.Id);
        }
    }
}
