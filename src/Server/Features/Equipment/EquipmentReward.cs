/*
 * Turns an equipment line into owned items. ItemsMeantBy resolves the line's id to a list of
 * candidates: one item for a plain id, or a whole group for a random one. Knows accepts the line
 * if that list is not empty, and Give adds copies from it to the inventory.
 */
namespace Duskmere.Server;

/// <summary>
/// Gear and buildings at the line's rarity, a line for each copy; a line for "any" of some kind draws each copy at random.
/// </summary>
internal sealed class EquipmentReward : IRewardKind
{
    public ResourceType Type => ResourceType.Equipment;

    public bool Knows(GameTables tables, BaseRewardData line) => ItemsMeantBy(tables, line.itemId).Count > 0;

    public IEnumerable<BaseRewardData> Give(PlayerCall call, BaseRewardData line)
    {
        var inventory = call.Player.Inventory;
        // A value of zero or less still gives one copy.
        int copies = Math.Max(1, line.value);
        var choices = ItemsMeantBy(call.Tables, line.itemId);
        // The collection is built at once, so the items are added even if the caller never reads
        // the lines. The draw sits inside the query, so copies can differ.
        return
        [
            .. from _ in Enumerable.Range(0, copies)
            let itemId = choices is [var only] ? only : call.AnyOf(choices)
            select call.Tables.Item(inventory.Add(itemId, line.currentRarity)),
        ];
    }

    private static List<int> ItemsMeantBy(GameTables tables, int id)
    {
        // In the two ranges the offset from the first id is the gear kind: FirstRandomGear + 2
        // means kind 2.
        return id switch
        {
            ItemIds.RandomGear => Gear(isSuper: false),
            ItemIds.RandomSuperGear => Gear(isSuper: true),
            >= ItemIds.FirstRandomGear and < ItemIds.FirstRandomGear + ItemIds.GearKinds => OfKind(
                Gear(isSuper: false),
                (EquipmentType)(id - ItemIds.FirstRandomGear)
            ),
            >= ItemIds.FirstRandomSuperGear and < ItemIds.FirstRandomSuperGear + ItemIds.GearKinds => OfKind(
                Gear(isSuper: true),
                (EquipmentType)(id - ItemIds.FirstRandomSuperGear)
            ),
            ItemIds.RandomTower => OfKind(Buildings(), EquipmentType.Addon_tower),
            ItemIds.RandomDojo => OfKind(Buildings(), EquipmentType.Addon_dojo),
            _ when ItemIds.IsRandomBuilding(id) => Buildings(),
            _ => tables.HasItem(id) ? [id] : [],
        };

        List<int> Gear(bool isSuper) =>
            [.. tables.AllGear.Where(row => row.item_super == isSuper).Select(row => row.item_id)];
        List<int> Buildings() => tables.Buildings.ConvertAll(row => row.Id);
        List<int> OfKind(List<int> items, EquipmentType kind) => items.FindAll(item => tables.KindOf(item) == kind);
    }
}
