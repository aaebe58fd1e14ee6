/*
 * Supplies well-formed requests for levelling, wearing, downgrading and merging equipment. Where a
 * request would use up or change an item, NewCoat first adds a fresh one and its id goes into the
 * body.
 */
namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("level_up_equipment")]
    private static Sound LevelUp() => new("""{"id":"item1"}""");

    [Fuzzes("equip_by_slot")]
    private static Sound Equip() => new("""{"addon_tower_1":"item1","addon_dojo_2":"","weapon":""}""");

    [Fuzzes("level_up_max_equipment", "level_down_equipment", "pre_downgrade_equipment", "downgrade_equipment")]
    private Sound ChangeGear() => new($$"""{"id":"{{NewCoat(Rarity.Epic_1)}}"}""");

    /// <summary>
    /// The two calls make two separate coats of one kind and rarity, so none is its own sacrifice.
    /// </summary>
    [Fuzzes("merge_equipment")]
    private Sound Merge() =>
        new($$"""{"id":"{{NewCoat(Rarity.Excellent)}}","sacrifice":["{{NewCoat(Rarity.Excellent)}}"]}""");

    [Fuzzes("merge_all_equipment")]
    private static Sound MergeAll() => new("""{"is_building":0}""");

    private string NewCoat(Rarity rarity)
    {
        string id = "";
        Server.EditPlayer(player =>
        {
            // Besides setting level 5 and 9 armour designs, the assignment carries the new id out
            // of the edit.
            var coat = player.Inventory.Add(2100001, rarity);
            (id, coat.Level, player.Inventory.Designs[EquipmentType.Armor]) = (coat.Id, 5, 9);
        });
        return id;
    }
}
