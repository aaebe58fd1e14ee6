namespace Duskmere.Server;

/// <summary>Items' levels, and what is equipped.</summary>
internal static class EquipmentEndpoints
{
    private sealed record ItemChoice(string? id);

    [Post("level_up_equipment")]
    private static LoginDataResponse LevelUp(PlayerCall call, ItemChoice choice)
    {
        call.Require(GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT);
        var item = call.Player.Inventory.Get(choice.id);
        if (item.Level >= call.Economy.MaxBuildingLevel)
            throw Refusal.NotNow("This item has no next level.");
        call.Player.Inventory.Fragments.Spend(item.ItemId, call.Economy.FragmentsToLeave(item.Level));
        item.Level++;
        call.Record(Deed.BuildingLevelled);
        return call.ProfileAnswer();
    }

    [Post("equip_by_slot")]
    private static LoginDataResponse Equip(PlayerCall call, EquipedData chosen)
    {
        var inventory = call.Player.Inventory;
        inventory.Slots = [];
        foreach (var slot in Enum.GetValues<EquipmentEquipSlot>())
        {
            if (chosen.In(slot) is not { Length: > 0 } id)
                continue;
            if (
                call.Tables.Building(inventory.Get(id).ItemId).Type != KindOf(slot)
                || inventory.Slots.ContainsValue(id)
            )
                throw Refusal.Invalid("That item does not go there.");
            inventory.Slots[slot] = id;
        }
        return call.ProfileAnswer();
    }

    private static EquipmentType KindOf(EquipmentEquipSlot slot) =>
        slot switch
        {
            >= EquipmentEquipSlot.Dojo1 => EquipmentType.Addon_dojo,
            >= EquipmentEquipSlot.Tower1 => EquipmentType.Addon_tower,
            _ => (EquipmentType)slot,
        };
}
